using Engine;

namespace WordSort;

/// <summary>Actions that are called at every fixed step, the latest first, until the game ends or begins anew.</summary>
public sealed class TickMgr : Singleton<TickMgr>
{
    readonly List<Action> ticks = [];

    /// <summary>Begins anew, each time.</summary>
    public override void Initialize()
    {
        base.Initialize();
        Clear();
    }

    protected override void OnInitialize()
    {
        MonoLifeMgr.Instance.AddFixedStepListener(Tick);
        World.Current.Quitting += Clear;
        World.Current.Scenes.ActiveChanged += (_, now) =>
        {
            if (now.Name == "Loading") Clear();
        };
    }

    public void AddTick(Action tick) => ticks.Add(tick);
    public void RemoveTick(Action tick) => ticks.Remove(tick);
    public void Clear() => ticks.Clear();

    public void Tick()
    {
        // A tick may remove itself or clear the list.
        for (var i = ticks.Count - 1; i >= 0; i--)
            if (i < ticks.Count) ticks[i]();
    }
}

namespace WordSort;

/// <summary>Actions that are called at every fixed step, the latest first.</summary>
public sealed class TickMgr : Singleton<TickMgr>
{
    readonly List<Action> ticks = [];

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

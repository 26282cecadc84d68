using Engine;

namespace WordSort;

/// <summary>Turns the timers, looks for a new day, and lowers the quality while frames stay slow. Lives as long as the game.</summary>
public sealed partial class Launcher : MonoSingletonManager<Launcher>
{
    protected override void Created()
    {
        base.Created();
        QualityMgr.Instance.Init();
        DayMgr.Instance.Initialize();
        World.Current.LowMemory += OnLowMemory;
    }

    protected override void Frame()
    {
        base.Frame();
        QualityMgr.Instance.EvaluateQuality();
        DayMgr.Instance.Look();
    }

    protected override void FixedStep()
    {
        base.FixedStep();
        TimerUtil.Instance.Tick();
    }

    protected override void Destroyed()
    {
        World.Current.LowMemory -= OnLowMemory;
        TimerUtil.Instance.Clear();
        base.Destroyed();
    }

    /// <summary>The engine has let go of pictures that nothing shows.</summary>
    static void OnLowMemory() => Debug.LogError("Launcher.OnLowMemory()");
}

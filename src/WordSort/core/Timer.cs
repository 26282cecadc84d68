using Engine;

namespace WordSort;

/// <summary>Tells how much time has passed since its last step, in whole seconds or fixed intervals; the rest counts for the next step.</summary>
/// <param name="mode">1 = the game's clock, which may stand still; else real time</param>
public sealed class Timer(int mode)
{
    double lastTime = -1;

    /// <summary>Whole seconds of the last <see cref="Tick"/>.</summary>
    public int DeltaTime { get; set; }

    public double Now => mode == 1 ? World.Current.Clock.Time : World.Current.Clock.RealTime;

    public bool TickSecond() => Tick(1);

    /// <summary>Whether at least so many seconds have passed. The first step only starts counting.</summary>
    public bool Tick(int seconds)
    {
        DeltaTime = 0;
        if (!Started() || Now - lastTime < seconds) return false;
        DeltaTime = (int)(Now - lastTime);
        lastTime += DeltaTime;
        return true;
    }

    public bool TickInterval(double seconds)
    {
        if (!Started() || Now - lastTime < seconds) return false;
        lastTime += seconds;
        return true;
    }

    public void Reset() => (lastTime, DeltaTime) = (-1, 0);

    /// <summary>Counts from the start of the clock.</summary>
    public void ResetToZero() => lastTime = 0;

    bool Started()
    {
        if (lastTime >= 0) return true;
        lastTime = Now;
        return false;
    }
}

using Engine;

namespace WordSort;

/// <summary>For who is asked often and wants to act now and then: tells when whole seconds, or an interval, have passed since the last time.</summary>
/// <param name="onGameTime">stands still while the game does</param>
public sealed class StepTimer(bool onGameTime)
{
    double lastTime = -1;

    /// <summary>Whole seconds of the last step.</summary>
    public int DeltaTime { get; set; }

    public double Now => onGameTime ? World.Current.Clock.Time : World.Current.Clock.RealTime;

    public bool TickSecond() => Tick(1);

    public bool Tick(int least)
    {
        DeltaTime = 0;
        if (!HasPassed(least)) return false;
        DeltaTime = (int)(Now - lastTime);
        // What is left over counts for the next step.
        lastTime += DeltaTime;
        return true;
    }

    public bool TickInterval(double interval)
    {
        if (!HasPassed(interval)) return false;
        lastTime += interval;
        return true;
    }

    public void Reset() => (lastTime, DeltaTime) = (-1, 0);

    /// <summary>The next step covers all since the clock began.</summary>
    public void ResetToZero() => lastTime = 0;

    /// <summary>The first question starts it.</summary>
    bool HasPassed(double seconds)
    {
        if (lastTime >= 0) return Now - lastTime >= seconds;
        lastTime = Now;
        return false;
    }
}

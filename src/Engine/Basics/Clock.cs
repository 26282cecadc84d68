namespace Engine;

/// <summary>
/// Every time that the game reads, in seconds. All of it comes from one <see cref="TimeProvider"/>, which a test replaces;
/// only the frame loop moves the frame times.
/// </summary>
public sealed class Clock(TimeProvider source)
{
    public const double FixedStep = 0.02;

    readonly long started = source.GetTimestamp();
    double time;

    public TimeProvider Source => source;

    /// <summary>Game time at this frame: stands still at scale 0. Readable from every thread.</summary>
    public double Time => Volatile.Read(ref time);

    public float Delta { get; private set; }

    /// <summary>Time at this frame, whatever the scale.</summary>
    public double UnscaledTime { get; private set; }

    public float UnscaledDelta { get; private set; }

    public float TimeScale { get; set; } = 1;

    public int FrameCount { get; private set; }

    /// <summary>Real time since the start, now and not at the frame's begin.</summary>
    public double RealTime => source.GetElapsedTime(started).TotalSeconds;

    public DateTime UtcNow => source.GetUtcNow().UtcDateTime;

    public DateTime LocalNow => source.GetLocalNow().DateTime;

    /// <param name="seconds">what really passed</param>
    /// <param name="played">what the game shall notice of it</param>
    internal void Advance(double seconds, double played)
    {
        UnscaledDelta = (float)seconds;
        UnscaledTime += seconds;
        Delta = (float)(played * TimeScale);
        Volatile.Write(ref time, time + played * TimeScale);
        FrameCount++;
    }
}

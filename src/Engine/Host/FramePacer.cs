namespace Engine;

/// <summary>Spaces frames evenly, at most 60 a second. Times are seconds of any steady clock.</summary>
public sealed class FramePacer
{
    public const double Interval = 1.0 / 60;

    /// <summary>Few frames that take longer than this are hitches, such as the first pictures of a screen; many are a slow machine.</summary>
    const double Hitch = 0.05;
    const int MostHitches = 3;

    double due = double.NegativeInfinity;
    double last = double.NaN;
    int slowFrames;

    /// <summary>How long to sleep before the next frame may begin.</summary>
    public double Wait(double now) => Math.Max(0, due - now);

    /// <summary>A frame begins; answers the seconds since the one before.</summary>
    public double Begin(double now)
    {
        // Counting from the due time evens out a sleep that was too long; a frame that was missed is not made up for, nor one that came early.
        due = (now - due is > 0 and < Interval ? due : now) + Interval;
        var seconds = double.IsNaN(last) ? Interval : now - last;
        last = now;
        return seconds;
    }

    /// <summary>The frame is shown. What moves goes on from there after a hitch, in place of jumping over the time that it took.</summary>
    public void End(double now)
    {
        slowFrames = now - last > Hitch ? slowFrames + 1 : 0;
        if (slowFrames is > 0 and <= MostHitches) Restart();
    }

    /// <summary>After a pause: the next frame is a first frame, and the time between is nobody's.</summary>
    public void Restart()
    {
        due = double.NegativeInfinity;
        last = double.NaN;
    }
}

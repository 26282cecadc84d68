namespace Engine;

/// <summary>Spaces frames evenly, at most 60 a second. Times are seconds of any steady clock.</summary>
public sealed class FramePacer
{
    public const double Interval = 1.0 / 60;

    double due = double.NegativeInfinity;
    double last = double.NaN;

    /// <summary>How long to sleep before the next frame may begin.</summary>
    public double Wait(double now) => Math.Max(0, due - now);

    /// <summary>A frame begins; answers the seconds since the one before.</summary>
    public double Begin(double now)
    {
        // Counting from the due time evens out a sleep that was too long; a frame that was missed is not made up for.
        due = now - due < Interval ? due + Interval : now + Interval;
        var seconds = double.IsNaN(last) ? Interval : now - last;
        last = now;
        return seconds;
    }

    /// <summary>After a pause: the next frame is a first frame, and the time between is nobody's.</summary>
    public void Restart()
    {
        due = double.NegativeInfinity;
        last = double.NaN;
    }
}

using Engine;

namespace WordSort;

/// <summary>The frames of each half second.</summary>
public sealed class FramerateCounter : Component
{
    public const float pollingTime = 0.5f;

    float time;
    int frameCount;

    /// <summary>A second, by the last measurement.</summary>
    public float Framerate { get; private set; }

    public event Action? Measured;

    protected override void Frame()
    {
        base.Frame();
        time += World.Current.Clock.UnscaledDelta;
        frameCount++;
        if (time < pollingTime) return;
        Framerate = frameCount / time;
        (time, frameCount) = (0, 0);
        Signal.Raise(Measured);
    }
}

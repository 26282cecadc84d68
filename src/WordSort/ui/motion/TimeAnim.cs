using Engine;

namespace WordSort;

/// <summary>The clock beside a countdown: its hand ticks on the whole seconds of the time that is left.</summary>
public sealed class TimeAnim : Component
{
    /// <summary>Degrees: of the hand at rest, and of each tick.</summary>
    const float RestingHand = -14.785f, Step = 30;

    const int Round = 12;
    const double TickTime = 0.25;

    /// <summary>Of the countdown, in real time; null while the clock rests.</summary>
    double? end;

    public Image zhizhen = null!;

    protected override void Created()
    {
        base.Created();
        zhizhen.Color = Get<Image>()!.Color;
        zhizhen.Box.Rotation = new(0, 0, RestingHand);
    }

    /// <param name="milliseconds">left</param>
    public void SetMillionSeconds(long milliseconds)
    {
        if (milliseconds >= 0) end = World.Current.Clock.RealTime + milliseconds / 1000.0;
    }

    public void StopSeconds()
    {
        end = null;
        zhizhen.Box.Rotation = new(0, 0, RestingHand);
    }

    protected override void Frame()
    {
        base.Frame();
        if (end is not { } at) return;
        var left = Math.Max(0, at - World.Current.Clock.RealTime);
        var seconds = Math.Ceiling(left);
        var ticked = Ease.OutBack.At((float)Math.Min(1, (seconds - left) / TickTime));
        zhizhen.Box.Rotation = new(0, 0, RestingHand + Step * ((float)(seconds % Round) + 1 - ticked));
    }
}

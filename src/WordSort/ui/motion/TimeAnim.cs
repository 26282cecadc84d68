using Engine;

namespace WordSort;

/// <summary>The little clock beside a countdown: its hand turns on whole seconds of the time that is left.</summary>
public sealed class TimeAnim : Component
{
    const float RestingHand = -14.785f;

    bool isSet;
    Tween? start;

    public Animator anim = null!;
    public Box zhizhen = null!;

    protected override void Created()
    {
        base.Created();
        Reset();
    }

    protected override void Deactivated()
    {
        Reset();
        base.Deactivated();
    }

    /// <param name="milliseconds">left</param>
    public void SetMillionSeconds(long milliseconds)
    {
        if (milliseconds < 0 || isSet) return;
        isSet = true;
        start = this.After(milliseconds % 1000 / 1000f, () => anim.Enabled = true);
    }

    public void StopSeconds() => Reset();

    void Reset()
    {
        start?.Kill();
        (isSet, anim.Enabled) = (false, false);
        zhizhen.Rotation = new(0, 0, RestingHand);
    }
}

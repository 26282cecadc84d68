using Engine;

namespace WordSort;

public sealed partial class SpineMgr
{
    public void StopAnim(Animator? skeleton, int track, float mix) => skeleton?.Stop(mix, track);

    /// <summary>After what plays now.</summary>
    public void AddAnim(Animator? skeleton, int track, string name, bool loop, Action? onDone = null) => skeleton?.Queue(name, onDone, loop, layer: track);

    /// <summary>Passes softly from one pose into the next, softest at the end of a match.</summary>
    /// <param name="onComplete">not called when another one follows before the end</param>
    public void PlayMatchRoleAnim(Animator? skeleton, int track, string name, bool loop, Action? onComplete = null) =>
        skeleton?.Play(name, onComplete, loop, mix: name is "A_win" or "B_lose" or "B_lose2" ? 0.5f : 0.3f, layer: track);

    /// <summary>Shows one moment of an animation, until the animator gets a speed again.</summary>
    public void NavToFrameAni(Animator? skeleton, int track, string name, float time)
    {
        if (skeleton == null || skeleton.Length(name) <= 0) return;
        skeleton.Play(name, from: time / skeleton.Length(name), layer: track);
        skeleton.Speed = 0;
    }
}

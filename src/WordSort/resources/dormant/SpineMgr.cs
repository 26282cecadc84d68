using Engine;

namespace WordSort;

/// <summary>Plays the figures that move by themselves.</summary>
public sealed class SpineMgr : MgrSingleton<SpineMgr>
{
    /// <summary>More a figure never has.</summary>
    const int Tracks = 4;

    /// <summary>Figures that show a single moment.</summary>
    readonly HashSet<Animator> frozen = [];

    /// <summary>Always from the beginning, in place of what all tracks play.</summary>
    /// <param name="onDone">run once, when this play comes to its end; never for one that loops</param>
    public void PlayAnim(Animator? skeleton, int track, string name, bool loop, Action? onDone = null)
    {
        if (skeleton == null) return;
        Thaw(skeleton);
        for (var other = 0; other < Tracks; other++)
            if (other != track && skeleton.IsPlaying(layer: other)) skeleton.Stop(layer: other);
        skeleton.Play(name, onDone, loop, layer: track);
    }

    public void StopAnim(Animator? skeleton, int track, float mix)
    {
        Thaw(skeleton);
        skeleton?.Stop(mix, track);
    }

    /// <summary>After what plays then.</summary>
    /// <param name="delay">seconds until it gets into the queue</param>
    public void AddAnim(Animator? skeleton, int track, string name, bool loop, float delay = 0, Action? onDone = null)
    {
        Thaw(skeleton);
        if (delay > 0) skeleton?.After(delay, Queue);
        else Queue();

        void Queue() => skeleton?.Queue(name, onDone, loop, layer: track);
    }

    /// <summary>Passes softly from one pose into the next, softest at the end of a match.</summary>
    /// <param name="onComplete">not called when another one follows before the end</param>
    public void PlayMatchRoleAnim(Animator? skeleton, int track, string name, bool loop, Action? onComplete = null)
    {
        Thaw(skeleton);
        skeleton?.Play(name, onComplete, loop, mix: name is "A_win" or "B_lose" or "B_lose2" ? 0.5f : 0.3f, layer: track);
    }

    /// <summary>Shows one moment of an animation, until the figure plays something.</summary>
    public void NavToFrameAni(Animator? skeleton, int track, string name, float time)
    {
        if (skeleton == null || skeleton.Length(name) <= 0) return;
        skeleton.Play(name, from: time / skeleton.Length(name), layer: track);
        skeleton.Speed = 0;
        frozen.Add(skeleton);
    }

    /// <summary>Dresses a figure whose clothes stand below its node "Skins".</summary>
    public void SetSkin(Animator? skeleton, string skinName)
    {
        foreach (var skin in skeleton?.Owner.Find("Skins")?.Children ?? []) skin.ActiveSelf = skin.Name == skinName;
    }

    void Thaw(Animator? skeleton)
    {
        if (skeleton != null && frozen.Remove(skeleton)) skeleton.Speed = 1;
    }
}

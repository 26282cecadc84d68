using Engine;

namespace WordSort;

/// <summary>Plays the figures that move by themselves.</summary>
public sealed partial class SpineMgr : MgrSingleton<SpineMgr>
{
    /// <summary>Always from the beginning, in place of what the track plays.</summary>
    /// <param name="onDone">run once, when this play comes to its end; never for one that loops</param>
    public void PlayAnim(Animator? skeleton, int track, string name, bool loop, Action? onDone = null) => skeleton?.Play(name, onDone, loop, layer: track);
}

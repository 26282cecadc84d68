namespace Engine;

/// <summary>Moves all tweens on, once a frame.</summary>
public sealed class Tweens
{
    readonly List<Tween> running = [], added = [];

    internal void Add(Tween tween) => added.Add(tween);

    internal void Step(Clock clock)
    {
        // What was made in this frame begins with the next one: no time has passed for it.
        for (var i = 0; i < running.Count; i++)
        {
            var tween = running[i];
            if (tween.Parent == null && tween.IsActive) tween.Advance(tween.OnRealTime ? clock.UnscaledDelta : clock.Delta);
        }
        running.RemoveAll(static tween => tween.Parent != null || !tween.IsActive);
        foreach (var tween in added)
            if (tween.Parent == null && tween.IsActive) running.Add(tween);
        added.Clear();
    }

    IEnumerable<Tween> All => running.Concat(added).ToArray().Where(tween => tween.Parent == null);

    /// <summary>Ends all that change a box, a graphic, an object or one of its parts.</summary>
    public void Kill(object target, bool complete = false)
    {
        foreach (var tween in All)
            if (tween.Target == target || tween.Life == target) End(tween, complete);
    }

    /// <summary>Ends every tween of the game.</summary>
    public void KillAll(bool complete = false)
    {
        foreach (var tween in All) End(tween, complete);
    }

    static void End(Tween tween, bool complete)
    {
        if (complete) tween.Complete();
        tween.Kill();
    }

    public bool IsTweening(object target) => All.Any(tween => tween.IsActive && (tween.Target == target || tween.Life == target));

    public Sequence Sequence() => new();

    /// <summary>Calls back after a time.</summary>
    public Tween Call(float seconds, Action callback, bool realTime = false) => new Sequence().Delay(seconds).RealTime(realTime).OnComplete(callback);
}

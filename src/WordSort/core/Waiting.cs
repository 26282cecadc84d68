using Engine;

namespace WordSort;

/// <summary>Waits that end by themselves, as <see cref="Listening"/> does.</summary>
public static class Waiting
{
    /// <summary>
    /// Calls after a time of the game, unless the component is deactivated before, or destroyed if it began to wait while it was not active.
    /// </summary>
    /// <returns>who kills it waits no longer</returns>
    public static Tween After(this Component waiting, double seconds, Action call)
    {
        var wait = World.Current.Tweens.Call((float)seconds, call).TieTo(waiting);
        waiting.TakeBack(wait.Kill);
        return wait.OnComplete(() => waiting.Forget(wait.Kill));
    }
}

using Engine;

namespace WordSort;

/// <summary>Calls on the main thread, from any other, in the next frame or after some seconds of the game.</summary>
public static class Loom
{
    public static void QueueOnMainThread<T>(Action<T> action, T value, float delay = 0)
    {
        var world = World.Current;
        var due = world.Clock.Time + delay;
        world.MainThread.Post(() =>
        {
            if (world.Clock.Time >= due) action(value);
            else world.Tweens.Call((float)(due - world.Clock.Time), () => action(value));
        });
    }
}

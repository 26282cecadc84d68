using System.Collections.Concurrent;
using Engine;

namespace WordSort;

/// <summary>Actions for the main thread, one a frame, so that many results at once don't cost one long frame.</summary>
public sealed class SynchronizedQueue : Singleton<SynchronizedQueue>
{
    readonly ConcurrentQueue<Action> queue = new();

    protected override void OnInitialize() => MonoLifeMgr.Instance.AddFrameListener(_ => Update());

    public void Enqueue(Action action) => queue.Enqueue(action);
    public void Clear() => queue.Clear();

    public void Update()
    {
        if (!queue.TryDequeue(out var action)) return;
        try { action(); }
        catch (Exception failure) { Log.Exception(failure, "an action handed back to the main thread"); }
    }
}

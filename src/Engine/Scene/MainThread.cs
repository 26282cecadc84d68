using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings work back to the main thread: code after an await goes on here, in order, once a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> queue = new();
    readonly int thread = Environment.CurrentManagedThreadId;

    /// <summary>Its world has ended: what still waits is never done.</summary>
    internal bool IsOver { get; set; }

    public bool IsCurrent => Environment.CurrentManagedThreadId == thread;

    public void Post(Action work) => Post(static state => ((Action)state!)(), work);

    public override void Post(SendOrPostCallback work, object? state) => queue.Enqueue((work, state));

    public override void Send(SendOrPostCallback work, object? state)
    {
        if (!IsCurrent) throw new NotSupportedException("Nothing waits for the main thread: post the work");
        work(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void Drain()
    {
        // What this work posts again waits for the next frame, so that a loop of awaits can't hang the game.
        for (var left = queue.Count; left > 0 && queue.TryDequeue(out var due); left--)
        {
            try { due.Work(due.State); }
            catch (Exception failure) { Log.Exception(failure, "work on the main thread"); }
        }
    }
}

public static class Tasks
{
    /// <summary>
    /// For a task that nobody awaits: a failure is logged with what was being done. Never "async void" instead: a test's runner waits for
    /// its end, which may need a frame that never comes.
    /// </summary>
    public static void Forget(this Task task, string doing) => _ = Watch(task, doing);

    static async Task Watch(Task task, string doing)
    {
        var main = SynchronizationContext.Current as MainThread;
        try { await task; }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            // What a world has left undone finds none any more.
            if (main is not { IsOver: true }) Log.Exception(failure, doing);
        }
    }
}

using System.Collections.Concurrent;
using Engine;

namespace WordSort;

/// <summary>Work away from the main thread, three pieces at a time, and the way back to it.</summary>
public static class LoomUtils
{
    public const int maxThreads = 3;

    static readonly PerWorld<TaskFactory> background = new(() =>
        new TaskFactory(new ConcurrentExclusiveSchedulerPair(World.Current.Workers, maxThreads).ConcurrentScheduler));

    static readonly PerWorld<WayBack> wayBack = new(() => new WayBack(World.Current.MainThread));

    public static void RunAsync(Action work) => background.Value.StartNew(() => Guarded(work, "work in the background"));

    public static void RunAsyncParameter<T>(T value, Action<T> work) => RunAsync(() => work(value));

    /// <summary>From any thread; runs in the next frame, in the order of the calls, or in this one when such an action asks for it.</summary>
    public static void QueueOnMainThread(Action action) => wayBack.Value.Add(action, hasValue: false);

    /// <summary>Those with a value come after all without one.</summary>
    public static void QueueOnMainThreadParameters<T>(T value, Action<T> action) => wayBack.Value.Add(() => action(value), hasValue: true);

    static void Guarded(Action work, string doing)
    {
        try { work(); }
        catch (Exception failure) { Log.Exception(failure, doing); }
    }

    sealed class WayBack(MainThread main)
    {
        readonly ConcurrentQueue<Action> actions = new(), actionParameters = new();
        int posted;

        public void Add(Action action, bool hasValue)
        {
            (hasValue ? actionParameters : actions).Enqueue(action);
            if (Interlocked.Exchange(ref posted, 1) == 0) main.Post(Drain);
        }

        void Drain()
        {
            // Before the look at the queues: what comes too late for it posts anew.
            Interlocked.Exchange(ref posted, 0);
            foreach (var queue in (ReadOnlySpan<ConcurrentQueue<Action>>)[actions, actionParameters])
                while (queue.TryDequeue(out var action)) Guarded(action, "an action handed back to the main thread");
        }
    }
}

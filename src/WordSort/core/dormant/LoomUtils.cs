using Engine;

namespace WordSort;

/// <summary>Work away from the main thread, three pieces at a time, and the way back to it.</summary>
public static class LoomUtils
{
    public const int maxThreads = 3;

    static readonly PerWorld<TaskFactory> background = new(() =>
        new TaskFactory(new ConcurrentExclusiveSchedulerPair(World.Current.Workers, maxThreads).ConcurrentScheduler));

    public static void RunAsync(Action work) => background.Value.StartNew(() =>
    {
        try { work(); }
        catch (Exception failure) { Log.Exception(failure, "work in the background"); }
    });

    public static void RunAsyncParameter<T>(T value, Action<T> work) => RunAsync(() => work(value));

    /// <summary>From any thread; runs in the next frame, in the order of the calls.</summary>
    public static void QueueOnMainThread(Action action) => World.Current.MainThread.Post(action);

    public static void QueueOnMainThreadParameters<T>(T value, Action<T> action) => QueueOnMainThread(() => action(value));
}

using System.Collections.Concurrent;

namespace Engine;

/// <summary>The engine's own worker threads, four at most, for work that takes values and gives values back.</summary>
public sealed class Workers : TaskScheduler, IDisposable
{
    const int Most = 4;
    readonly BlockingCollection<Task> due = [];
    int threads, idle;

    public override int MaximumConcurrencyLevel => Most;

    public Task Run(Action work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, this);

    public Task<T> Run<T>(Func<T> work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, this);

    protected override void QueueTask(Task task)
    {
        due.Add(task);
        if (Volatile.Read(ref idle) >= due.Count) return;
        // A thread is made only when all others are busy.
        if (Interlocked.Increment(ref threads) > Most)
        {
            Interlocked.Decrement(ref threads);
            return;
        }
        new Thread(Work) { IsBackground = true, Name = "Worker" }.Start();
    }

    void Work()
    {
        while (true)
        {
            Interlocked.Increment(ref idle);
            Task? task;
            try
            {
                if (!due.TryTake(out task, Timeout.Infinite)) return;
            }
            catch (ObjectDisposedException) { return; }
            finally { Interlocked.Decrement(ref idle); }
            TryExecuteTask(task);
        }
    }

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;
    protected override IEnumerable<Task> GetScheduledTasks() => due;

    public void Dispose() => due.CompleteAdding();
}

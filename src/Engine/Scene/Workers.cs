using System.Collections.Concurrent;

namespace Engine;

/// <summary>The engine's own worker threads, four at most, for work that takes values and gives values back.</summary>
public sealed class Workers : TaskScheduler, IDisposable
{
    const int Most = 4;

    /// <summary>For what is under way at the end, such as a file that is being written.</summary>
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    readonly BlockingCollection<Task> due = [];
    readonly Lock counting = new();

    /// <summary>Pieces of work that are not done yet: each should have a thread.</summary>
    int undone;
    int threads;

    public override int MaximumConcurrencyLevel => Most;

    public Task Run(Action work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, this);

    public Task<T> Run<T>(Func<T> work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, this);

    protected override void QueueTask(Task task)
    {
        due.Add(task);
        lock (counting)
        {
            if (++undone <= threads || threads == Most) return;
            threads++;
        }
        new Thread(Work) { IsBackground = true, Name = "Worker" }.Start();
    }

    void Work()
    {
        while (true)
        {
            Task? task;
            try
            {
                if (!due.TryTake(out task, Timeout.Infinite)) return;
            }
            catch (ObjectDisposedException) { return; }
            TryExecuteTask(task);
            lock (counting) undone--;
        }
    }

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;
    protected override IEnumerable<Task> GetScheduledTasks() => due;

    /// <summary>Lets them finish what they have, for a while.</summary>
    public void Dispose()
    {
        SpinWait.SpinUntil(() => Volatile.Read(ref undone) == 0, longestEnd);
        due.CompleteAdding();
    }
}

/*
 * Tests the two helpers that carry work between threads: SynchronizedQueue, which runs one
 * handed-over action for each Update, and ThreadMgr, which runs tasks on threads up to a limit.
 * The tests call Update themselves in place of the frames.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class ThreadTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void One_action_a_frame_is_handed_back_and_a_failing_one_stops_nothing()
    {
        var done = new List<int>();
        var queue = SynchronizedQueue.Instance;
        queue.Enqueue(() => throw new InvalidOperationException("on purpose"));
        for (var i = 1; i <= 2; i++)
        {
            // A for loop has one variable for all its rounds; without the copy each action would
            // see its last value.
            var number = i;
            queue.Enqueue(() => done.Add(number));
        }
        queue.Update();
        Assert.Empty(done);
        queue.Update();
        Assert.Equal([1], done);
        queue.Update();
        // The queue is empty by now, and this must do no harm.
        queue.Update();
        Assert.Equal([1, 2], done);
    }

    [Fact]
    public void Tasks_start_one_a_frame_up_to_the_limit_and_always_call_back()
    {
        using var gate = new ManualResetEventSlim();
        var ended = new List<int>();
        int running = 0, most = 0;
        var threads = ThreadMgr.Instance;
        threads.limit = 2;
        for (var i = 1; i <= 5; i++)
        {
            var number = i;
            // Task 4 is marked isDispose and never calls back.
            var task = new ThreadTask { callback = () => ended.Add(number), isDispose = number == 4 };
            task.action = () =>
            {
                var now = Interlocked.Increment(ref running);
                // The gate doubles as the lock for most, which several tasks may raise at once.
                lock (gate) most = Math.Max(most, now);
                gate.Wait();
                Interlocked.Decrement(ref running);
                if (number == 2) throw new InvalidOperationException("on purpose");
            };
            Assert.Equal(number, threads.AddTask(task));
        }
        for (var i = 0; i < 5; i++) threads.Update();
        // Five updates could have started five tasks, but the limit leaves two, both held at the
        // gate.
        game.RunUntil(() => Volatile.Read(ref running) == 2);
        // Nobody waits for the first any more; its thread goes on to its end and then makes room.
        threads.StopThread(1);
        gate.Set();
        game.RunUntil(() =>
        {
            threads.Update();
            SynchronizedQueue.Instance.Update();
            return ended.Count == 3;
        });
        // Sorted, since threads end in no fixed order. Task 1 was stopped and 4 disposed; 2 calls
        // back although it failed.
        Assert.Equal([2, 3, 5], ended.Order());
        Assert.Equal(2, most);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }
}

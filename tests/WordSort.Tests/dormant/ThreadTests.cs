/*
 * Covers the ways in which work leaves the main thread and comes back to it: SynchronizedQueue,
 * ThreadMgr, and Loom with LoomUtils. The first two are turned here by calling Update, the others
 * by running the game. Where work runs side by side, a gate holds the threads while the test
 * counts them, and is opened before it waits for the results. Failures are thrown on purpose to
 * show that the rest goes on and that each is logged.
 */
using Engine;

namespace WordSort.Tests;

public sealed class ThreadTests : IDisposable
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
            // Each lambda needs a variable of its own; the loop variable is shared and would have
            // moved on by the time they run.
            var number = i;
            queue.Enqueue(() => done.Add(number));
        }
        // The failing action uses up this turn, so nothing is done yet.
        queue.Update();
        Assert.Empty(done);
        queue.Update();
        Assert.Equal([1], done);
        queue.Update();
        // A turn with an empty queue does nothing.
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
            // Task 4 is marked as disposed before it is added, so its callback is not expected.
            var task = new ThreadTask { callback = () => ended.Add(number), isDispose = number == 4 };
            task.action = () =>
            {
                var now = Interlocked.Increment(ref running);
                // Several threads come here at once, and without the lock a lower value could
                // overwrite a higher one.
                lock (gate) most = Math.Max(most, now);
                gate.Wait();
                Interlocked.Decrement(ref running);
                if (number == 2) throw new InvalidOperationException("on purpose");
            };
            // Tasks are numbered from 1 in the order they are added; StopThread below relies on
            // that.
            Assert.Equal(number, threads.AddTask(task));
        }
        // Five turns could start five tasks, but with a limit of 2 and the gate closed only two
        // get to run.
        for (var i = 0; i < 5; i++) threads.Update();
        game.RunUntil(() => Volatile.Read(ref running) == 2);
        // Nobody waits for the first any more; its thread goes on to its end and then makes room.
        threads.StopThread(1);
        gate.Set();
        // Both turns are needed: ThreadMgr starts a waiting task when there is room, and the queue
        // hands back the callbacks.
        game.RunUntil(() =>
        {
            threads.Update();
            SynchronizedQueue.Instance.Update();
            return ended.Count == 3;
        });
        // 1 was stopped and 4 disposed, while 2 failed and is still called back. Sorted, because
        // threads end in no fixed order.
        Assert.Equal([2, 3, 5], ended.Order());
        Assert.Equal(2, most);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }

    [Fact]
    public void Three_pieces_of_work_run_at_once_and_a_failure_frees_its_place()
    {
        using var gate = new ManualResetEventSlim();
        int running = 0, most = 0, ended = 0;
        // These take up the places first, so the six below can reach three at once only if a
        // failure gives its place back.
        for (var i = 0; i < 3; i++) LoomUtils.RunAsync(() => throw new InvalidOperationException("on purpose"));
        for (var i = 0; i < 6; i++)
        {
            LoomUtils.RunAsync(() =>
            {
                var now = Interlocked.Increment(ref running);
                lock (gate) most = Math.Max(most, now);
                gate.Wait();
                Interlocked.Decrement(ref running);
                // Counting on the main thread keeps ended free of races and shows where the
                // callback runs.
                LoomUtils.QueueOnMainThread(() =>
                {
                    Assert.True(game.World.MainThread.IsCurrent);
                    ended++;
                });
            });
        }
        // Waits with the gate shut, so most is settled by pieces that truly overlap.
        game.RunUntil(() => Volatile.Read(ref running) == 3);
        gate.Set();
        game.RunUntil(() => ended == 6);
        Assert.Equal(3, most);
        Assert.Equal(3, game.Errors.Count(error => error.Contains("on purpose")));
    }

    [Fact]
    public void Plain_calls_for_the_main_thread_come_before_those_with_a_value()
    {
        var done = new List<string>();
        // Queued first and yet done last.
        LoomUtils.QueueOnMainThreadParameters("with a value", done.Add);
        LoomUtils.QueueOnMainThread(() =>
        {
            done.Add("plain");
            // Asked for during the step and still done in it, ahead of the value, though its asker
            // fails right after.
            LoomUtils.QueueOnMainThread(() => done.Add("asked by it"));
            throw new InvalidOperationException("on purpose");
        });
        game.Step();
        Assert.Equal(["plain", "asked by it", "with a value"], done);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_call_for_the_main_thread_can_wait_for_game_time()
    {
        var done = new List<string>();
        Loom.QueueOnMainThread(done.Add, "later", 2);
        Loom.QueueOnMainThread(done.Add, "now");
        game.Step();
        Assert.Equal(["now"], done);
        // Game time, not frames, decides: 1.9 seconds are too few for a delay of 2.
        game.Run(1.9);
        Assert.Single(done);
        game.Run(0.2);
        Assert.Equal(["now", "later"], done);
    }
}

/*
 * Checks background work and calls handed to the main thread. Counters are changed by several
 * threads, so they go through Interlocked or a lock, and a gate holds the work until the test has
 * seen how much runs.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class ThreadTests
{
    [Fact]
    public void Three_pieces_of_work_run_at_once_and_a_failure_frees_its_place()
    {
        using var gate = new ManualResetEventSlim();
        int running = 0, most = 0, ended = 0;
        // Three failures first: had they kept their places, none of the six below could start.
        for (var i = 0; i < 3; i++) LoomUtils.RunAsync(() => throw new InvalidOperationException("on purpose"));
        for (var i = 0; i < 6; i++)
        {
            LoomUtils.RunAsync(() =>
            {
                var now = Interlocked.Increment(ref running);
                lock (gate) most = Math.Max(most, now);
                gate.Wait();
                Interlocked.Decrement(ref running);
                LoomUtils.QueueOnMainThread(() =>
                {
                    Assert.True(game.World.MainThread.IsCurrent);
                    // Needs no lock, as it runs on the main thread.
                    ended++;
                });
            });
        }
        game.RunUntil(() => Volatile.Read(ref running) == 3);
        gate.Set();
        game.RunUntil(() => ended == 6);
        Assert.Equal(3, most);
        Assert.Equal(3, game.Errors.Count(error => error.Contains("on purpose")));
    }

    [Fact]
    public void A_call_for_the_main_thread_can_wait_for_game_time()
    {
        var done = new List<string>();
        Loom.QueueOnMainThread(done.Add, "later", 2);
        Loom.QueueOnMainThread(done.Add, "now");
        game.Step();
        Assert.Equal(["now"], done);
        // Just under the 2 seconds asked for; the next 0.2 go past them.
        game.Run(1.9);
        Assert.Single(done);
        game.Run(0.2);
        Assert.Equal(["now", "later"], done);
    }
}

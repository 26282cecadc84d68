/*
 * Checks the order of work within a frame, the waits and endings of routines, and the way work
 * moves between worker threads and the main thread. A host component writes a word for each frame
 * hook, and routines add their own words to the same list, so one string shows how both
 * interleave. Tests with threads run the game until a condition holds instead of for a fixed time,
 * since threads finish in their own time. Failures of hooks, routines and listeners are collected
 * in the game's errors, where the tests look for them.
 */
using System.Collections;

namespace Engine.Tests;

public sealed class FrameTests : IDisposable
{
    sealed class Host : Component
    {
        public List<string> Seen = [];
        protected override void FixedStep() => Seen.Add("fixed");
        protected override void Frame() => Seen.Add("frame");
        protected override void LateFrame() => Seen.Add("late");

        public string Take()
        {
            var seen = string.Join(" ", Seen);
            Seen.Clear();
            return seen;
        }
    }

    readonly Headless game = new();
    /// <summary>
    /// Field initialisers run in the order written, so the game exists before the host is created.
    /// </summary>
    readonly Host host = SceneObject.Create("host").Add<Host>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_frame_runs_the_fixed_steps_that_are_due_then_frame_hooks_routines_and_late_hooks()
    {
        // Run takes the routine to its first yield at once, which is why "begin" is there before
        // any step.
        host.Run(Steps());
        Assert.Equal("begin", host.Take());
        // The counts fit a fixed step of 0.02 s: 0.05 s holds two and leaves 0.01, which the next
        // 0.01 s fills up to a third.
        game.Step(seconds: 0.05);
        Assert.Equal("fixed fixed frame next late drawn", host.Take());
        game.Step(seconds: 0.01);
        Assert.Equal("fixed frame late", host.Take());
        // After a stall only a bounded time is caught up, and game time goes on as if no more had passed.
        game.Step(seconds: 60);
        // Split yields one piece more than there are "fixed" words, so this allows 14 to 17 steps
        // and not the thousands that 60 s would hold.
        Assert.InRange(host.Take().Split("fixed").Length, 15, 18);
        Assert.InRange(game.World.Clock.Time, 0.3, 0.5);
        game.World.Clock.TimeScale = 0;
        game.Step(3);
        // With time standing still no fixed step falls due, but the frame hooks go on.
        Assert.Equal("frame late frame late frame late", host.Take());

        IEnumerator Steps()
        {
            host.Seen.Add("begin");
            yield return null;
            host.Seen.Add("next");
            yield return Wait.EndOfFrame;
            host.Seen.Add("drawn");
        }
    }

    [Fact]
    public void Routines_wait_for_times_conditions_tasks_and_each_other()
    {
        var source = new TaskCompletionSource();
        var open = false;
        var first = host.Run(First());
        host.Run(Second());
        host.Seen.Clear();
        At(0.5, "");
        // Routines wait in game time: 0.5 s at full speed and 1 s at half speed make 1.0 s, enough
        // for the wait of 0.9.
        game.World.Clock.TimeScale = 0.5f;
        At(1, "seconds");
        open = true;
        At(0.1, "condition");
        source.SetResult();
        // One finished task releases the whole chain: First goes on, runs Inner to its end before
        // its own last word, and its ending then frees Second.
        At(0.1, "task inner first second");
        Assert.False(first.IsRunning);

        void At(double seconds, string seen)
        {
            host.Seen.RemoveAll(_ => true);
            game.Run(seconds);
            // Except drops the hook words and also repeated ones, keeping the order of first
            // appearance. The routines' words must therefore differ from each other to be seen.
            Assert.Equal(seen, string.Join(" ", host.Seen.Except(["fixed", "frame", "late"])));
        }

        IEnumerator First()
        {
            yield return Wait.Seconds(0.9f);
            host.Seen.Add("seconds");
            yield return Wait.For(() => open);
            host.Seen.Add("condition");
            yield return source.Task;
            host.Seen.Add("task");
            yield return Inner();
            host.Seen.Add("first");
        }

        IEnumerator Inner()
        {
            yield return null;
            host.Seen.Add("inner");
        }

        IEnumerator Second()
        {
            yield return first;
            host.Seen.Add("second");
        }
    }

    [Fact]
    public void A_routine_ends_with_a_failure_a_stop_or_its_object()
    {
        var ended = new List<string>();
        host.Run(Loop("failing", fail: true));
        var stopped = host.Run(Loop("stopped"));
        host.Run(Loop("inactive"));
        game.Step();
        Assert.Equal(["failing"], ended);
        stopped.Stop();
        // Switching the object off ends its routine for good; switching it on again neither
        // resumes the routine nor lets it end twice.
        host.Owner.ActiveSelf = false;
        game.Step();
        host.Owner.ActiveSelf = true;
        game.Step();
        Assert.Equal(["failing", "stopped", "inactive"], ended);
        // Only the failure is an error. Being stopped, or losing the active object, logs nothing.
        Assert.Contains("routine of Host on host", Assert.Single(game.Errors));

        IEnumerator Loop(string name, bool fail = false)
        {
            // The loop has no end of its own, so the finally block shows that the routine was
            // really ended: by its exception, or by the enumerator being disposed.
            try
            {
                while (true)
                {
                    yield return null;
                    if (fail) throw new InvalidOperationException("enough");
                }
            }
            finally { ended.Add(name); }
        }
    }

    [Fact]
    public void Code_after_an_await_goes_on_on_the_main_thread_in_order()
    {
        var thread = Environment.CurrentManagedThreadId;
        var seen = new List<string>();
        using var second = new ManualResetEventSlim();
        // The first job holds its worker until the event is set, so b finishes before a although
        // it was started later. The order seen is that of finishing.
        _ = Work("a", second.Wait);
        _ = Work("b", () => { });
        game.RunUntil(() => seen.Count == 1);
        second.Set();
        game.RunUntil(() => seen.Count == 2);
        Assert.Equal([$"b {thread}", $"a {thread}"], seen);
        // Nobody awaits this task, so its exception would go unnoticed; Forget logs it together
        // with the given text.
        Fail().Forget("the forgotten thing");
        game.RunUntil(() => game.Errors.Any());
        Assert.Contains("the forgotten thing", Assert.Single(game.Errors));

        async Task Work(string name, Action work)
        {
            var worked = await game.World.Workers.Run(() =>
            {
                work();
                return Environment.CurrentManagedThreadId;
            });
            Assert.NotEqual(thread, worked);
            // The list needs no lock because the code after the await is back on the main thread.
            seen.Add($"{name} {Environment.CurrentManagedThreadId}");
        }

        async Task Fail()
        {
            await game.World.Workers.Run(() => { });
            throw new InvalidOperationException("lost");
        }
    }

    [Fact]
    public void Workers_are_four_at_most_and_all_work_is_done()
    {
        var (running, most, done) = (0, 0, 0);
        var all = Task.WhenAll(Enumerable.Range(0, 40).Select(_ => game.World.Workers.Run(() =>
        {
            var now = Interlocked.Increment(ref running);
            // Comparing and storing the maximum has to be one step across threads. The game serves
            // only as the object to lock on.
            lock (game) most = Math.Max(most, now);
            // Keeps each job busy for a moment, so that jobs overlap and a fifth worker would
            // show.
            Thread.Sleep(1);
            Interlocked.Decrement(ref running);
            Interlocked.Increment(ref done);
        })));
        game.RunUntil(() => all.IsCompleted);
        Assert.Equal(40, done);
        Assert.InRange(most, 1, 4);
    }

    [Fact]
    public void Work_that_waits_for_other_work_finds_it_under_way()
    {
        var met = 0;
        // The barrier opens only when four jobs wait in it together. If one of them were left
        // queued behind the others, all would block and the round would never end. The count needs
        // no lock, as the barrier runs this action on one thread while the others wait.
        using var meeting = new Barrier(4, _ => met++);
        for (var round = 1; round <= 300; round++)
        {
            // New workers for each round, with 0 to 3 short jobs ahead of the four, vary how many
            // threads are idle, busy or not yet there.
            using var workers = new Workers();
            // Some threads are just about to be free.
            for (var i = 0; i < round % 4; i++) workers.Run(() => { });
            for (var i = 0; i < 4; i++) workers.Run(meeting.SignalAndWait);
            game.RunUntil(() => Volatile.Read(ref met) == round);
        }
    }

    [Fact]
    public void A_failing_listener_does_not_keep_the_others_from_being_told()
    {
        var told = new List<bool>();
        // The failing listener is added first: calling the event in the plain way would stop at
        // its exception and never reach the second.
        game.World.Paused += _ => throw new InvalidOperationException("deaf");
        game.World.Paused += told.Add;
        ((IGame)game.World).Paused(true);
        Assert.Equal([true], told);
        Assert.Single(game.Errors);
    }
}

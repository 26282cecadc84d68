/*
 * Covers how managers come into being and what holds them together. The small nested classes each
 * stand for one kind of singleton, and differ in whether they are made on demand, bound to a scene
 * object or guarded against several threads. The Member classes fill a Registry, which calls them
 * in turn and may end the round at a failure. Managers belong to a world, so one test disposes
 * game and opens another to see them made anew.
 */
using System.Collections;
using Engine;

namespace WordSort.Tests;

public sealed partial class ManagerTests : IDisposable
{
    sealed class Plain : Singleton<Plain>
    {
        public int Starts;

        protected override void OnInitialize()
        {
            // It may be asked for while it is being set up.
            Assert.Same(this, Instance);
            // Counted before the failure, so Starts shows that a set-up that failed is not tried
            // again unasked.
            Starts++;
            throw new InvalidOperationException("on purpose");
        }
    }

    sealed class Hidden : SingletonBase<Hidden>
    {
        /// <summary>
        /// Static, so it outlives the world and the test sets it to zero first. Interlocked keeps
        /// the count right should several threads construct at once.
        /// </summary>
        public static int Made;

        /// <summary>
        /// Being private, it can't be reached through a new() constraint; the base class has to
        /// make the instance in another way.
        /// </summary>
        Hidden() => Interlocked.Increment(ref Made);
    }

    sealed class Placed : MgrSingleton<Placed>;

    sealed class Kept : MonoSingleton<Kept>;

    class Member(List<string> told, string? fails = null)
    {
        public void Hear(string what)
        {
            // Noted before the failure, so the member that fails is among those heard.
            told.Add($"{GetType().Name} {what}");
            if (what == fails) throw new InvalidOperationException("on purpose");
        }
    }

    sealed class First(List<string> told) : Member(told);
    sealed class Second(List<string> told) : Member(told, "broken");
    sealed class Third(List<string> told) : Member(told);

    Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_manager_is_made_and_set_up_once_in_each_world()
    {
        var manager = Plain.Instance;
        // Instance has already set it up, so without force this does nothing; Starts stays at 1
        // and there is one error.
        manager.Initialize();
        Assert.Same(manager, Plain.Instance);
        Assert.Equal(1, manager.Starts);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
        manager.Initialize(force: true);
        Assert.Equal(2, manager.Starts);

        game.Dispose();
        game = new();
        Assert.NotSame(manager, Plain.Instance);
    }

    [Fact]
    public void A_worker_makes_no_manager_but_finds_one()
    {
        // No manager exists yet, so the worker is refused with a message that names the type. Once
        // this thread has made one, the worker gets it.
        Assert.Contains(nameof(Plain), OnWorker());
        var manager = Plain.Instance;
        Assert.Equal($"{manager}", OnWorker());

        static string OnWorker()
        {
            var found = "";
            var worker = new Thread(() =>
            {
                // Caught inside the thread, because an unhandled exception there would end the
                // whole process.
                try { found = $"{Plain.Instance}"; }
                catch (InvalidOperationException refused) { found = refused.Message; }
            });
            worker.Start();
            worker.Join();
            return found;
        }
    }

    [Fact]
    public void Threads_that_come_at_once_get_the_same_manager()
    {
        Hidden.Made = 0;
        // Holds the four threads back until the last has arrived, so that they ask for the
        // instance as nearly together as possible.
        using var start = new Barrier(4);
        var found = new Hidden[4];
        Thread[] threads = [.. Enumerable.Range(0, 4).Select(i => new Thread(() =>
        {
            start.SignalAndWait();
            found[i] = Hidden.Instance;
        }))];
        foreach (var thread in threads) thread.Start();
        foreach (var thread in threads) thread.Join();
        Assert.Single(found.Distinct());
        Assert.Equal(1, Hidden.Made);
    }

    [Fact]
    public void Managers_in_the_scene_live_as_long_as_their_object()
    {
        Assert.Null(Placed.Instance);
        var place = SceneObject.Create("Manager");
        // GetInstance only looks, and finds nothing although the object is there. Instance, next,
        // puts the component on the object named "Manager"; without such an object it gave null.
        Assert.Null(Placed.GetInstance());
        var manager = Placed.Instance!;
        Assert.Same(place, manager.Owner);
        place.Destroy();
        Assert.Null(Placed.GetInstance());

        // Needs no object prepared for it: it gets one in the persistent scene, and a new one
        // after that is destroyed.
        var kept = Kept.Instance;
        Assert.Same(game.World.Scenes.Persistent, kept.Owner.Scene);
        kept.Owner.Destroy();
        Assert.NotSame(kept, Kept.Instance);
    }

    [Theory]
    [InlineData("fine", false, "First Second Third", "")]
    [InlineData("broken", false, "First Second", "broken Error: Second")]
    [InlineData("broken", true, "First Second Third", "broken Error: Second")]
    public void A_failing_member_is_named_and_ends_the_round_or_not(string what, bool goOn, string told, string error)
    {
        var heard = new List<string>();
        var errors = new List<object>();
        var registry = new Registry<Member>();
        registry.Register(new First(heard));
        registry.Register(new Second(heard));
        registry.Register(new Third(heard));
        // A second one of a type already registered adds no call, hence a single First in the
        // expected rounds.
        registry.Register(new First(heard));
        registry.Each(what, member => member.Hear(what), errors.Add, goOn);
        Assert.Equal(told.Split(' ').Select(name => $"{name} {what}"), heard);
        // With no error FirstOrDefault gives null, which is formatted as the empty text of the
        // first case.
        Assert.Equal(error, $"{errors.FirstOrDefault()}");
    }

    [Fact]
    public void Step_routines_run_without_a_component_and_have_numbers()
    {
        var steps = 0;
        IEnumerator Count()
        {
            for (; ; steps++) yield return null;
        }

        Assert.Equal(1, CoroutineMgr.Instance.Invoke(Count()));
        Assert.Equal(2, CoroutineMgr.Instance.Invoke(Count()));
        Assert.Equal(-1, CoroutineMgr.Instance.Invoke(null));
        game.Step(3);
        // Each routine has reached its first yield before the steps begin, so three steps add
        // three for each of the two: 6.
        Assert.Equal(6, steps);
    }
}

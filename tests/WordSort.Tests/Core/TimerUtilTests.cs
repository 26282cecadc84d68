/*
 * Tests the timers of TimerUtil by letting game time pass and then calling Tick by hand, so that
 * each look at the timers is a deliberate one. The tests cover when due timers fire, what happens
 * if the list changes during a round, and which arguments are refused.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class TimerUtilTests : IDisposable
{
    readonly Headless game = new();
    readonly List<string> fired = [];

    static TimerUtil Timers => TimerUtil.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>Game time passes, then the timers are looked at once.</summary>
    void Pass(double seconds)
    {
        // The world notices a third of a second at most in one frame.
        for (; seconds > 1e-9; seconds -= 0.25) game.Step(seconds: Math.Min(seconds, 0.25));
        // Called once after all the steps, so a long wait is a single late look.
        Timers.Tick();
    }

    [Fact]
    public void Due_timers_fire_once_a_step_the_latest_first_and_lateness_is_not_made_up()
    {
        Timers.AddOnce("first", 0, () => fired.Add("first"));
        // First due after 2 seconds, then every 0.5, three times in all.
        Timers.AddEvent("three", 2, 3, 0.5, () => fired.Add("three"));
        Timers.AddOnce("later", 2, () => fired.Add("later"));
        Pass(0);
        Assert.Equal(["first"], fired);
        fired.Clear();
        // Two firings are missed here: one is made, and the next counts from now.
        Pass(2.75);
        // Both are due; the one added last goes first.
        Assert.Equal(["later", "three"], fired);
        // Now at 3.0. The firing at 2.75 set the next to 3.25, so nothing comes yet; the passes
        // after it bring 3.25 and 3.75, the second and third.
        Pass(0.25);
        Assert.Equal(2, fired.Count);
        Pass(0.25);
        Pass(0.5);
        Pass(5);
        Assert.Equal(["later", "three", "three", "three"], fired);
        Assert.False(Timers.HasEvent("three"));
    }

    [Fact]
    public void Timers_may_be_cancelled_added_and_fail_while_others_fire()
    {
        // Two timers may share a name, and RemoveEvent cancels both. A count of -1 sets no end.
        Timers.AddEvent("same", 0, -1, 0, () => fired.Add("cancelled"));
        Timers.AddEvent("same", 0, -1, 0, () => fired.Add("cancelled"));
        Timers.AddEvent("broken", 0, -1, 0, () => throw new InvalidOperationException("on purpose"));
        Timers.AddOnce("canceller", 0, () =>
        {
            // Added last, so it fires before the timers it cancels. They stay silent in this very
            // round but are still listed until it is over.
            Timers.RemoveEvent("same");
            Assert.True(Timers.HasEvent("same"));
            Timers.AddOnce("added", 0, () => fired.Add("added"));
        });
        Timers.Tick();
        Assert.Empty(fired);
        Assert.False(Timers.HasEvent("same"));
        // What was added during the first round has its turn only now, and the third Tick doesn't
        // repeat it.
        Timers.Tick();
        Timers.Tick();
        Assert.Equal(["added"], fired);
        // Three rounds, yet the failing timer is logged once.
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_timer_needs_a_callback_and_possible_times()
    {
        Timers.AddOnce("", 0, null);
        Timers.AddOnce("", -1, () => { });
        Timers.AddEvent("", 0, 1, -1, () => { });
        Timers.AddEvent("", 0, 0, 1, () => { });
        // One error for each call above, in their order; the common prefix is cut off.
        Assert.Equal(["callback is null ", "delay can not less then 0 ", "interval can not less then 0 ", "runTimes can not less then 0 "],
            game.Errors.Select(error => error["TimerUtil.AddEvent() ".Length..]));
        Assert.False(Timers.HasEvent(""));
    }
}

/*
 * Checks timers that call back and the StepTimer, which is asked instead. Time moves only by the
 * steps the tests take, so each moment is exact. Callbacks add their timer's id to fired, and its
 * order shows who ran and when.
 */
using Engine;

namespace WordSort.Tests;

public sealed class TimerTests : IDisposable
{
    readonly Headless game = new();
    readonly List<long> fired = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Timers_fire_once_or_again_and_again_and_tell_what_is_left()
    {
        var once = Timer.Instance.AddTimer(1000, fired.Add, TimerEventType.Once);
        var repeated = Timer.Instance.AddTimer(400, fired.Add, TimerEventType.Repeat);
        // The repeating timer was due at 0.4 and 0.8 seconds but fires once for the long step. The
        // other has 1000 - 900 = 100 milliseconds left.
        game.Step(seconds: 0.9);
        // Lateness is not made up.
        Assert.Equal([repeated], fired);
        Assert.True(Timer.Instance.TryGetRemaining(once, out var left));
        Assert.Equal(100, left);
        game.Step(seconds: 0.1);
        // The repeat counts from when it last fired: 0.9 + 0.4 = 1.3 seconds, which is now.
        game.Step(seconds: 0.3);
        Assert.Equal([repeated, once, repeated], fired);
        Assert.False(Timer.Instance.TryGetRemaining(once, out _));
        Timer.Instance.RemoveTimer(repeated);
        game.Run(2);
        Assert.Equal(3, fired.Count);
    }

    [Fact]
    public void A_callback_may_end_its_timer_start_another_and_fail()
    {
        long next = 0, removed = 0;
        Timer.Instance.AddTimer(100, id =>
        {
            Timer.Instance.RemoveTimer(id);
            // The variable is read when the callback runs, so it holds the id given further down.
            // That timer is due at the same moment and must be skipped.
            Timer.Instance.RemoveTimer(removed);
            next = Timer.Instance.AddTimer(100, fired.Add, TimerEventType.Once);
            // Thrown last, after the new timer is made: neither that one nor the other due timer
            // may suffer from it.
            throw new InvalidOperationException("on purpose");
        }, TimerEventType.Repeat);
        removed = Timer.Instance.AddTimer(100, fired.Add, TimerEventType.Once);
        var other = Timer.Instance.AddTimer(100, fired.Add, TimerEventType.Once);
        game.Run(1);
        Assert.Equal([other, next], fired);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_step_timer_tells_whole_seconds_and_keeps_the_rest()
    {
        var timer = new StepTimer(onGameTime: false);
        // The first question only starts it.
        Assert.False(timer.Tick(0));
        game.Step(seconds: 0.75);
        Assert.False(timer.TickSecond());
        game.Step(seconds: 0.75);
        // 1.5 seconds have gone by: one is told and 0.5 is kept, so another 0.5 completes the next
        // second.
        Assert.True(timer.TickSecond());
        Assert.Equal(1, timer.DeltaTime);
        game.Step(seconds: 0.5);
        Assert.True(timer.TickSecond());
        // Drops the rest and the start, so the next question only starts it again.
        timer.Reset();
        Assert.False(timer.TickInterval(0));
        game.Step(seconds: 0.5);
        Assert.True(timer.TickInterval(0.25));
        // Half a second holds two intervals of 0.25, told one per question without time passing
        // between them.
        Assert.True(timer.TickInterval(0.25));
        Assert.False(timer.TickInterval(0.25));
    }

    [Fact]
    public void There_is_no_timer_without_a_time_a_callback_or_a_type()
    {
        // Anything refused gets -1, which is no timer's id.
        Assert.Equal(-1, Timer.Instance.AddTimer(0, fired.Add, TimerEventType.Once));
        Assert.Equal(-1, Timer.Instance.AddTimer(10, null, TimerEventType.Once));
        Assert.Equal(-1, Timer.Instance.AddTimer(10, fired.Add, TimerEventType.None));
    }
}

/*
 * Checks timers that carry values or wait for a moment of the server's clock, and the order of
 * ticks. Each test notes what ran in fired.
 */
namespace WordSort.Tests;

public sealed partial class TimerUtilTests
{
    [Fact]
    public void A_timer_may_bring_values_along()
    {
        Timers.AddEvent("words", 0, 1, 1, values => fired.Add($"{values[0]}{values[1].GetInt()}"), "word", 2);
        Pass(0);
        Assert.Equal(["word2"], fired);
    }

    [Fact]
    public void A_target_on_the_servers_clock_is_met_within_a_second_after_it()
    {
        // Puts the server an hour ahead, so a target measured on the local clock would come far
        // too late.
        TimeHelper.SetServerTime(TimeHelper.GetLocalTimeMs() + 3_600_000, delay: 0);
        Timers.DelayTarget("target", TimeHelper.GetServerTimeMs() + 2500, () => fired.Add("target"));
        Pass(1);
        Pass(1);
        Assert.Empty(fired);
        Pass(1);
        Pass(1);
        Assert.Equal(["target"], fired);
    }

    [Fact]
    public void Ticks_run_latest_first_and_may_remove_themselves()
    {
        var ticks = TickMgr.Instance;
        ticks.AddTick(() => fired.Add("stays"));
        Action once = null!;
        // Declared as null first, so that the lambda can name itself. Removing itself in mid-turn
        // must not make "stays" miss that turn.
        once = () =>
        {
            fired.Add("once");
            ticks.RemoveTick(once);
        };
        ticks.AddTick(once);
        ticks.Tick();
        ticks.Tick();
        Assert.Equal(["once", "stays", "stays"], fired);
    }
}

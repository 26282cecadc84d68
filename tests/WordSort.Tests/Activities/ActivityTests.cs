/*
 * Tests three parts of the activities: crediting held shares through HomeMgr, the named timers of
 * ActivityHelper, and the ActivityCommonTimer component on a scene object. Fund is a small
 * activity that can be told to fail. The timer tests move the headless game's time forward and
 * read both the label and the callbacks that ran.
 */
using Engine;

namespace WordSort.Tests;

public sealed class ActivityTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    sealed class Fund : IActivity
    {
        public int Sum;
        public Func<ActivityCollectData, bool> Fails = static _ => false;
        public ActivityCfgType Kind => ActivityCfgType.WinningStreakRankActivityType;

        public void Collect(ActivityCollectData share)
        {
            // Throws before adding, so a failed share leaves the sum as it was.
            if (Fails(share)) throw new InvalidOperationException("closed");
            Sum += share.collectNum;
        }
    }

    [Fact]
    public void Each_share_of_a_win_is_credited_once_also_when_another_one_fails()
    {
        var fund = new Fund();
        ActivityMgr.Instance.All.Add(fund);
        // The amounts 1, 10 and 100 make the sum tell which shares arrived: 101 means that only
        // the 10 is missing.
        foreach (var amount in (int[])[1, 10, 100]) HomeMgr.Instance.AddHeldActivity(ActivityMgr.NewCollectData(0, fund.Kind, amount, isDouble: false));
        fund.Fails = static share => share.collectNum == 10;
        HomeMgr.Instance.ImmediateClearAni();
        Assert.Equal((101, 1), (fund.Sum, HomeMgr.Instance.HeldActivities.Count));
        // The 10 still fails here. A sum of 101 afterwards shows that the two credited shares were
        // not paid again.
        HomeMgr.Instance.ImmediateClearAni();
        Assert.Equal(101, fund.Sum);

        // What is left survives a kill.
        kept.Kill();
        Assert.Empty(HomeMgr.Instance.HeldActivities);
    }

    Headless Game => kept.Game;
    /// <summary>
    /// Read anew at each use, so it follows both the passing time and SetServerTime.
    /// </summary>
    static long Now => TimeHelper.GetServerTimeMs();

    [Fact]
    public void Timers_last_until_the_servers_clock_has_reached_their_time()
    {
        var ended = new List<string>();
        // A time that has already passed starts nothing: "past" must not appear in the list at the
        // end.
        ActivityHelper.ScheduleTask("past", Now - 1, () => ended.Add("past"));
        ActivityHelper.ScheduleTask("task", Now + 12_000, () => ended.Add("replaced"));
        // The same name again replaces the waiting task, so only this callback may run.
        ActivityHelper.ScheduleTask("task", Now + 12_000, () => ended.Add("task"));
        ActivityHelper.ScheduleTask("cancelled", Now + 1000, () => ended.Add("cancelled"));
        ActivityHelper.CancelTask("cancelled");
        var label = SceneObject.Create("label").Add<Text>();
        ActivityHelper.StartCountdown("countdown", label, Now + 3_000, () => ended.Add("countdown"), fullTime: true);
        Assert.Equal("00:00:03", label.Content);
        // 1.9 seconds are left after this, and the label rounds down to 1.
        Game.Run(1.1);
        Assert.Equal("00:00:01", label.Content);
        // Set right by two minutes: both begin to wait anew.
        TimeHelper.SetServerTime(Now - 120_000, 0);
        Game.Run(60);
        Assert.Equal("00:01:01", label.Content);
        Assert.Empty(ended);
        Game.Run(80);
        Assert.Equal(["countdown", "task"], ended);
        Assert.Equal("Finished", label.Content);
    }

    [Fact]
    public void A_countdown_that_was_hidden_goes_on_when_it_is_seen_again()
    {
        var ended = 0;
        var place = SceneObject.Create("countdown");
        var timer = place.Add<ActivityCommonTimer>();
        timer.txtTime = place.Add<UIText>();
        timer.SetTime(Now + 10_000, () => ended++);
        // While hidden the component does not refresh, but its end time stands: after 4 of 10
        // seconds it must read 6 at once when shown.
        place.ActiveSelf = false;
        Game.Run(4);
        place.ActiveSelf = true;
        Assert.Equal("00:06", timer.txtTime.Content);
        place.ActiveSelf = false;
        // The end passes while the object is hidden; the callback waits for it to be shown, and
        // then runs only once.
        Game.Run(10);
        Assert.Equal(0, ended);
        place.ActiveSelf = true;
        Assert.Equal((1, "Finished"), (ended, timer.txtTime.Content));
        Game.Run(10);
        Assert.Equal(1, ended);
    }
}

namespace WordSort.Tests;

/// <summary>What a player owns over weeks, through kills and restarts.</summary>
public sealed class PlayerStoryTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static UserLevelAsset Levels => UserAssetHub.LevelAsset;
    static UserPropAsset Props => UserAssetHub.PropAsset;
    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;
    static LifeMgr Lives => LifeMgr.Instance;
    static int StartOf(PropId id) => ConfigHub.GetNewUserConfigLoader().GetNewUserPropCount((int)id);

    /// <summary>All that is kept, as it is kept.</summary>
    static string Everything => string.Join('\n', JsonSDUtils.ToJson(Levels.Archive), JsonSDUtils.ToJson(Props.Archive),
        JsonSDUtils.ToJson(Days.Archive), Lives.lifeRecovery.Value, DailyChallengeMgr.Instance.cache.Value.currentStarCount);

    void Pass(double minutes) => kept.Game.Time.Advance(TimeSpan.FromMinutes(minutes));

    void KillAndCompare()
    {
        var before = Everything;
        kept.Kill();
        Assert.Equal(before, Everything);
    }

    static void Lose()
    {
        Levels.FinishLevel(false);
        Lives.ConsumeLife();
    }

    [Fact]
    public void Nothing_is_lost_from_the_first_level_to_another_month()
    {
        Assert.Equal((0, 1, 5), (Levels.Level, Levels.NextLevel(), Lives.Lives));
        Assert.Equal(StartOf(PropId.GOLD), GoldMgr.Instance.Gold);

        for (var i = 0; i < 3; i++) Levels.FinishLevel(true);
        Assert.Equal((3, 3, 3), (Levels.Level, Levels.WinStreakCount, Levels.WeekWinCount));
        for (var i = 0; i < 3; i++) Lose();
        Assert.Equal((3, 0, 3, 3, 0, 3), (Levels.Level, Levels.WinStreakCount, Levels.MaxStreak, Levels.FailStreakCount, Levels.WeekWinCount, Levels.FailureCount));
        Assert.Equal(2, Lives.Lives);
        KillAndCompare();

        Pass(65);
        Assert.Equal(25 * 60_000, Lives.RecoverLives());
        Assert.Equal(4, Lives.Lives);
        KillAndCompare();
        Pass(25);
        Assert.Equal(0, Lives.RecoverLives());
        Assert.True(Lives.IsFull);

        const int month = 30 * 24 * 60;
        Props.AddProp(PropId.REMOVEADMONTH, month);
        Assert.True(Props.HasRemoveAds);
        Days.FinishLevel(true);
        Days.RecordDayWon(TimeHelper.GetServerDateTime());
        var gold = GoldMgr.Instance.Gold;
        var reward = DailyChallengeMgr.Instance.TakeStarRewards();
        Assert.Equal([PropId.GOLD, PropId.Jigsaw], reward.Select(prop => prop.PropId));
        Assert.Equal(gold + reward[0].CountOrDuration, GoldMgr.Instance.Gold);
        Days.UseMonthWordUnlock();
        KillAndCompare();

        Pass(month - 1);
        Assert.Equal(60, Props.GetInfiniteLeftSeconds(PropId.REMOVEADMONTH));
        Pass(1);
        Assert.False(Props.HasRemoveAds);
        // The jigsaw and the word begin anew; days won stay.
        Days.SyncMonthWordKey();
        Assert.Equal(("jigsaw_202604", 0, ConfigHub.GetDailyChallengeConfigLoader().GetConfig()!.maxUnlockMonthWordTimes),
            (Days.CurrentMonthWordKey, Days.MonthWinCount, Days.LeftMonthWordUnlocks));
        Assert.DoesNotContain(Enumerable.Range(0, 24), Days.HasJigsawPiece);
        Assert.Equal([2], Days.GetMonthDays(2026, 3));
        Levels.FinishLevel(true);
        Assert.Equal((4, 1), (Levels.Level, Levels.WeekWinCount));
        KillAndCompare();
        Assert.Empty(kept.Game.Errors);
    }

    [Fact]
    public void A_kill_while_rewards_are_taken_leaves_each_whole_or_not_at_all()
    {
        Days.RecordDayWon(TimeHelper.GetServerDateTime());
        List<string> whole = [Everything];
        var start = kept.Written;
        Step(() => DailyChallengeMgr.Instance.TakeStarRewards());
        Step(() => Days.UnlockMonthWord());
        Step(() => Days.RecordDayWon(TimeHelper.GetServerDateTime().AddDays(-1)));
        Step(Lives.ConsumeLife);

        var found = new HashSet<string>();
        for (var written = kept.Written; written >= start; written -= 50)
        {
            kept.Kill(written);
            found.Add(Everything);
        }
        Assert.Equal(whole.Order(), found.Order());

        void Step(Action step)
        {
            step();
            whole.Add(Everything);
        }
    }
}

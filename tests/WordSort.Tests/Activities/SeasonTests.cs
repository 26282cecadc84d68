/*
 * Plays a weekly win-streak race against a test lobby, with a KeptGame whose data outlives
 * restarts and kills. SignIn brings the manager to a running race, Play hands it wins and losses,
 * NextWeek moves the clock, and Claim asks for the prize. The manager learns that a season is over
 * only through Query, so a test must move the clock first and query afterwards. Results are
 * checked in the manager, in the player's gold and, through Place, in the lobby itself.
 */
using Lobby;
using wordmsg;
using wordmsg.activity;

namespace WordSort.Tests;

public sealed class SeasonTests : IDisposable
{
    const string Service = "api/WordWinningService/";

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static WinSteakActivityMgr Race => WinSteakActivityMgr.Instance;

    /// <summary>After it the tables are there, and the manager knows of them.</summary>
    void SignIn()
    {
        kept.SignInAtLobby();
        UserAssetHub.LevelAsset.SetLevel(10);
        Query();
        // The finished query is not enough: uploads are to start only once the manager reports a
        // running race.
        kept.Game.RunUntil(() => Race.IsRunning());
    }

    void Query()
    {
        ActivityConfigMgr.Instance.CheckServerVersions();
        var asked = Race.QueryUserInfo(isLoginEnter: true);
        // IsCompleted is also true for a task that failed, so this wait does not prove that the
        // query succeeded.
        kept.Game.RunUntil(() => asked.IsCompleted);
    }

    /// <summary>
    /// Each character is one level: 'W' is a win, any other a loss. "WW" therefore uploads two
    /// wins, and the steps afterwards let the game work on them.
    /// </summary>
    void Play(params string[] results)
    {
        foreach (var levels in results)
            foreach (var level in levels) Race.UploadLevelResult(level == 'W', keepWinCount: false);
        kept.Game.Step(5);
    }

    /// <summary>
    /// Asks the lobby past the manager, so it shows what has really arrived there for that season.
    /// </summary>
    WinSteakQueryUserIndexInfo Place(int season) =>
        kept.Await(RankNetApi.QueryWinSteakUserIndex(new() { rankType = WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON, activityId = season })).result!;

    /// <summary>
    /// The rest of the current week plus five seconds, which lands just inside the new week. It is
    /// worked out from the present time, so calling it again moves on by one more week.
    /// </summary>
    void NextWeek() => kept.Game.Time.Advance(TimeSpan.FromMilliseconds(TimeHelper.GetNextWeekStartMs() - TimeHelper.GetServerTimeMs() + 5000));

    int Gold => UserAssetHub.PropAsset.GetPropCount(PropId.GOLD);

    /// <summary>So many wins in a row that there is a prize, and the end of the week.</summary>
    int WinSeason(int weeks = 1)
    {
        SignIn();
        var season = Race.CurrentPeriodId();
        Play(new string('W', 101));
        // The lobby must have the streak before the week ends, because the prize is later claimed
        // from it.
        Assert.True(kept.Await(Race.SyncOfflineRecords()));
        for (; weeks > 0; weeks--) NextWeek();
        // The new week alone changes nothing in the manager; the query in the next line brings the
        // prize to light.
        Assert.False(Race.HasPendingSeasonReward());
        Query();
        Assert.True(Race.HasPendingSeasonReward());
        // While the prize is pending the manager still shows the old season and its 101 wins,
        // however many weeks have passed.
        Assert.Equal((season, 101), (Race.CurrentPeriodId(), Race.CurrentStreak()));
        return season;
    }

    void Claim()
    {
        var claimed = Race.ReceiveSeasonReward();
        kept.Game.RunUntil(() => claimed.IsCompleted);
    }

    /// <summary>
    /// The clock leaps 8 or 365 days ahead, one win is played there, and the clock returns. That
    /// win belongs to a later season, so the present one must end with a streak of 2 and not 3.
    /// </summary>
    [Theory]
    [InlineData(8)]
    [InlineData(365)]
    public void A_clock_that_was_ahead_takes_nobody_out_of_the_present_season(int days)
    {
        SignIn();
        var (season, now) = (Race.CurrentPeriodId(), TimeHelper.GetServerTimeMs());
        kept.LeapTo(now + days * 86_400_000L);
        Query();
        // Waiting for a higher period makes sure that the manager really went along to the later
        // season before the win is played.
        kept.Game.RunUntil(() => Race.IsRunning() && Race.CurrentPeriodId() > season);
        Play("W");
        kept.LeapTo(now);
        Query();
        kept.Game.RunUntil(() => Race.IsRunning());
        Play("WW");
        Assert.Equal((season, 2), (Race.CurrentPeriodId(), Race.CurrentStreak()));
    }

    [Fact]
    public void A_run_goes_on_when_the_computers_clock_is_ahead_at_the_next_start()
    {
        // A lobby 30 days behind is the same as a computer 30 days ahead.
        kept.Lobby.ClockShift = TimeSpan.FromDays(-30);
        kept.Await(LoginMgr.Instance.SyncServerTime());
        SignIn();
        Play("WW");
        kept.Restart(time: kept.Game.Time.GetUtcNow().AddSeconds(1));
        // The table is loaded and a second passes before the clock is compared with the lobby's,
        // so the saved streak has to survive that time. Two wins before and one after must give 3.
        kept.Game.RunUntil(() => ActivityConfigHub.GetWiningStreakRankLoader().config != null);
        kept.Game.Run(1);
        kept.Await(LoginMgr.Instance.SyncServerTime());
        SignIn();
        Play("W");
        Assert.Equal(3, Race.CurrentStreak());
    }

    /// <summary>
    /// Two wins are played while the old prize is pending. They must count as 2 in the next season
    /// and leave the old one at 101, and the second claim must add nothing to the 600 gold.
    /// </summary>
    [Fact]
    public void A_prize_is_paid_once_and_the_next_win_counts_in_the_new_season()
    {
        var season = WinSeason();
        var before = Gold;
        // The next race is on meanwhile.
        Play("WW");
        Claim();
        Claim();
        Assert.True(kept.Await(Race.SyncOfflineRecords()));
        Assert.Equal(before + 600, Gold);
        Assert.Equal((season + 1, 2, false), (Race.CurrentPeriodId(), Race.CurrentStreak(), Race.HasPendingSeasonReward()));
        Assert.Equal((2, 101), (Place(season + 1).maxWinSteakNum, Place(season).maxWinSteakNum));
    }

    [Fact]
    public void A_prize_waits_for_who_comes_back_after_weeks()
    {
        var season = WinSeason(weeks: 4);
        var before = Gold;
        // One request at a time: of two answers a no could come first, and the yes find nothing to pay.
        var asked = kept.Lobby.Switches.Set(Service + "WinSteakReceiveV2", new(Trouble.Late)).Met;
        // Both calls start together, and either could send a claim for the same prize.
        var claims = new[] { Race.ReceiveSeasonReward(), Race.QueryUserInfo(isLoginEnter: true) };
        kept.Game.RunUntil(() => asked.IsCompleted);
        // The first claim is held up at the lobby; this second gives a wrong second one time to
        // show itself.
        kept.Game.Run(1);
        Assert.Single(kept.Sent, "WinSteakReceiveV2");
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.RunUntil(() => Array.TrueForAll(claims, claim => claim.IsCompleted));
        // After the payment the manager goes to the present week, four on, and not merely to the
        // season after the old one.
        Assert.Equal((before + 600, season + 4), (Gold, Race.CurrentPeriodId()));
    }

    [Theory]
    [InlineData(Trouble.CutBefore)]
    [InlineData(Trouble.CutAfter)]
    [InlineData(Trouble.Never)]
    public void A_prize_whose_answer_was_lost_comes_once_after_the_next_start(Trouble trouble)
    {
        WinSeason();
        var before = Gold;
        var met = kept.Lobby.Switches.Set(Service + "WinSteakReceiveV2", new(trouble)).Met;
        // Not awaited, since an answer may never come. The switch tells when the request has met
        // its trouble, and the kill follows then.
        _ = Race.ReceiveSeasonReward();
        kept.Game.RunUntil(() => met.IsCompleted);
        kept.Kill();
        kept.Lobby.Switches.TakeAllBack();
        Assert.Equal(before, Gold);
        SignIn();
        // Signing in is enough to get the prize that was asked for before the kill; no new claim
        // is made here. The query and claim below must then pay nothing more.
        Assert.Equal(before + 600, Gold);
        Query();
        Claim();
        Assert.Equal(before + 600, Gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_another_computer_has_taken_is_not_paid_here(bool askedBefore)
    {
        var season = WinSeason();
        var before = Gold;
        // This claim goes straight to the lobby, so the manager here does not know that the prize
        // is gone.
        kept.Await(RankNetApi.ReceiveWinSteakReward(new() { activityId = season, reward = new() { syncJson = "another computer's" } }));
        if (askedBefore)
        {
            // It never reached the lobby, and the game was killed before it knew.
            kept.Lobby.Switches.Set(Service + "WinSteakReceiveV2", new(Trouble.CutBefore));
            Claim();
            // A claim that failed on the way leaves the prize pending, so it can be asked for
            // again after the kill.
            Assert.True(Race.HasPendingSeasonReward());
            kept.Kill();
            kept.Lobby.Switches.TakeAllBack();
            SignIn();
        }
        else Claim();
        // A refusal also closes the old season: no gold, nothing pending, and the next race is on.
        Assert.Equal((before, season + 1, false), (Gold, Race.CurrentPeriodId(), Race.HasPendingSeasonReward()));
    }
}

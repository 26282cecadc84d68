/*
 * Plays the contest through DesignerMgr against a lobby that KeptGame runs, on a clock that the
 * tests move by hand. The constructor sets the hour, signs in and fetches the contest; after that
 * a test joins, plays levels, lets time pass or restarts, and reads the state off the manager.
 * Requests are answered only while the game runs, so the helpers start one and then run the game
 * until it is done. The manager and the login are singletons shared with the game, which is why a
 * test that goes offline or changes player does so through them.
 */
using Engine;
using Lobby;
using wordmsg.activity;

namespace WordSort.Tests;

/// <summary>The contest on the device and at the real lobby, without a screen.</summary>
public sealed class DesignerMgrTests : IDisposable
{
    const int Hour = 3_600_000;

    readonly KeptGame kept = new() { HasContest = true };

    /// <summary>
    /// The hour is counted from the next day's start, so the clock only goes forward here, by 10 to
    /// 34 hours. Ten o'clock leaves a test room for half-hour waits before midnight. From level 12
    /// on, the first win is that of level 13.
    /// </summary>
    public DesignerMgrTests()
    {
        // Ten in the morning on the server's wall.
        kept.Game.Time.Advance(TimeSpan.FromMilliseconds(TimeHelper.GetNextDayStartMs() + 10 * Hour - TimeHelper.GetServerTimeMs()));
        Arrive();
        UserAssetHub.LevelAsset.SetLevel(12);
        Look();
    }

    public void Dispose() => kept.Dispose();

    static DesignerMgr Contest => DesignerMgr.Instance;
    static int Gold => GoldMgr.Instance.Gold;

    static bool WarnsOfLeaving => ActivityUtils.GetDesignerProgress(out _, out _);

    void Arrive()
    {
        // As the lobby's screen does.
        EventManager.Instance.OnWordBackToLobby.AddListener(ActivityMgr.Instance.OnLevelResult);
        kept.SignInAtLobby();
        ActivityConfigMgr.Instance.CheckServerVersions();
        // Goes on only when the loader has a configuration, so no test begins without one.
        kept.Game.RunUntil(() => ActivityConfigHub.GetDesignerLoader().GetConfig() != null);
        kept.Game.Run(1);
    }

    void Restart(Action? whileClosed = null)
    {
        kept.Restart(whileClosed, kept.Game.Time.GetUtcNow().AddSeconds(1));
        Arrive();
        Look();
    }

    void Look()
    {
        var asked = Contest.Query();
        kept.Game.RunUntil(() => asked.IsCompleted);
    }

    void Join() => Assert.Equal(DesignerMgr.SignUpResult.Joined, kept.Await(Contest.SignUp()));

    /// <summary>On the way that all levels end.</summary>
    void Play(params bool[] wins)
    {
        // From level 12, Play(true, true) wins levels 13 and 14. A won level has to be left, while
        // a lost one ends with GiveUp.
        var module = ModuleCenter.GetWordGameModule()!;
        foreach (var win in wins)
        {
            module.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, UserAssetHub.LevelAsset.NextLevel()));
            var level = module.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
            if (win)
            {
                level.ForceWin();
                module.LeaveGame();
            }
            else level.GiveUp();
            kept.Game.Step();
        }
        // Offline the reports stay pending, so waiting for them is left out there.
        if (LoginMgr.Instance.IsOnline()) kept.Game.RunUntil(() => !Contest.HasPendingRewardFiles);
    }

    static void Wait(KeptGame kept, double hours) => kept.Game.Time.Advance(TimeSpan.FromHours(hours));

    [Fact]
    public void The_field_shrinks_alike_at_every_look_and_never_to_nobody()
    {
        var climb = new DesignerUserRecord { finishedTime = 1_790_000_000_000 };
        // While no passed levels are recorded, the first takes a quarter and each later one about
        // a fifth: 48 becomes 38, then 30.
        Assert.Equal([100, 75, 60, 48, 38, 30, 24, 19], Enumerable.Range(0, 8).Select(Left));
        // 10,000 / 19 is 526.3, and the expected share is that rounded up to a full ten.
        Assert.Equal(530, DesignerField.ShareOf(10_000, 19));
        // Nobody fails at a level like 20 but for the first seven.
        climb.passLevel.AddRange([20, 13, 15, 19]);
        var left = Enumerable.Range(0, 8).Select(Left).ToList();
        Assert.Equal(93, left[1]);
        // 92 are the 93 without the player himself. Level 13 keeps 72 to 82 percent of them, so
        // 66.24 to 76.44 are allowed here.
        Assert.InRange(left[2], 92 * 0.72, 92 * 0.82 + 1);
        // Level 15 is harsher and keeps only about half of the others.
        Assert.InRange(left[3], (left[2] - 1) * 0.45, (left[2] - 1) * 0.55 + 1);
        // The same record must give the same numbers again, or the field would change between two
        // looks.
        Assert.Equal(left, Enumerable.Range(0, 8).Select(Left));
        climb.passLevel.Clear();
        climb.passLevel.AddRange([9, 19, 29, 39, 49, 59, 69]);
        Assert.Equal(1, Left(7));

        int Left(int levels) => DesignerField.RemainingPlayers(climb, 100, levels);
    }

    [Fact]
    public void After_a_loss_one_waits_for_half_an_hour_and_meets_another_field()
    {
        Join();
        var before = Contest.Data.data!.record.Select(player => player.userId).ToList();
        Play(true, true, false);
        // The board can show it once.
        Assert.Equal(2, Contest.LostRecord!.currentNum);
        Assert.Null(Contest.OwnRecord);
        Contest.Close();
        Assert.Null(Contest.LostRecord);

        Look();
        Assert.True(Contest.IsCoolingDown);
        // 27 minutes, and the restart must not shorten the wait. The 3 minutes further down
        // complete the half hour.
        Wait(kept, 0.45);
        Restart();
        Assert.True(Contest.IsCoolingDown);
        Assert.False(Contest.ShouldPopUp);
        // Who has seen that he must wait hasn't seen that he may join.
        Contest.ClearRedDot();
        Wait(kept, 0.05);
        Assert.False(Contest.IsCoolingDown);
        Assert.True(Contest.ShouldPopUp && Contest.HasResult);

        Join();
        Assert.Equal((0, -1), (Contest.OwnRecord!.currentNum, Contest.Data.curAniPro));
        // The rivals' ids were noted before the loss, as the new record replaces the old one.
        Assert.NotEqual(before, Contest.Data.data!.record.Select(player => player.userId));
        // Who fails at once may try again at once.
        Play(false);
        Assert.False(Contest.IsCoolingDown);
    }

    /// <summary>
    /// A loss at 23:12 still holds the player at 23:27 but no longer at 23:33, though half an hour
    /// would last until 23:42. A loss at 23:36 brings no wait at all.
    /// </summary>
    [Theory]
    [InlineData(23.2, 23.45, 23.55)]
    [InlineData(23.6, null, 24.05)]
    public void Nobody_waits_in_the_last_half_hour_of_a_day_or_beyond_it(double lost, double? waits, double free)
    {
        var midnight = TimeHelper.GetDayStartMs(TimeHelper.GetServerTimeMs());
        Join();
        // One win is needed first, since a loss without any brings no wait.
        Play(true);
        ComeTo(lost);
        Play(false);
        if (waits is { } hour)
        {
            ComeTo(hour);
            Assert.True(Contest.IsCoolingDown);
        }
        else Assert.False(Contest.IsCoolingDown);
        ComeTo(free);
        Assert.False(Contest.IsCoolingDown);

        // Hours count from the midnight noted at the start, so 24.05 is three minutes into the
        // next day.
        void ComeTo(double hour) => kept.Game.Time.Advance(TimeSpan.FromMilliseconds(midnight + hour * Hour - TimeHelper.GetServerTimeMs()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clock_that_was_far_ahead_keeps_nobody_out_beyond_the_next_day(bool isWon)
    {
        // The seventh level is won or lost, and the prize claimed, thirty days ahead. Then the
        // clock goes back, and one day later the player must be able to join all the same.
        Wait(kept, 30 * 24);
        Join();
        Play([.. Enumerable.Repeat(true, 6), isWon]);
        Contest.ClaimReward();
        kept.Game.RunUntil(() => !Contest.HasPendingRewardFiles);
        Wait(kept, -30 * 24);
        Restart();
        Wait(kept, 24);
        Restart();
        Assert.True(Contest.ShouldPopUp);
        Join();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_player_did_on_another_computer_counts_from_the_next_sign_in_on(bool wonThere)
    {
        Join();
        Play(true, true);
        // There he has gone on to the end.
        kept.Await(ActivityApi.SyncDesignerReward(new() { period = 1, version = 9, collectNum = wonThere ? 7 : 0, isClosed = wonThere, isFail = !wonThere }));
        // A mere query leaves the running climb alone; only the sign-in below lets the lobby's
        // state replace it.
        Look();
        Assert.True(Contest.IsRunning);
        kept.SignInAtLobby();
        Look();
        Assert.Equal((false, wonThere), (Contest.IsRunning, Contest.OwnRecord?.received == 1));
    }

    [Fact]
    public void An_answer_for_the_one_who_played_before_changes_nothing()
    {
        const string Route = "api/WordDesignerService/UserDesigner";
        Join();
        Play([.. Enumerable.Repeat(true, 7)]);
        var met = kept.Lobby.Switches.Set(Route, new(Trouble.Late)).Met;
        var asked = Contest.Query();
        // The request must have reached the lobby before the player changes, and its answer must
        // be let go only afterwards. Otherwise the answer wouldn't belong to the earlier player.
        kept.Game.RunUntil(() => met.IsCompleted);
        KeptGame.SignIn("another");
        kept.Lobby.Switches.TakeBack(Route);
        kept.Game.RunUntil(() => asked.IsCompleted);
        Assert.Equal((null, 0), (Contest.Data.data, Contest.Data.version));
    }

    [Fact]
    public void Wins_count_from_the_win_on_and_reach_the_lobby_when_there_is_one()
    {
        Join();
        LoginMgr.Instance.isLogined = false;
        Play(true, true);
        // Killed on the screen of the third win.
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, 15));
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ForceWin();
        kept.Kill();
        // The third win was never left through LeaveGame, yet it is kept: it counts from ForceWin
        // on.
        Assert.Equal((3, true), (Contest.OwnRecord!.currentNum, Contest.HasPendingRewardFiles));
        Arrive();
        Look();
        Assert.False(Contest.HasPendingRewardFiles);

        // Another computer of the player finds them there.
        Contest.ClearData();
        // With the record cleared and the version at 0, the three wins can only come from the
        // lobby.
        Contest.Data.version = 0;
        Look();
        Assert.Equal((3, 3), (Contest.OwnRecord!.currentNum, Contest.Data.curAniPro));
        Assert.Equal([13, 14, 15], Contest.OwnRecord.passLevel);
    }

    [Fact]
    public void A_prize_waits_for_its_player_and_is_paid_once()
    {
        Join();
        Play([.. Enumerable.Repeat(true, 7)]);
        Assert.True(Contest.IsCompleted && Contest.HasResult);
        Assert.False(WarnsOfLeaving);
        // A loss after the seventh win must not spoil the finished climb, nor may the day that
        // passes next.
        Play(false);
        Wait(kept, 24);
        Restart();
        Assert.True(Contest.IsCompleted);
        var gold = Gold;
        var share = Contest.ClaimReward()!;
        // 800 is what a sole survivor gets; more survivors divide it.
        Assert.InRange(share.goldNum, 50, 800);
        Assert.Equal(DesignerField.ShareOf(800, share.players), share.goldNum);
        Assert.Equal(gold + share.goldNum, Gold);
        // The day of that climb is over.
        Assert.True(Contest.OwnRecord == null && Contest.ShouldPopUp);
        Assert.Equal(100, share.userRecords.Count);
        Assert.Null(Contest.ClaimReward());
        // By a power cut: the report of it is on the disk.
        kept.Kill(World.Current.Preferences.Forced);
        Assert.Null(Contest.ClaimReward());
        Assert.Equal(gold + share.goldNum, Gold);

        // That was yesterday's.
        Arrive();
        Look();
        Assert.Null(Contest.OwnRecord);
        Join();
    }

    [Fact]
    public void Whose_day_is_over_sees_that_once_and_may_join_at_once()
    {
        Join();
        Play(true);
        // One second before the end the climb still runs. The 0.01 hours below are 36 seconds and
        // carry it over the end.
        kept.Game.Time.Advance(TimeSpan.FromMilliseconds(Contest.FinishedTime - TimeHelper.GetServerTimeMs() - 1000));
        Assert.True(Contest.IsRunning && WarnsOfLeaving);
        Wait(kept, 0.01);
        Assert.True(Contest.IsExpired && Contest.HasResult);
        Assert.False(WarnsOfLeaving);
        // This win comes too late, so the count stays at 1.
        Play(true);
        Assert.Equal(1, Contest.OwnRecord!.currentNum);
        Contest.Close();
        kept.Game.RunUntil(() => !Contest.HasPendingRewardFiles);
        Restart();
        Assert.Null(Contest.OwnRecord);
        Join();
        Assert.Equal(0, Contest.OwnRecord!.currentNum);
    }

    [Fact]
    public void A_share_taken_today_ends_the_contest_until_tomorrow()
    {
        Join();
        Play([.. Enumerable.Repeat(true, 7)]);
        Contest.ClaimReward();
        kept.Game.RunUntil(() => !Contest.HasPendingRewardFiles);
        Assert.Equal(DesignerMgr.SignUpResult.Over, kept.Await(Contest.SignUp()));
        Look();
        // Claimed on the same day, the record stays and is marked as received, which keeps the
        // player from joining again. Claimed a day later, as in the test of the prize, it is gone
        // at once.
        Assert.Equal((1, false), (Contest.OwnRecord!.received, Contest.ShouldPopUp));
        LoginMgr.Instance.isLogined = false;
        // Without a network that answer comes first, even though the contest is over for today.
        Assert.Equal(DesignerMgr.SignUpResult.NoNetwork, kept.Await(Contest.SignUp()));
    }
}

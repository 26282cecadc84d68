/*
 * Plays the weekly race through the real screens: buttons are found by their paths and tapped, and
 * the outcome is read from the race's manager, the ranking and the gold. ReachHome has to come
 * first, and again after each restart, because the other helpers expect a home screen that takes
 * input. Wins come either straight from the manager, where only their number matters, or from a
 * level played to its end. Each week's end is a leap of the clock.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>The race for the most wins in a row on the real screens, from level to prize.</summary>
public sealed class SeasonPageTests : IDisposable
{
    const string Lobby = "Canvas/Layers/Normal/Bg/MainUI/Panel/", Cup = Lobby + "NavBar/btns/Rank", Page = Lobby + "Pages/Rank/Panel/", List = Page + "BindRoot/WinSteakRanking/";
    const string Won = "Canvas/Layers/Fixed/WordGameOverUI/", Reward = "Canvas/Layers/Popup/GetPropUI";

    readonly KeptGame kept = KeptGame.Played();

    public void Dispose() => kept.Dispose();

    static WinSteakActivityMgr Race => WinSteakActivityMgr.Instance;
    Headless Game => kept.Game;

    void ReachHome()
    {
        // The value is dropped; what matters is that the lobby is asked for before the first
        // frames run.
        _ = kept.Lobby;
        Game.RunUntil(() => GameMain.Inst != null);
        // The next levels fill no chest.
        if (UserAssetHub.LevelAsset.Level < 30) UserAssetHub.LevelAsset.SetLevel(30);
        GuideMgr.Instance.FinishAll();
        Game.RunUntil(() => MainUI.Instance is { blockOperate: false } && LoginMgr.Instance.LoginFinish);
        // Either will do: after a week's end there may be a prize waiting instead of a running
        // race.
        Game.RunUntil(() => Race.IsRunning() || Race.HasPendingSeasonReward());
    }

    /// <summary>Ninety-nine wins, so that the next one makes a hundred.</summary>
    void WinOften()
    {
        for (var wins = 0; wins < 99; wins++) Race.UploadLevelResult(isWin: true, keepWinCount: false);
        // The sync must succeed, so that the lobby knows of the 99 wins before the week ends.
        Assert.True(kept.Await(Race.SyncOfflineRecords()));
    }

    void WinLevel(Action? meanwhile = null)
    {
        new LevelPlayer(Game).Enter();
        // Runs inside the level, after it is entered and before its first group is played, so a
        // week can end in the middle of it.
        meanwhile?.Invoke();
        var level = ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        // Each round submits one complete group, until the level is no longer being played. The
        // old selection is cleared first, or its words would mix with the new group.
        while (ModuleCenter.GetWordGameModule()!.IsPlaying())
        {
            level.ClearSelection();
            foreach (var slot in level.MatchData.FirstCompleteGroup()!) level.ToggleSlot(slot.pos);
            level.Submit();
            Game.Run(0.2);
        }
        Press(Won + "Panel/Plain/Button", after: 5);
        Press(Won + "Panel2/Continue");
        // The way home is over only when the scene change and the animation of the return are,
        // too.
        Game.RunUntil(() => MainUI.Instance is { blockOperate: false } && !SceneChange.IsRunning && !HomeUI.Instance!._inGameBackAnim);
    }

    /// <param name="after">seconds in which it comes to rest</param>
    void Press(string button, double after = 1)
    {
        Game.RunUntil(() => Game.IsShown(button), longest: 20);
        Game.Run(after);
        Game.Tap(button);
    }

    bool IsRed => Game.World.Find(Cup + "/icon/redPoint")!.Active;

    void NextWeek()
    {
        Game.Run(3);
        // Two seconds past the start of the week, so that the new one has surely begun.
        kept.LeapTo(TimeHelper.GetNextWeekStartMs() + 2000);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_week_ends_during_a_level_or_while_the_game_is_closed_and_the_prize_comes_once(bool closed)
    {
        ReachHome();
        var season = Race.CurrentPeriodId();
        WinOften();
        if (closed)
        {
            // Here the level is won wholly in the new week, in the other case only its end is.
            // Both must come to the same result.
            NextWeek();
            kept.Restart();
            ReachHome();
            WinLevel();
        }
        else WinLevel(NextWeek);
        Game.RunUntil(() => IsRed, 90);
        // The old season stays current with 99 until its prize is taken, so the win just made
        // isn't its hundredth.
        Assert.Equal((season, 99), (Race.CurrentPeriodId(), Race.CurrentStreak()));

        var before = GoldMgr.Instance.Gold;
        Press(Cup);
        Press(Reward + "/BtnClose");
        Game.Run(3);
        Assert.Equal(before + 600, GoldMgr.Instance.Gold);
        // The win after the week's end is the first of the next race.
        Assert.Equal((season + 1, 1, false), (Race.CurrentPeriodId(), Race.CurrentStreak(), IsRed));
        // A second start must neither pay the 600 again nor light the red point.
        kept.Restart();
        ReachHome();
        Game.Run(5);
        Assert.Equal((before + 600, false), (GoldMgr.Instance.Gold, IsRed));
        Assert.True(!Game.Errors.Any(), string.Join("\n", Game.Errors));
    }

    [Fact]
    public void Who_looks_at_the_list_as_the_week_ends_sees_how_it_ended_and_the_way_back_brings_the_prize()
    {
        ReachHome();
        var season = Race.CurrentPeriodId();
        WinOften();
        Press(Cup);
        Press(Page + "TabBG/Scroll View/Content/WinSteakRank");
        // Waits until the 99 wins have put the player first, so that the week ends with the list
        // on the screen.
        Game.RunUntil(() => RankingV2Mgr.Instance.WinSteakSeasonRank.selfIndex == 1, 20);
        NextWeek();
        // The others have played on since Monday.
        Game.RunUntil(() => Race.HasPendingSeasonReward() && RankingV2Mgr.Instance.WinSteakSeasonRank.GetRow(2)?.winSteakNum > 40, 20);
        Game.Run(1);
        // Though the new week has begun, the list still shows the old season with the player on
        // top.
        Assert.Equal((season, 1), (Race.CurrentPeriodId(), RankingV2Mgr.Instance.WinSteakSeasonRank.selfIndex));
        var before = GoldMgr.Instance.Gold;
        Press(List + "Top/BtnClose");
        Press(Reward + "/BtnClose");
        Game.Run(3);
        // No level was won after the week's end, so the new race begins at 0 and not at 1.
        Assert.Equal((before + 600, season + 1, 0), (GoldMgr.Instance.Gold, Race.CurrentPeriodId(), Race.CurrentStreak()));
        Assert.True(!Game.Errors.Any(), string.Join("\n", Game.Errors));
    }

    [Fact]
    public void A_run_without_the_lobby_stands_in_the_list_later_though_it_broke_before()
    {
        ReachHome();
        kept.EndLobby();
        // Seven wins, a loss and two wins: the longest run is 7, the current one 2. The lobby is
        // down, so they have to wait on the device.
        foreach (var isWin in "WWWWWWWLWW".Select(result => result == 'W')) Race.UploadLevelResult(isWin, keepWinCount: false);
        Game.Run(1);
        kept.RestartLobby();
        ReachHome();
        Press(Cup);
        Press(Page + "TabBG/Scroll View/Content/WinSteakRank");
        Game.RunUntil(() => RankingV2Mgr.Instance.WinSteakSeasonRank.selfIndex > 0, 20);
        var run = kept.Await(RankNetApi.QueryCurrentWinSteak(new() { activityId = Race.CurrentPeriodId() })).result!;
        // The first two numbers come from the lobby itself. The list must show the best run, not
        // the one that goes on.
        Assert.Equal((2, 7, 7), (run.currentWinSteakNum, run.maxWinSteakNum, RankingV2Mgr.Instance.WinSteakSeasonRank.BuildSelfRow().winSteakNum));
    }

    [Fact]
    public void The_marker_stands_on_the_step_that_the_weeks_wins_have_reached()
    {
        const string Window = "Canvas/Layers/Popup/WinStreakmultiplierUI/Panel/";
        ReachHome();
        var seen = new List<string>();
        // The look comes before the win of the same round, so at wins = 4 exactly four levels are
        // won.
        for (var wins = 0; wins <= 30; wins++)
        {
            if (wins is 0 or 4 or 5 or 30)
            {
                UIManager.Instance.ShowUIForms(UIDataDefine.WinStreakmultiplierUI);
                Game.Run(2);
                var marker = Game.World.Find(Window + "winstreak/slider")!;
                // The step is the one that stands at the same X as the marker, within 0.01; 0
                // means that it stands on none.
                var step = Enumerable.Range(1, 5).FirstOrDefault(number => Math.Abs(Game.World.Find($"{Window}winstreak/streaking{number}")!.Box.WorldPosition.X - marker.Box.WorldPosition.X) < 0.01f);
                seen.Add($"{Read("diadema/Text")}: {(marker.ActiveSelf ? $"{step} {Read("winstreak/slider/Text")}" : "none")}, {Read("Next")}");
                Press(Window + "playBtn");
                Game.Run(0.5);
            }
            UserAssetHub.LevelAsset.FinishLevel(isWin: true);
        }
        // Four wins have passed the step at 3 but not the one at 5, so the marker stands on the
        // first, with x1.2. At 30 the last step is reached and no next one is named.
        Assert.Equal(["0: none, 3 wins in a row: gold x1.2", "4: 1 x1.2, 5 wins in a row: gold x1.4", "5: 2 x1.4, 10 wins in a row: gold x1.6", "30: 5 x2, "], seen);

        string Read(string text) => Game.Read(Window + text);
    }
}

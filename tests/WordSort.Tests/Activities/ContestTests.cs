/*
 * Plays the design contest through taps on the headless game, with a lobby that a test can slow
 * down or end. The constructor brings a player of level 24 to the home page and waits for the
 * invitation, so that is where a test begins. Join goes from there to the board, and Play goes
 * from the board through one level and back to it. Because of this, Play needs an open board and
 * Join an open invitation.
 */
using Engine;
using Lobby;

namespace WordSort.Tests;

/// <summary>The design contest as a player meets it, on the real screens and at the real lobby.</summary>
public sealed class ContestTests : IDisposable
{
    /// <summary>
    /// Scene paths for the taps and reads below; renaming an object on these screens breaks them.
    /// </summary>
    const string Popups = "Canvas/Layers/Popup/", Board = "Canvas/Layers/Fixed/DesignerUI/";

    readonly KeptGame kept = KeptGame.Played();
    readonly LevelPlayer player;

    public ContestTests()
    {
        kept.HasContest = true;
        // The property is read only for its effect; the value is not needed here.
        _ = kept.Lobby;
        // Ten in the morning on the server's wall.
        Game.Time.Advance(TimeSpan.FromMilliseconds(TimeHelper.GetNextDayStartMs() + 10 * 3_600_000 - TimeHelper.GetServerTimeMs()));
        Game.RunUntil(() => GameMain.Inst != null);
        UserAssetHub.LevelAsset.SetLevel(24);
        player = new(Game);
        player.ReachHome();
        GuideMgr.Instance.FinishAll();
        Game.RunUntil(() => IsOpen(UIDataDefine.DesignerEnableUI));
        Game.Run(1);
    }

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// Looked up at each use, because a restart puts another game into kept.
    /// </summary>
    Headless Game => kept.Game;
    static DesignerMgr Contest => DesignerMgr.Instance;
    static int Gold => GoldMgr.Instance.Gold;
    /// <summary>
    /// What the counter displays, which lags behind Gold while coins are still on their way. It
    /// must be plain digits for the parse.
    /// </summary>
    static int GoldShown => int.Parse(HomeUI.Instance!.homeTop.goldNum.Content);

    static bool IsOpen(UIData window) => UIManager.Instance.ExistUI(window);

    /// <summary>
    /// Starts at the invitation and ends on the open board. The second window comes only after the
    /// lobby has answered, so it is waited for and not timed.
    /// </summary>
    void Join()
    {
        Game.Tap(Popups + "DesignerEnableUI/Panel/Play");
        Game.RunUntil(() => IsOpen(UIDataDefine.DesignerEnterUI));
        Game.Run(0.5);
        Game.Tap(Popups + "DesignerEnterUI/BtnClose");
        Game.Run(2);
    }

    /// <summary>From the board into the next level, and out of it.</summary>
    void Play(bool win)
    {
        // Works only while the board is open; the check below makes sure that it has closed for
        // the level.
        Game.Tap(Board + "Panel/Play");
        Game.Run(1.2);
        Assert.False(IsOpen(UIDataDefine.DesignerUI));
        var level = ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        if (win)
        {
            // A forced win stays in the level until LeaveGame is called, whereas GiveUp in the
            // other branch needs no such call.
            level.ForceWin();
            ModuleCenter.GetWordGameModule()!.LeaveGame();
        }
        else level.GiveUp();
        // On the way to the board no banner comes, not even for a moment.
        Game.RunUntil(() => IsOpen(UIDataDefine.DesignerUI));
        // Ten single frames are looked at, since a longer run would step over a banner that
        // flashes up. If there is no banner object, the result is null, which passes too.
        for (var frame = 0; frame < 10; frame++)
        {
            Assert.NotEqual(true, Game.World.Find("TestBanner")?.Active);
            Game.Step();
        }
        // Gives the board time to finish its show, so that the numbers read next are final.
        Game.Run(4.5);
    }

    [Fact]
    public void A_new_days_invitation_stays_when_the_day_changed_on_another_page()
    {
        // Turns down the first day's invitation, so the one awaited below can only be the next
        // day's.
        Game.Tap(Popups + "DesignerEnableUI/Panel/PopBg/Close");
        Game.Run(1);
        // Otherwise the help of the daily page would open on the first visit and lie over it.
        DailyChallengeMgr.Instance.MarkHelpShown();
        MainNavBar.Instance!.NavTo(MainNav.DailyChallenge);
        Game.Run(1);
        Game.Time.Advance(TimeSpan.FromDays(1));
        Game.Run(2);
        MainNavBar.Instance!.NavTo(MainNav.Home);
        Game.RunUntil(() => IsOpen(UIDataDefine.DesignerEnableUI), longest: 20);
        // It is not enough that the window opens: it must still be there three seconds later.
        Game.Run(3);
        Assert.True(IsOpen(UIDataDefine.DesignerEnableUI));
    }

    [Fact]
    public void Seven_wins_lead_up_the_stairs_to_a_share_that_pours_into_the_counter()
    {
        Join();
        Assert.Equal(("0/7", "100/100"), (Game.Read(Board + "Panel/Info/Won/Number"), Game.Read(Board + "Panel/Info/Players/Number")));
        // Six wins only. The seventh is played apart because it ends the climb with a reward.
        for (var level = 1; level < 7; level++)
        {
            Play(win: true);
            Assert.Equal($"{level}/7", Game.Read(Board + "Panel/Info/Won/Number"));
            Assert.Equal($"{Contest.RemainingPlayers(level, Contest.OwnRecord!)}/100", Game.Read(Board + "Panel/Info/Players/Number"));
        }
        // Taken just before the last win, so that the difference holds only that level's gold and
        // the share.
        var before = Gold;
        Play(win: true);
        Game.RunUntil(() => IsOpen(UIDataDefine.GetDesignerRewardUI), longest: 10);
        Game.Run(3);
        // The reward's text has one sign before the number, which [1..] cuts off.
        var (level7, share) = (ModuleCenter.GetWordGameModule()!.GetLevelCompleteData()!.gold, int.Parse(Game.Read(Popups + "GetDesignerRewardUI/Panel/Gold/Number")[1..]));
        Assert.Equal(before + level7 + share, Gold);
        // Both are seen to arrive, the share first.
        Assert.Equal(before, GoldShown);
        // The gold was booked before this tap; collecting only lets the counter catch up, first by
        // the share and then, when the way back has ended, by the level's gold.
        Game.Tap(Popups + "GetDesignerRewardUI/Panel/Collect");
        Game.RunUntil(() => !IsOpen(UIDataDefine.GetDesignerRewardUI), longest: 10);
        Assert.Equal(before + share, GoldShown);
        Game.RunUntil(() => !HomeUI.Instance!._inGameBackAnim, longest: 10);
        Assert.Equal(Gold, GoldShown);
        Assert.True(Contest.OwnRecord!.received != 0);

        // With its day the climb is forgotten, also by who looks at it.
        Game.Run(1);
        // The board is opened on purpose, so that the end of the day finds someone looking at it
        // and has to close it.
        DesignerUI.Open();
        Game.Run(1);
        kept.LeapTo(Contest.FinishedTime + 1);
        Game.Run(6);
        Assert.False(IsOpen(UIDataDefine.DesignerUI));
    }

    [Fact]
    public void Who_loses_drops_out_once_and_can_leave_at_any_moment()
    {
        Join();
        Play(win: true);
        Play(win: false);
        Assert.True(Game.World.Find(Board + "Panel/Fail")!.Active);
        Assert.True(Contest.IsCoolingDown);
        // The back key must leave the board as a tap on its button does, and the return to the
        // home page must still come to its end.
        Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        Game.RunUntil(() => !HomeUI.Instance!._inGameBackAnim, longest: 10);
        Assert.False(IsOpen(UIDataDefine.DesignerUI));
        Game.Run(0.5);
        // The board has already shown this loss, so the home button now leads to the invitation,
        // with its cooling panel, and not to the board.
        Game.Tap(LevelPlayer.Home + "/Left/Designer");
        Game.Run(0.5);
        Assert.True(Game.World.Find(Popups + "DesignerEnableUI/Panel/Cooling")!.Active);
    }

    [Fact]
    public void Daily_levels_count_and_their_exit_warns_too()
    {
        DailyChallengeMgr.Instance.MarkHelpShown();
        Join();
        Game.Tap(Board + "Panel/Top/Back");
        Game.Run(0.5);
        // The contest is joined, but the level is a daily one and not started from the board.
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, new(2026, 3, 2)));
        Game.Run(1.5);
        // The window is opened directly; the level itself is not lost yet.
        UIManager.Instance.ShowUIForms(UIDataDefine.WordFailUI, 2);
        Game.Run(0.5);
        var exit = Game.World.Find(Popups + "WordFailUI")!.GetInChildren<LevelCloseTip>()[0];
        // The first try to leave is held back, so that the warning can be shown.
        Assert.False(exit.CheckTipEnd());
        exit.ShowWinStage();
        // Nothing is won yet and the text reads "1/7": it counts the level being played, while the
        // board would show 0/7.
        Assert.Equal((false, true, "1/7"), (exit.winHundredObj.ActiveSelf, exit.designerObj.ActiveSelf, exit.designerText.Content));

        // No board opens on that way back: the button leads there.
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.GiveUp();
        Game.Run(2);
        Assert.False(IsOpen(UIDataDefine.DesignerUI));
        MainNavBar.Instance!.NavTo(MainNav.Home);
        Game.Run(1);
        // The loss has not been seen on the board so far, so the button leads to its fail panel
        // and not to the cooling one.
        Game.Tap(LevelPlayer.Home + "/Left/Designer");
        Game.Run(3);
        Assert.True(Game.World.Find(Board + "Panel/Fail")!.Active);
    }

    [Fact]
    public void The_day_ends_while_the_board_is_open()
    {
        Join();
        Play(win: true);
        // Time moves just past the end of the contest while the board is open. The player sees the
        // fail panel first, and the record goes once the board is closed.
        kept.LeapTo(Contest.FinishedTime + 1);
        Game.Run(3);
        Assert.True(Game.World.Find(Board + "Panel/Fail")!.Active);
        Game.Tap(Board + "BtnCloseFull");
        Game.RunUntil(() => Contest.OwnRecord == null);
        Game.Run(1);
        Assert.False(IsOpen(UIDataDefine.DesignerUI));
        // The day running out is not a loss in a level, so nothing holds the player back from the
        // next contest.
        Assert.False(Contest.IsCoolingDown);
    }

    [Fact]
    public void A_climb_goes_on_in_a_game_that_starts_without_the_lobby()
    {
        Join();
        Play(win: true);
        // The lobby is ended as part of the restart, so what follows can rely only on what the
        // game has kept.
        kept.Restart(kept.EndLobby);
        // A new helper is needed because the field still holds the one made for the game before
        // the restart.
        new LevelPlayer(Game).ReachHome();
        Game.Tap(LevelPlayer.Home + "/Left/Designer");
        Game.Run(2);
        Play(win: true);
        // One win from before the restart and one without a lobby: both must count.
        Assert.Equal("2/7", Game.Read(Board + "Panel/Info/Won/Number"));
    }

    [Fact]
    public void Nobody_is_invited_where_he_cannot_join()
    {
        kept.Restart(kept.EndLobby, Game.Time.GetUtcNow().AddDays(1));
        new LevelPlayer(Game).ReachHome();
        Game.Run(3);
        // Shows that an invitation is due. Without this check the next one would also pass on a
        // day with no invitation at all.
        Assert.True(Contest.ShouldPopUp);
        Assert.False(IsOpen(UIDataDefine.DesignerEnableUI));
    }

    [Fact]
    public void Joining_that_ends_after_the_invitation_was_closed_opens_nothing()
    {
        const string Start = "api/WordDesignerService/DesignerStart";
        // The lobby holds its answer back, and Met completes when the request has reached it. Only
        // then is the request surely under way.
        var met = kept.Lobby.Switches.Set(Start, new(Trouble.Late)).Met;
        Game.Tap(Popups + "DesignerEnableUI/Panel/Play");
        Game.RunUntil(() => met.IsCompleted);
        Game.Run(0.6);
        Assert.True(Game.World.Find(Popups + "DesignerEnableUI/Panel/Play/Waiting")!.Active);
        Game.Tap(Popups + "DesignerEnableUI/Panel/PopBg/Close");
        // Lets the answer go, now that the window which asked is closed.
        kept.Lobby.Switches.TakeBack(Start);
        // Joining still succeeds and is recorded; only the window and a toast must stay away.
        Game.RunUntil(() => Contest.OwnRecord != null);
        Game.Run(1);
        Assert.False(IsOpen(UIDataDefine.DesignerEnterUI));
        Assert.Null(player.Toast);
    }
}

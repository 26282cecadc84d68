/*
 * Plays whole levels through the engine and checks what the windows show, pay and take when a
 * level is won, left or continued. Enter starts a level, Submit, Miss and Win play it through the
 * game object, and Open and Tap work the windows by their paths. Time passes only when a test runs
 * the game, so each step waits for its window. The list left collects the results that are sent on
 * the way back to the lobby, which shows that a level has ended and how often. Progress and purse
 * live in shared assets that the tests set up and read.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>The windows around a level, through taps.</summary>
public sealed class EndingTests : IDisposable
{
    const string Popups = "Canvas/Layers/Popup/", Settings = Popups + "CSettingUI/Panel/", Quit = Popups + "WordFailUI/Panel/", GoOn = Popups + "WordMistakeUI/Panel/",
        Won = "Canvas/Layers/Fixed/WordGameOverUI/";

    readonly Headless game = new();
    /// <summary>
    /// One entry for each time the level is given back. Two entries after a double tap would mean
    /// that it ended twice.
    /// </summary>
    readonly List<LevelCompleteData> left = [];

    public EndingTests()
    {
        // It has the button that wins.
        GameDefine.Build = new BuildSettings(Development: true);
        GameDefine.Init();
        ModuleCenter.Instance.Initialize();
        ModuleCenter.Instance.ReloadCache();
        game.World.Scenes.Load("Lobby");
        // It makes itself at its first use, and the level opens no window without it.
        _ = UIManager.Instance;
        SceneObject.Create(nameof(Launcher)).Add<Launcher>();
        EventManager.Instance.OnWordBackToLobby.AddListener(left.Add);
    }

    public void Dispose()
    {
        // The errors are copied before the game goes, and checked last so that the game is
        // disposed of even when there are some.
        var errors = game.Errors.ToList();
        game.Dispose();
        Assert.Empty(errors);
    }

    static WordGameModule Module => ModuleCenter.GetWordGameModule()!;
    /// <summary>
    /// Looked up at each use, so after another EnterGame it is the new level.
    /// </summary>
    static WordMatchGame Level => Module.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
    static UserPropAsset Props => UserAssetHub.PropAsset;
    static int Gold => Props.GetPropCount(PropId.GOLD);
    static int Lives => Props.GetPropCount(PropId.LIFE);

    void Enter(int level, int winsBefore = 0)
    {
        // The wins build the streak that raises the gold. SetLevel comes after them, so the level
        // reached is the one before this, whatever the wins have made of it.
        for (var i = 0; i < winsBefore; i++) UserAssetHub.LevelAsset.FinishLevel(isWin: true);
        UserAssetHub.LevelAsset.SetLevel(level - 1);
        // Done before the level starts, so that no guide gets between a test and its taps.
        GuideMgr.Instance.FinishAll();
        Module.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, level));
        game.Run(2);
    }

    void Open(UIData window, SValue arg = default)
    {
        UIManager.Instance.ShowUIForms(window, arg);
        game.Run(0.5);
    }

    void Tap(string path, int times = 1)
    {
        // The later taps come however the first one changed the screen.
        var at = game.PointAt(path);
        // No time runs between the taps, so the later ones arrive before any animation or closing
        // window could hold them off.
        for (; times > 0; times--)
        {
            game.Press(at);
            game.Release(at);
        }
        game.Run(0.5);
    }

    static void Submit(Func<IEnumerable<IGrouping<int, SlotView>>, IEnumerable<SlotView>> choose)
    {
        // Tiles that are still selected would count towards the four.
        Level.ClearSelection();
        // The tiles on the board are grouped by kind, and choose picks from these groups.
        foreach (var tile in choose(Level.MatchData.MakeSlotViews(Level.MatchData.boardSlots).GroupBy(tile => tile.kind))) Level.ToggleSlot(tile.pos);
        Level.Submit();
    }

    /// <summary>
    /// Two tiles each from two groups can never be a solution, so each submission costs a mistake
    /// until none is left. It needs two groups with two tiles on the board.
    /// </summary>
    static void Miss()
    {
        while (Level.MatchData.tolerantCount > 0) Submit(groups => groups.Take(2).SelectMany(group => group.Take(2)));
    }

    void Win(double until = 5)
    {
        while (Module.IsPlaying())
        {
            // Only a group that lies whole on the board can be solved. The short run after it lets
            // the next words come in.
            Submit(groups => groups.First(group => group.Count() == 4));
            game.Run(0.2);
        }
        game.RunUntil(() => game.IsShown(Won + "Panel"), 10);
        // By default the animations of the panel get time to finish; with 0 a test can step in
        // while they have just begun.
        game.Run(until);
    }

    // --- Won

    [Theory]
    [InlineData(5, 0, false, 15)]
    [InlineData(25, 0, false, 15)]
    [InlineData(25, 2, false, 18)]
    [InlineData(25, 4, false, 21)]
    [InlineData(25, 4, true, 42)]
    [InlineData(20, 0, true, 60)]
    // Before adverts begin there is nothing to gain by them.
    [InlineData(5, 0, true, 15)]
    public void The_gold_of_a_win_is_paid_once_as_it_is_shown(int level, int winsBefore, bool withoutAdverts, int expected)
    {
        // Who has bought adverts off is rewarded as if one had been watched.
        if (withoutAdverts) Props.AddProp(PropId.REMOVEADPERMANENT, 1);
        // A win after 2 others pays 18 instead of 15, one after 4 others 21, and without adverts
        // that is doubled to 42.
        Enter(level, winsBefore);
        Win();
        const string button = Won + "Panel/Plain/Button";
        var before = Gold;
        // The advert button is offered from level 8 on, and not to those who have bought adverts
        // off.
        Assert.Equal(($"{expected}", level >= 8 && !withoutAdverts), (game.Read(button + "/Number"), game.IsShown(Won + "Panel/Advert/Button")));
        // What a kill leaves to the next start.
        Assert.Equal(expected, WordPlayerDataMgr.Instance.GetPlayerData().winGold);
        // Gold comes with the first tap, and the two after it must not add to it.
        Tap(button, times: 3);
        Assert.Equal(before + expected, Gold);
        game.Run(2);
        Tap(Won + "Panel2/Continue", times: 2);
        Assert.Equal(before + expected, Gold);
        // There is exactly one result, and it carries the gold that was shown.
        Assert.True(left is [{ isWin: true } result] && result.gold == expected && result.level == level);
        Assert.False(game.IsShown(Won + "Panel2"));
    }

    [Fact]
    public void Nothing_waits_for_an_advert_that_does_not_come()
    {
        Enter(25);
        Win();
        var gold = Gold;
        // No advert is there to be played, so the taps pay nothing, and the plain button must
        // still work afterwards.
        Tap(Won + "Panel/Advert/Button", times: 2);
        Assert.Equal(gold, Gold);
        Tap(Won + "Panel/Plain/Button");
        Assert.Equal(gold + 15, Gold);
    }

    [Fact]
    public void The_gold_and_the_way_on_come_also_without_animations()
    {
        Enter(25, winsBefore: 4);
        Win(until: 0);
        // Find wants the path without the slash at its end. With the animators off, nothing that
        // waits for an animation to end could go on by itself.
        foreach (var animator in game.World.Find(Won[..^1])!.GetInChildren<Animator>()) animator.Enabled = false;
        game.Run(5);
        var gold = Gold;
        Assert.Equal("21", game.Read(Won + "Panel/Plain/Button/Number"));
        Tap(Won + "Panel/Plain/Button");
        Assert.Equal(gold + 21, Gold);
        game.Run(5);
        // Level 24 has filled a chest, so 25 is the first of the next five.
        Assert.Equal("1/5", game.Read(Won + "Panel2/Count"));
        Tap(Won + "Panel2/Continue");
        Assert.Single(left);
    }

    [Fact]
    public void A_full_chest_shows_what_the_win_has_brought_and_then_leads_on()
    {
        // The first chest is full after level 4 and brings 100 on top of the 15 for the win.
        Enter(4);
        var gold = Gold;
        Win();
        Tap(Won + "Panel/Plain/Button");
        game.Run(4);
        Assert.Equal("100", game.Read(Popups + "GetPropUI/Panel/Items/RewardPlate(Clone)/Count"));
        Assert.Equal(gold + 15 + 100, Gold);
        // Another window that opens and closes in front must not be taken for the end of the
        // reward window, so the level is not left yet.
        Open(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("", "")));
        UIManager.Instance.CloseUIForms(UIDataDefine.NoticeUI);
        game.Run(0.5);
        Assert.Empty(left);
        Tap(Popups + "GetPropUI/BtnClose", times: 2);
        Assert.Equal(gold + 15 + 100, Gold);
        Assert.Single(left);
    }

    [Fact]
    public void A_daily_level_is_called_by_its_date_and_ends_with_its_gold()
    {
        Enter(25, winsBefore: 5);
        Module.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, new DateTime(2026, 3, 2)));
        // Starting the daily level ends the one before it, and a result from that must not be
        // counted here.
        left.Clear();
        game.Run(2);
        Win();
        var gold = Gold;
        Assert.Equal("Mar 2 complete", game.Read(Won + "Panel/Stage/List/Title"));
        // A daily level has no second panel to go through: the first button pays 20 and ends it.
        Tap(Won + "Panel/Plain/Button", times: 2);
        Assert.Equal(gold + 20, Gold);
        Assert.Single(left);
    }

    [Fact]
    public void The_last_level_ends_with_its_number_and_those_after_it_are_a_bonus()
    {
        var last = GameDefine.InsideLevelCount;
        foreach (var (level, title) in new[] { (last, $"Level {last} complete"), (last - 1, "Bonus level complete") })
        {
            Module.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, level));
            // Max keeps the second round from setting the progress back. Before the last level it
            // is last - 1, and once that level is won, playing last - 1 again counts as a bonus.
            UserAssetHub.LevelAsset.SetLevel(Math.Max(UserAssetHub.LevelAsset.Level, last - 1));
            game.Run(2);
            Win();
            Assert.Equal(title, game.Read(Won + "Panel/Stage/List/Title"));
            Tap(Won + "Panel/Plain/Button");
        }
        Assert.Equal([last, last - 1], left.Select(result => result.level));
    }

    [Fact]
    public void A_level_that_is_won_by_the_test_button_lists_all_groups()
    {
        Enter(25);
        WordGameDefine.TestWin = true;
        // With true the settings open as they do inside a level.
        Open(UIDataDefine.CSettingUI, true);
        Tap(Settings + "BtnWin");
        game.Run(3);
        // No group was submitted, so the seven rows cannot come from what the player has solved.
        Assert.Equal(7, game.World.Find(Won + "Panel/Stage/List/View/Rows")!.Children.Count);
    }

    // --- Left

    [Fact]
    public void Leaving_a_level_costs_a_life_once_the_player_knows_what_breaks()
    {
        // Five wins are a streak that leaving would break, so the window has something to warn of.
        Enter(25, winsBefore: 5);
        var lives = Lives;
        Open(UIDataDefine.CSettingUI, true);
        Tap(Settings + "Below/Buttons/BtnQuit");
        Tap(Quit + "KeepPlaying");
        Assert.True(Module.IsPlaying() && !game.IsShown(Quit + "KeepPlaying"));

        // The window is opened anew, and the warning comes only with the press on Leave.
        Open(UIDataDefine.WordFailUI, 2);
        Assert.False(game.IsShown(Quit + "LevelCloseTip"));
        // Who clicks twice has not read it.
        Tap(Quit + "Leave", times: 2);
        // The factor belongs to the streak: 15 * 1.4 is the 21 that a win pays after four others.
        Assert.Equal("x1.4", game.Read(Quit + "LevelCloseTip/Layout/HundredWin/num"));
        Assert.False(game.IsShown(Quit + "LevelCloseTip/Layout/Designer"));
        Assert.Equal(lives, Lives);
        // Now that the warning has been up for a while the press counts, and two of them cost one
        // life.
        Tap(Quit + "Leave", times: 2);
        Assert.True(left is [{ isWin: false }] && Lives == lives - 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void With_nothing_to_break_the_first_press_leaves(bool daily)
    {
        // A normal level without wins has no streak to lose. A daily one leaves at once even after
        // five wins.
        Enter(25, winsBefore: daily ? 5 : 0);
        if (daily) Module.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, TimeHelper.GetServerDateTime().Date));
        left.Clear();
        var lives = Lives;
        Open(UIDataDefine.WordFailUI, 2);
        Tap(Quit + "Leave", times: 2);
        Assert.True(left is [{ isWin: false }] && Lives == lives - 1);
    }

    // --- Gone on

    [Fact]
    public void Gold_or_an_advert_buy_more_mistakes_and_each_is_paid_once()
    {
        Enter(25);
        Miss();
        game.Run(2);
        // Exactly 150 gold is enough for one purchase at 100, which leaves 50 and brings 3
        // mistakes.
        Props.SpendProp(PropId.GOLD, Gold);
        Props.AddProp(PropId.GOLD, 150);
        // Without an advert to play, the button stays and no mistake is given.
        Tap(GoOn + "AdBtn");
        Assert.True(game.IsShown(GoOn + "AdBtn") && Level.MatchData.tolerantCount == 0);
        Tap(GoOn + "GoldBtn", times: 3);
        Assert.Equal((50, 3), (Gold, Level.MatchData.tolerantCount));
        Assert.False(game.IsShown(GoOn + "GoldBtn"));

        Miss();
        game.Run(2);
        // 50 gold is too little, so neither gold nor mistakes change.
        Tap(GoOn + "GoldBtn");
        Assert.Equal((50, 0), (Gold, Level.MatchData.tolerantCount));
        // The shop has opened, and leads back.
        Tap("Canvas/Layers/Fixed/MallUI/Top/BtnClose");

        // From here the advert button works without an advert and brings 2 mistakes each time,
        // until the limit is reached.
        Props.AddProp(PropId.REMOVEADPERMANENT, 1);
        for (var advert = 1; advert <= WordGameDefine.MatchAdReviveMaxCount; advert++)
        {
            Tap(GoOn + "AdBtn", times: 2);
            Assert.Equal((advert, 2), (Level.MatchData.curAdReviveCount, Level.MatchData.tolerantCount));
            Miss();
            game.Run(2);
        }
        Assert.Equal("0 / 3", game.Read(GoOn + "AdBtnGray/Price"));
        var lives = Lives;
        // Closing the window gives the level up, at the price of a life.
        Tap(Popups + "WordMistakeUI/Panel/PopBg/Close");
        Assert.True(left is [{ isWin: false }] && Lives == lives - 1);
    }

    // --- Looked at

    [Fact]
    public void The_overview_lists_solved_groups_in_their_colours_and_open_ones_with_their_number()
    {
        // This level has 8 groups, and 7 of them get solved.
        Enter(14);
        List<int> colors = [];
        for (var i = 0; i < 7; i++)
        {
            Submit(groups =>
            {
                var group = groups.First(group => group.Count() == 4);
                // The color is noted before the submission, while the tiles are still on the
                // board.
                colors.Add(group.First().colorIndex);
                return group;
            });
        }
        Assert.Equal(7, colors.Distinct().Count());
        Open(UIDataDefine.WordTragetUI);
        // Opening the window again, or having another one close in front of it, must not add rows
        // a second time.
        Open(UIDataDefine.WordTragetUI);
        Open(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("", "")));
        UIManager.Instance.CloseUIForms(UIDataDefine.NoticeUI);
        // Rows that were destroyed may still be among the children, so only living ones count.
        var rows = game.World.Find(Popups + "WordTargetUI/Panel/Rows")!.Children.Where(row => row.Alive()).ToList();
        // Solved groups stand in the order in which they were solved, and the last part of the
        // sprite's name carries the color.
        Assert.Equal(colors.Select(color => $"category-row-{color}"), rows.Take(7).Select(row => row.Find<Image>("Solved")!.Sprite!.Name.Split('/')[^1]));
        Assert.Equal(8, rows.Count);
        // The open group comes last and shows only its number.
        Assert.Equal("8/8", rows[7].Find<Text>("Open/Number")!.Content);
        Assert.Equal("7/8", game.Read(Popups + "WordTargetUI/Panel/Found/Count"));
    }

    [Fact]
    public void The_back_key_opens_the_settings_and_closes_what_is_in_front()
    {
        Enter(25);
        Back();
        Assert.True(game.IsShown(Settings + "Below/Buttons/BtnQuit"));
        Tap(Settings + "BasicSetting/BtnLanguage");
        // Back closes the language window alone; the settings behind it need a press of their own.
        Back();
        Assert.True(game.IsShown(Settings + "Below/Buttons/BtnQuit") && !game.IsShown(Popups + "ChangeLanguageUI"));
        Back();
        Assert.False(game.IsShown(Settings + "Below/Buttons/BtnQuit"));

        // One press must not give the level up.
        Miss();
        game.Run(1.5);
        Back();
        Assert.True(game.IsShown(GoOn + "GoldBtn") && Module.IsPlaying());
        Tap(GoOn + "GoldBtn");

        Win();
        // On the panel of a win the key does nothing: the gold still waits, and no settings open
        // over it.
        Back();
        Assert.True(game.IsShown(Won + "Panel/Plain/Button") && !game.IsShown(Settings + "Below/Buttons/BtnQuit"));

        void Back()
        {
            game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
            game.Run(0.5);
        }
    }

    [Fact]
    public void The_settings_switch_sounds_and_the_language_of_what_is_open()
    {
        Enter(25);
        Open(UIDataDefine.CSettingUI, true);
        Assert.False(game.IsShown(Settings + "BasicSetting/BtnVibration"), "There is nothing that could vibrate");
        Tap(Settings + "BasicSetting/BtnMusic");
        // Music and sounds are muted separately.
        Assert.True(SoundManager.Instance.m_BgMusicMute && !SoundManager.Instance.m_SoundMute);
        Tap(Settings + "BasicSetting/BtnLanguage");
        Tap(Popups + "ChangeLanguageUI/Panel/Buttons/Spanish");
        game.Run(0.5);
        // The open settings and the title of the level behind them change their language at once,
        // without being opened again.
        Assert.Equal(("Ajustes", "Español"), (game.Read(Settings + "PopBg/TitleBg/Title"), game.Read(Settings + "BasicSetting/BtnLanguage/Choice/Text")));
        Assert.Equal("Nivel 25", game.Read(LevelPlayer.PathOf("TopBar/Title/Text")));
        Assert.True(game.IsShown(Settings + "Below/Buttons/BtnQuit") && !game.IsShown(Settings + "Below/Buttons/BtnAccount"));
        Tap(Settings + "PopBg/Close");
        // Without the argument the window shows the account in place of the way out of a level.
        Open(UIDataDefine.CSettingUI);
        Assert.True(game.IsShown(Settings + "Below/Buttons/BtnAccount") && !game.IsShown(Settings + "Below/Buttons/BtnQuit"));

        // Where something can, there is a row more, and what stands below makes room for it.
        var rows = game.World.Find(Settings + "BasicSetting")!.Box.Height;
        // Destroyed and not only closed, so that the window is built again and finds the vibration
        // supported.
        UIManager.Instance.DestroyUIForms(UIDataDefine.CSettingUI);
        game.World.Haptics.Supported = true;
        Open(UIDataDefine.CSettingUI);
        Tap(Settings + "BasicSetting/BtnVibration");
        Assert.True(SoundManager.Instance.m_IsVibration);
        // Three rows become four, so the height grows by a third.
        Assert.Equal(rows * 4 / 3, game.World.Find(Settings + "BasicSetting")!.Box.Height, tolerance: 2);

        // Who wants no notices gets none, also not the one that waits.
        UIManager.Instance.DestroyUIForms(UIDataDefine.CSettingUI);
        var notices = game.World.Device.Notices;
        notices.AreShown = true;
        // A spent life plans a notice. The first tap below turns notices off and removes it, the
        // second turns them on and plans it again.
        LifeMgr.Instance.ConsumeLife();
        Open(UIDataDefine.CSettingUI);
        foreach (var planned in (int[])[0, 1])
        {
            Tap(Settings + "BasicSetting/BtnNotifications");
            Assert.Equal((planned, planned == 1), (notices.Planned.Count, NotificationMgr.IsOn));
        }
    }
}

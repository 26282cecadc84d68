/*
 * Opens the window of development tools inside a headless game, works it through its labels and
 * then reads the game's state to see what each tool did. Tools wraps that window: Open taps the
 * floating button and picks a tab, Press and Enter act at once, and flipped toggles wait for
 * Confirm or are dropped by Close. Games come from Start, which keeps their data in the test's own
 * folder, or from KeptGame where accounts and the lobby matter. Much of the state read here is
 * static, so a test disposes of one game before it starts the next.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>The tools of development builds, which players' builds don't have.</summary>
public sealed class ToolTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so cases don't share this folder, while two
    /// games started within one test do. That is how a test sees what outlives a restart.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tools");

    public void Dispose() => folder.Delete(true);

    /// <summary>
    /// Window ends in a slash and is joined directly to what follows; Float and Settings need one
    /// put in between.
    /// </summary>
    const string Float = "DebugUI/GMFloat(Clone)", Window = "Canvas/Layers/Transitions/GMUI/Panel/", Settings = "Canvas/Layers/Popup/CSettingUI";

    /// <summary>The open tools, as somebody uses them who knows their labels.</summary>
    sealed class Tools(Headless game)
    {
        public static Tools Open(Headless game, GMUITab tab)
        {
            game.Tap(Float + "/GMBtn");
            // The window needs this moment to appear, or Show would find no tab in it and fail on
            // null.
            game.Run(0.1);
            return new Tools(game).Show(tab);
        }

        /// <summary>
        /// A tab's object is found by the text of the enum value. A value without a name is written
        /// as its number, so that a sum such as CUSTOM + 1 works too.
        /// </summary>
        public Tools Show(GMUITab tab)
        {
            game.World.Find($"{Window}TabView/Viewport/Content/{tab}")!.Get<Button>()!.Click();
            game.Step();
            return this;
        }

        /// <summary>
        /// Compares the label with the beginning of the first text in a row, so the end of a longer
        /// text may be left out. Hidden rows are passed over, and Single throws if no row or more
        /// than one fits, so a label has to be unambiguous within the open tab.
        /// </summary>
        SceneObject Row(string label) => game.World.Find(Window + "ScrollView/Viewport/Content")!.Children
            .Single(row => row.Active && row.GetInChildren<Text>()[0].Content.StartsWith(label, StringComparison.Ordinal));

        public void Press(string label)
        {
            // Some rows are buttons themselves, others hold one named BtnShow; the row's own
            // button goes first.
            var row = Row(label);
            (row.Get<Button>() ?? row.Find<Button>("BtnShow")!).Click();
            game.Step();
        }

        /// <summary>
        /// Fills in the field and then presses the button of the same row, which is what hands the
        /// text over.
        /// </summary>
        public void Enter(string label, string text)
        {
            Row(label).Find<InputField>("Input/InputField")!.Content = text;
            Press(label);
        }

        /// <summary>
        /// Flips the toggle instead of setting it, so the result depends on what the window showed
        /// when it opened. Nothing is applied until Confirm.
        /// </summary>
        public Tools Switch(string label)
        {
            var toggle = Row(label).Find<Toggle>("Toggle")!;
            toggle.IsOn = !toggle.IsOn;
            return this;
        }

        public void Confirm() => End("BtnConfirm");
        public void Close() => End("PopBg/Close");

        /// <summary>
        /// Both ways out run on for a moment, so that the window is gone before a test opens it
        /// again or goes on with the game.
        /// </summary>
        void End(string button)
        {
            game.Tap(Window + button);
            game.Run(0.1);
        }
    }

    (Headless, LevelPlayer) Start(bool isDevelopment = true, int height = VirtualScreen.DesignHeight)
    {
        // The build is set after the world exists and before Launch, so that the launch already
        // goes by it. A second call in the same test opens the same folder and finds what the
        // first game saved. The caller has to dispose of the game.
        var game = new Headless(new WorldSettings { OpenData = () => new DataFolder(folder.FullName), Screen = new VirtualScreen(height: height) });
        GameDefine.Build = new BuildSettings(Development: isDevelopment);
        var player = new LevelPlayer(game);
        player.Launch();
        return (game, player);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Players_get_none_of_them(bool isDevelopment)
    {
        var (game, player) = Start(isDevelopment);
        using var _ = game;
        // Both test flags are turned on in either build, so in the players' build the tools have
        // to be missing although they are asked for.
        UserAssetHub.LevelAsset.SetLevel(23);
        (WordGameDefine.TestButtonEnable, WordGameDefine.TestWin) = (true, true);
        player.Enter();
        UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI, true);
        game.Run(1);
        // Collects component types from the loaded scenes and the persistent one, each name once
        // and sorted, and then the last part of each path that exists, in the order given here. A
        // path ending in "/Panel/BtnWin" adds "BtnWin". The expected list below must keep that
        // order.
        string[] found =
        [
            .. game.World.Scenes.Loaded.Append(game.World.Scenes.Persistent).SelectMany(scene => scene.Objects).SelectMany(top => top.GetInChildren<Component>())
                .Select(component => component.GetType().Name).Intersect(["DebugUI", "GMFloat", "FramerateCounter", "Reporter", "DebugHelper"]).Order(),
            .. new[] { LevelPlayer.PathOf("Operation/testButton"), Settings + "/Panel/BtnWin", Settings + "/Panel/SettingsSwitch(Clone)" }
                .Where(path => game.World.Find(path) != null).Select(path => path.Split('/')[^1]),
        ];
        Assert.Equal(isDevelopment ? ["DebugHelper", "DebugUI", "FramerateCounter", "GMFloat", "Reporter", "testButton", "BtnWin", "SettingsSwitch(Clone)"] : [], found);
        if (!isDevelopment) return;

        // The switch in the settings takes the button away, and brings it back once.
        foreach (var there in new[] { false, true })
        {
            game.Tap(Settings + "/Panel/SettingsSwitch(Clone)");
            game.Run(0.5);
            Assert.Equal(there, game.World.Find(Float) != null);
        }
        // After being taken away and brought back there must be one button, not a second beside
        // the first.
        Assert.Single(game.World.Find("DebugUI")!.GetInChildren<GMFloat>());
        game.Tap(Settings + "/Panel/BtnWin");
        game.RunUntil(() => player.State == WordGameState.Win, longest: 2);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Toggles_count_where_they_were_seen_and_with_the_confirmation()
    {
        var (game, player) = Start();
        using var _ = game;
        player.ReachHome();
        var (time, name) = (LobbyApiDefine.Api_GetTime, LobbyApiDefine.Api_ChangeNickname);
        // A route switched on beforehand shows later that confirming the COMMON tab leaves the
        // routes of the CUSTOM tab alone.
        LobbyReSend.httpGmToggles[time] = true;

        // Close drops both flips, so the values stay (true, false). The next window therefore
        // starts from the same state, and the same two flips with Confirm give (false, true).
        Tools.Open(game, GMUITab.COMMON).Switch("Show top info").Switch("Level win").Close();
        Assert.Equal((true, false), (Debuger.EnableTopInfo, WordGameDefine.TestWin));
        Tools.Open(game, GMUITab.COMMON).Switch("Show top info").Switch("Level win").Confirm();
        Assert.Equal((false, true), (Debuger.EnableTopInfo, WordGameDefine.TestWin));
        Assert.Equal([time], LobbyReSend.httpGmToggles.Keys);
        game.Run(0.6);
        Assert.False(game.World.Find("DebugUI/Build")!.Get<Text>()!.Enabled);

        // The first flip turns the route for the time off and the second turns the one for the
        // nickname on. An entry may stay in the dictionary with false, so the check looks at those
        // with true.
        Tools.Open(game, GMUITab.CUSTOM).Switch("getTime").Switch("WordUserService/UpdateNickName").Confirm();
        Assert.Equal([name], LobbyReSend.httpGmToggles.Where(route => route.Value).Select(route => route.Key));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Each_switch_does_what_it_says_and_no_more()
    {
        var (game, player) = Start();
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        // A notice of the game itself, due in 600 seconds, has to survive the cancelling of the
        // test notices.
        NotificationMgr.Instance.ScheduleLifeFull(600);
        var tools = Tools.Open(game, GMUITab.COMMON);
        var planned = game.World.Device.Notices.Planned;
        // The text is no number, so nothing is planned and the game's own notice stays the single
        // one. With "60" there are two.
        tools.Enter("Test push", "soon");
        Assert.Single(planned);
        tools.Enter("Test push", "60");
        Assert.Equal(2, planned.Count);
        tools.Press("Test cancel push");
        // The notice left over is the one due in 600 seconds. Rounding allows for the fraction of
        // a second that the clock has moved on since.
        Assert.Equal(600, Math.Round((Assert.Single(planned).Value.Due - game.World.Clock.UtcNow).TotalSeconds));

        // The tools stay, whatever the log lets through.
        tools.Switch("Log printing").Confirm();
        // The switch narrows the filter to errors but leaves LogEnabled as it is, and the floating
        // button stays in the scene.
        Assert.Equal((LogKind.Error, true), (Log.Filter, GameDefine.LogEnabled));
        Assert.NotNull(game.World.Find(Float));

        Assert.False(LocalGuideMgr.Instance.IsFinished(LocalGuideType.LEVEL_1));
        // Turns the log back on as well, since the first Switch was confirmed. Skipping the guides
        // makes the game ask to quit, so their effect is looked for in a second game on the same
        // folder.
        Tools.Open(game, GMUITab.COMMON).Switch("Log printing").Switch("Skip guide").Confirm();
        Assert.True(game.World.QuitAsked);
        game.Dispose();
        (game, player) = Start();
        // Stands after the second Start because a using variable keeps the object it was given;
        // the first game was disposed of by hand.
        using var _ = game;
        Assert.All(Enum.GetValues<LocalGuideType>().Except([LocalGuideType.NONE]), guide => Assert.True(LocalGuideMgr.Instance.IsFinished(guide)));
    }

    [Fact]
    public void What_the_player_has_is_changed_as_a_level_would_change_it()
    {
        var (game, player) = Start();
        using var _ = game;
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        var (levels, props) = (UserAssetHub.LevelAsset, UserAssetHub.PropAsset);
        var (hints, passes) = (props.GetPropCount(PropId.HINTPROP), props.GetPropCount(PropId.PASSPROP));
        var tools = Tools.Open(game, GMUITab.ASSETSTEST);
        // Each of these must be refused: text that is no number, a level too high or below zero, a
        // prop without a count, a prop id that isn't accepted, and a count beyond the range of
        // int.
        foreach (var (label, nonsense) in new[] { ("Passed levels", "many"), ("Passed levels", "2001"), ("Passed levels", "-1"), ("Add props", "2001"), ("Add props", "7,3"), ("Add props", "2001,99999999999") })
        {
            var toast = game.World.Find("Canvas/Layers/Transitions/GMUI/Toast")!;
            // Hidden before each try, so that a toast left from the round before can't pass for a
            // new one.
            toast.ActiveSelf = false;
            tools.Enter(label, nonsense);
            Assert.True(toast.Active);
        }
        Assert.Equal((23, hints), (levels.Level, props.GetPropCount(PropId.HINTPROP)));

        tools.Enter("Passed levels", "199");
        // Blanks around the id and the count are allowed. These 3 hints and the 3 of the next
        // press make the 6 expected below, while the passes grow by 3.
        tools.Enter("Add props", " 2001, 3 ");
        tools.Press("Three of each tool");
        // Close takes nothing back here, because Enter and Press have already acted; it drops only
        // flipped toggles.
        tools.Close();
        Assert.Equal((199, hints + 6, passes + 3), (levels.Level, props.GetPropCount(PropId.HINTPROP), props.GetPropCount(PropId.PASSPROP)));
        Assert.Empty(game.Errors);
        // With 199 levels passed the next one is 200, on the home button and in the level that is
        // entered.
        Assert.Equal("Level 200", game.Read(LevelPlayer.Home + "/Level/BtnLevel/Text"));
        player.Enter();
        Assert.Equal(200, player.Level.currentLevel);
    }

    [Fact]
    public void The_button_stays_where_it_was_dragged_to_and_on_the_screen()
    {
        var (game, player) = Start();
        player.ReachHome();
        // Pulls far to the right. The button must stop with its centre half its width from the
        // edge, so that all of it stays in view.
        game.Drag(Float + "/GMBtn", new Vector2(2000, 200));
        var dragged = game.PointAt(Float);
        Assert.Equal(VirtualScreen.DesignWidth - game.World.Find(Float)!.Box.Width / 2, dragged.X);
        // Letting go after a drag must not count as a tap, which would open the window.
        Assert.False(GMUI.IsOpen);
        game.Dispose();

        (game, player) = Start();
        player.ReachHome();
        Assert.Equal(dragged, game.PointAt(Float));
        game.Dispose();

        (game, player) = Start(height: VirtualScreen.Shortest);
        // The place was saved on a higher screen. On the shortest one X is kept and Y is brought
        // to half the screen's height.
        player.ReachHome();
        Assert.Equal(dragged with { Y = VirtualScreen.Shortest / 2 }, game.PointAt(Float));
        game.Dispose();
    }

    [Fact]
    public void A_resting_screen_is_drawn_twice_a_second()
    {
        // Built without Start and LevelPlayer, so that no home screen or level asks for frames and
        // DebugUI is what remains to be drawn.
        using var game = new Headless();
        GameDefine.Build = new BuildSettings(Development: true);
        GameDefine.Init();
        game.World.Assets.Instantiate(UIDataDefine.DebugUI.path);
        // Lets the first second pass, so that frames needed for building the display aren't
        // counted.
        game.Run(1);
        var drawn = 0;
        for (var frame = 0; frame < 300; frame++)
        {
            game.Step();
            if (!game.World.NeedsDraw) continue;
            drawn++;
            game.Draw(0.1f).Dispose();
        }
        // The lower bound shows that the display is still renewed, the upper one that a still
        // screen isn't drawn in each of the 300 steps.
        Assert.InRange(drawn, 5, 10);
    }

    [Fact]
    public void The_log_viewer_keeps_the_last_lines_and_shows_the_whole_of_a_tapped_one()
    {
        var (game, player) = Start();
        using var _ = game;
        player.ReachHome();
        for (var line = 0; line < 500; line++) Log.Info($"line {line}");
        // Has tags and a second line, because a row shows the bare first line and the large view
        // the whole text.
        Log.Warning("<color=red>a warning</color>\nof two lines");
        Tools.Open(game, GMUITab.LOG_LST).Press("Show the log of this run");
        var reporter = Reporter.Instance!;
        // At least 501 entries were logged, so the oldest have been dropped.
        Assert.Equal(500, reporter.list.Count);
        game.Run(1);
        var third = game.World.Screen.FromWorld(reporter.list.Find(3)!.Box.WorldPosition);
        game.Press(third);
        game.Step(3);
        game.Release(third);
        Assert.Contains("line 497", reporter.whole.Content);
        game.Tap("Reporter/Panel/Kinds/Others");
        Assert.Equal(1, reporter.list.Count);
        Assert.Equal("a warning", reporter.list.Find(0)!.Find<Text>("Text")!.Content);

        // The place is worked out before the next entry comes in, which goes on top and moves this
        // row down under the finger. The entry that was pressed must still be the one shown.
        var place = game.World.Screen.FromWorld(reporter.list.Find(0)!.Box.WorldPosition);
        game.Press(place);
        // More may be logged while the finger is down.
        Log.Warning("another");
        game.Step(2);
        game.Release(place);
        Assert.Contains("a warning</color>\nof two lines", reporter.whole.Content);
        Assert.Equal(2, reporter.list.Count);
        game.Tap("Reporter/Panel/Kinds/Tools");
        Assert.True(GMUI.IsOpen);
    }

    [Fact]
    public void The_inspector_switches_objects_and_reads_their_values()
    {
        var (game, player) = Start();
        using var _ = game;
        player.ReachHome();
        Tools.Open(game, GMUITab.COMMON).Press("Open Hierarchy&Inspector");
        game.Run(0.1);
        var inspector = game.World.Find("Hierarchy&Inspector(Clone)")!.Get<SceneInspector>()!;
        // Put first below Layers, so that it is among the rows shown once Layers is opened, ready
        // to be destroyed later.
        var passing = new SceneObject("Passing");
        passing.SetParent(game.World.Find("Canvas/Layers"));
        passing.SiblingIndex = 0;
        // The order matters: each click opens an object, and the next name is then looked for
        // among the rows shown.
        foreach (var name in new[] { "Canvas", "Layers", "Normal" }) Row(name).Get<Button>()!.Click();
        Assert.StartsWith("Canvas/Layers/Normal\n", inspector.values.Content);
        Assert.Contains("AnchorMax: <1, 1>", inspector.values.Content);
        var normal = game.World.Find("Canvas/Layers/Normal")!;
        foreach (var isOn in new[] { false, true })
        {
            // The row is looked up anew each time instead of being held, since the list may fill
            // its rows differently after a change.
            Row("Normal").Find<Toggle>("Switch")!.IsOn = isOn;
            Assert.Equal(isOn, normal.Active);
        }
        // Objects go while they are looked at.
        Assert.NotNull(Row("Passing"));
        passing.Destroy();
        // Gives the list time to notice that the object is gone; its row must vanish without an
        // error.
        game.Run(1);
        Assert.DoesNotContain(inspector.list.Shown, row => Name(row.Object) == "Passing");
        Assert.Empty(game.Errors);

        SceneObject Row(string name) => inspector.list.Shown.First(row => Name(row.Object) == name).Object;
        // The first character of a row's text isn't part of the name, and blanks around the rest
        // are cut off. The text must not be empty, or the range would throw.
        static string Name(SceneObject row) => row.Find<Text>("Name")!.Content[1..].Trim();
    }

    [Fact]
    public void Any_level_can_be_played_at_once()
    {
        var (game, player) = Start();
        using var _ = game;
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        PopUpMgr.Instance.StopPopUp();
        // The button in the left column is an object named after the enum value None.
        HomeUI.Instance!.homeLeft.layoutGroup.Owner.Find($"{RefreshType.None}")!.Get<Button>()!.Click();
        game.Run(1);
        var window = UIManager.Instance.GetUI<TempSelectLevelUI>(TempSelectLevelUI.Window)!;
        // There is no level 0, so the press must leave the player outside. The window stays
        // usable, and level 5 then starts although the player stands at 23.
        window.level.Content = "0";
        window.btnPlay.Click();
        game.Run(1);
        Assert.False(SceneLoadManager.Instance.IsInside());
        window.level.Content = "5";
        window.btnPlay.Click();
        game.RunUntil(() => SceneLoadManager.Instance.IsInside());
        Assert.Equal(5, ModuleCenter.GetWordGameModule()!.GetCurrentLevel());
    }

    // --- Other players, and the lobby

    /// <summary>In the middle of a level, where the game keeps most.</summary>
    static Tools OpenInLevel(KeptGame kept, GMUITab tab)
    {
        // Needs the home screen, because HomeUI.Instance is read at once; callers reach it through
        // ReachShop, directly or in QuitAndRestart.
        GuideMgr.Instance.FinishAll();
        HomeUI.Instance!.Owner.GetInChildren<HomeLevel>()[0].btnLevel.Click();
        kept.Game.RunUntil(() => SceneLoadManager.Instance.IsInside());
        kept.Game.Run(2);
        // A slot is toggled so that the account changes with a move under way, not in an untouched
        // level.
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ToggleSlot(1);
        return Tools.Open(kept.Game, tab);
    }

    /// <summary>
    /// For tools that take effect with a new start. The tool must have asked to quit within three
    /// steps; the test then quits in the platform's place, starts again and returns to the shop.
    /// </summary>
    static void QuitAndRestart(KeptGame kept)
    {
        kept.Game.Step(3);
        Assert.True(kept.Game.World.QuitAsked);
        ((IGame)kept.Game.World).Quit();
        kept.Restart();
        PurchaseTests.ReachShop(kept);
    }

    [Fact]
    public void A_new_account_is_a_new_player_and_the_old_device_id_brings_back_the_old_one()
    {
        using var kept = KeptGame.Played();
        PurchaseTests.ReachShop(kept, 23);
        // The extra 1000 sets this player apart from a new one, who is expected to have gold -
        // 1000. The upload gives the lobby what must come back at the end.
        UserAssetHub.PropAsset.AddProp(PropId.GOLD, 1000);
        ModuleCenter.GetUserAssetsModule()!.UploadAll();
        var (first, user, gold) = (LoginMgr.Instance.deviceId, LoginMgr.Instance.LoginInfo.Value.userId, GoldMgr.Instance.Gold);

        OpenInLevel(kept, GMUITab.COMMON).Switch("New account").Confirm();
        QuitAndRestart(kept);
        // The new device id is the old one with "_" and more behind it, so the old id can still be
        // entered later.
        Assert.StartsWith(first + "_", LoginMgr.Instance.deviceId);
        Assert.NotEqual(user, LoginMgr.Instance.LoginInfo.Value.userId);
        Assert.Equal((0, gold - 1000), (UserAssetHub.LevelAsset.Level, GoldMgr.Instance.Gold));

        // Blanks in front and inside and a tab at the end, as copied text may have them, must not
        // count.
        OpenInLevel(kept, GMUITab.COMMON).Enter("Switch to given device id", $" {first[..5]} {first[5..]}\t");
        QuitAndRestart(kept);
        Assert.Equal((first, user, 23, gold), (LoginMgr.Instance.deviceId, LoginMgr.Instance.LoginInfo.Value.userId, UserAssetHub.LevelAsset.Level, GoldMgr.Instance.Gold));
    }

    [Fact]
    public void The_lobby_has_its_clock_moved_and_its_routes_broken()
    {
        using var kept = KeptGame.Played();
        kept.HasTools = true;
        PurchaseTests.ReachShop(kept, 23);
        var today = TimeHelper.GetServerDateTime();
        var tools = Tools.Open(kept.Game, GMUITab.CUSTOM + 1);
        tools.Press("Tomorrow");
        // The offset comes from the lobby, so it is waited for. Limits of 23 hours and 1 hour
        // leave room for the time that the test itself takes.
        kept.Game.RunUntil(() => TimeHelper.GetServerDateTime() - today > TimeSpan.FromHours(23), longest: 60);
        tools.Press("Back to now");
        kept.Game.RunUntil(() => TimeHelper.GetServerDateTime() - today < TimeSpan.FromHours(1), longest: 60);

        Assert.Null(Ask());
        // The three presses together have to make the profile request fail. The change reaches the
        // lobby later, so the request is repeated until it fails.
        tools.Press("What goes wrong");
        tools.Press("How often");
        tools.Press("Profile");
        kept.Game.RunUntil(() => Ask() != null, longest: 60);
        tools.Press("All works again");
        kept.Game.RunUntil(() => Ask() == null, longest: 60);

        // Gives the exception of a real request, or null if it went through. Each check within
        // RunUntil therefore sends another one.
        Exception? Ask() => Record.Exception(() => kept.Await(LobbyApi.QueryProfile(new() { targetUserId = LoginMgr.Instance.LoginInfo.Value.userId })));
    }

    [Fact]
    public void An_outside_account_and_new_terms_can_be_met_in_a_running_game()
    {
        using var kept = KeptGame.Played();
        kept.HasTools = true;
        PurchaseTests.ReachShop(kept, 23);
        var tools = Tools.Open(kept.Game, GMUITab.CUSTOM + 1);
        tools.Press("Sign in with a test account");
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.AccountLoginUI), longest: 60);
        kept.Game.Run(1);
        UIManager.Instance.GetUI<AccountLoginUI>(UIDataDefine.AccountLoginUI)!.btnFb.Click();
        kept.Game.Run(1);
        UIManager.Instance.GetUI<AgainSureUI>(UIDataDefine.AgainSureUI)!.btnYes.Click();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BindSuccessUI), longest: 60);
        Assert.False(LoginMgr.Instance.IsGuest());

        Tools.Open(kept.Game, GMUITab.CUSTOM + 1).Press("New terms");
        // GetInstance may give null while the game is being replaced, and comparing with true
        // makes that count as not yet there.
        kept.Game.RunUntil(() => UIManager.GetInstance()?.ExistUI(UIDataDefine.PolicyUI) == true, longest: 60);
    }
}

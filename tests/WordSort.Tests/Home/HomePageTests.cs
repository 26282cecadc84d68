/*
 * Drives the lobby through taps and frames in a game without a window, and reads back what the
 * page shows. The constructor launches the game, after which a test sets how many levels are
 * passed and goes to the page; Return plays the coming back from a win. Time passes only when a
 * test steps or runs the game, so presses can be placed in the midst of an animation. Dispose
 * fails the test if anything was logged as an error on the way.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>The lobby as a player uses it, on the real screen.</summary>
public sealed class HomePageTests : IDisposable
{
    const string Panel = "Canvas/Layers/Normal/Bg/MainUI/Panel/", LevelButton = LevelPlayer.Home + "/Level/BtnLevel";
    const string Settings = LevelPlayer.Home + "/Top/Setting", Daily = Panel + "NavBar/btns/DailyChallenge", Ranking = Panel + "NavBar/btns/Rank";

    readonly Headless game = new();
    readonly LevelPlayer player;

    public HomePageTests()
    {
        // The build settings have to stand before the launch, which happens two steps further on.
        GameDefine.Build = new BuildSettings(Development: true);
        player = new(game);
        player.Launch();
    }

    public void Dispose()
    {
        // Copied before the game is disposed of and checked after it, so a failing check does not
        // leave the game running.
        var errors = game.Errors.ToList();
        game.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>
    /// What the page shows, as opposed to what the player owns. The two differ while coins are
    /// still on their way, and Parse needs plain digits in the label.
    /// </summary>
    static int GoldShown => int.Parse(HomeUI.Instance!.homeTop.goldNum.Content);
    static int Gold => GoldMgr.Instance.Gold;

    void ReachHome(int passed)
    {
        // Set before the page is built, so it opens with this progress and does not send the
        // player into the first level.
        UserAssetHub.LevelAsset.SetLevel(passed);
        player.ReachHome();
    }

    /// <summary>The player comes back from a won level, whose gold he has taken.</summary>
    static void Return(int gold)
    {
        UserAssetHub.LevelAsset.FinishLevel(isWin: true);
        // The level is read after FinishLevel has raised it, so the kept win names the level just
        // won. The show starts when the main page is announced and finds that win.
        WordPlayerDataMgr.Instance.KeepWin(new() { isWin = true, levelType = WordLevelType.Normal, level = UserAssetHub.LevelAsset.Level, gold = gold });
        EventManager.Instance.mainUIStarted.Invoke();
    }

    [Fact]
    public void Won_gold_is_counted_as_it_lands_and_only_then_the_page_rests()
    {
        ReachHome(23);
        var before = Gold;
        Return(27);
        var shown = new List<int> { GoldShown };
        // 23 were passed and one was won just now, so 25 comes next, even before the coins have
        // landed.
        Assert.Equal("Level 25", game.Read(LevelButton + "/Text"));
        // Of all buttons only that one can be pressed meanwhile.
        game.Tap(Settings);
        while (HomeUI.Instance!._inGameBackAnim)
        {
            game.Step();
            if (GoldShown != shown[^1]) shown.Add(GoldShown);
        }
        // Several coins may land in one frame, and the last one brings the rest.
        Assert.Equal((before, before + 27, Gold), (shown[0], shown[^1], GoldShown));
        // The start, fourteen steps of 1 and a last step of 13 would make 16 numbers for 27 gold;
        // coins that land together make it fewer.
        Assert.InRange(shown.Count, 8, 16);
        Assert.InRange(shown[^1] - shown[^2], 13, 14);
        // The press on the settings during the show was swallowed and has not been kept for later
        // either: the window opens with the press that follows.
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.CSettingUI));
        game.Tap(Settings);
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.CSettingUI));
    }

    [Fact]
    public void What_is_first_pressed_while_it_moves_by_itself_keeps_its_size()
    {
        ReachHome(23);
        var (top, side) = (HomeUI.Instance!.homeTop, game.World.Find(LevelPlayer.Home)!.GetInChildren<HomeBtnItem>().First(static button => button.Owner.Active));
        // Sizes and places are taken while everything is at rest. A button that took its size in
        // mid-animation for its normal one would come back larger or smaller at the end.
        var sizes = Sizes();
        var places = new[] { top.goldBtn, top.lifeBtn, side.btnThis }.Select(button => game.PointAt(button.Owner.Path)).ToArray();
        // Something arrives just before the press, or during it and again later.
        top.GetGoldEffect().Play();
        game.Step(2);
        Press(places[0]);
        Press(places[1], () => top.GetLifeEffect().Play());
        // The icon was animated during the press as well, so this second effect would start from a
        // wrong size if one had been remembered.
        top.GetLifeEffect().Play();
        side.goldFlyAni.Play("Hop");
        game.Run(0.1);
        Press(places[2]);
        Assert.Equal(sizes, Sizes());

        Vector3[] Sizes() => [top.goldIcon.Box.WorldScale, top.lifeIcon.Box.WorldScale, side.icon.Box.WorldScale];

        void Press(Vector2 place, Action? meanwhile = null)
        {
            game.Press(place);
            game.Run(0.2);
            meanwhile?.Invoke();
            game.Run(0.2);
            // Elsewhere, so that nothing opens.
            game.Release(default);
            // Long enough for the press and the effects to run out before the next place or the
            // final comparison.
            game.Run(1);
        }
    }

    /// <summary>
    /// Presses at once, half a second into the show, and later in it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(1.2)]
    public void A_press_on_the_level_button_ends_the_show(double after)
    {
        ReachHome(23);
        Return(27);
        game.Run(after);
        game.Tap(LevelButton);
        // The level has begun, and no coin is counted as still flying.
        Assert.Equal((WordGameState.Playing, 0), (player.State, HomeMgr.Instance.GoldOnItsWay));
        // Nothing of the lobby is left behind the words, whoever asks for it.
        HomeMgr.Instance.ShowMainScreen(RefreshType.All);
        Assert.False(game.World.Find(Panel.TrimEnd('/'))!.Active);
        // Gives whatever the show had planned for later the time to appear over the level.
        game.Run(4);
        Assert.Equal(["WordMatchUI"], UIManager.Instance.GetShowedUI().Select(window => window.Owner.Name));
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        game.Step();
        // The interrupted count is caught up with: on return the label has the full gold without
        // another show.
        Assert.Equal((Gold, true), (GoldShown, game.World.Find(LevelButton)!.Active));
    }

    [Fact]
    public void A_level_begins_when_nothing_stands_in_its_way()
    {
        // Three hindrances at once: no new level, a status of the account, and no lives. The
        // presses below meet them one after another.
        UserAssetHub.LevelAsset.SetLevel(GameDefine.InsideLevelCount);
        LoginMgr.Instance.ActiveLoginInfo = new() { userStatus = 1 };
        while (LifeMgr.Instance.HasLives) LifeMgr.Instance.ConsumeLife();
        game.RunUntil(() => MainUI.Instance != null);
        // The page takes touches before it begins a level.
        game.Run(SceneChange.Seconds + 0.05);

        Assert.Equal("All solved!", Press());
        Assert.Equal("Deletion has started", Press());
        LoginMgr.Instance.ActiveLoginInfo = null;
        Assert.Null(Press());
        game.Run(0.6);
        Assert.Null(Press());
        // The missing lives are not told as a text but open a window of their own, which is why
        // Press returned null.
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.MoreLifeUI));
        UIManager.Instance.DestroyUIForms(UIDataDefine.MoreLifeUI);
        Assert.Equal(WordGameState.None, player.State);
        LifeMgr.Instance.AddLives(VitalityOperateType.VITALITY_OPERATE_TYPE_ADD_RESUME, 1);
        game.Run(1);
        Press();
        Assert.Equal(WordGameState.Playing, player.State);

        // What the player is told.
        string? Press()
        {
            // The mask of the last one may still be there.
            game.World.Find(LevelButton)!.Get<Button>()!.Click();
            game.Step();
            // Null if no notice is open. It is closed again below, so the next press can't read an
            // old text.
            var told = UIManager.Instance.GetUI<AgainSureUI>(UIDataDefine.AgainSureUI)?.txtTitle.Content;
            UIManager.Instance.DestroyUIForms(UIDataDefine.AgainSureUI);
            game.Step();
            return told;
        }
    }

    [Fact]
    public void A_page_opens_with_the_level_that_it_waits_for()
    {
        ReachHome(4);
        Assert.Equal("Win level 5 to open it", Tap(Daily));
        // The fifth level is won, and the button starts to unlock. Until that animation is over,
        // it still answers as locked.
        Return(15);
        Assert.True(game.World.Find(Daily + "/UnlockAni")!.Active);
        // The mask is one thing, the lock another.
        HomeMgr.Instance.HideMask();
        Assert.Equal("Win level 5 to open it", Tap(Daily));
        game.Run(3);
        Assert.True(game.World.Find(Daily + "/icon")!.Active);
        var bubble = game.World.Find(Ranking + "/tips")!;
        // Opens the bubble at the ranking button by hand, to see that changing the page closes it.
        EventDefine.RankTips.Invoke(true);
        Assert.True(bubble.Active);
        Assert.Null(Tap(Daily));
        // It would lie over the button that plays the day.
        Assert.False(bubble.Active);
        Assert.Equal((MainNav.DailyChallenge, true, false), (MainNavBar.Instance!.NowNav, DailyChallengeUI.Instance!.Owner.Active, HomeUI.Instance!.Owner.Active));

        UserAssetHub.LevelAsset.SetLevel(10);
        // The daily page brought up its help, which would lie over the bar and catch the next tap.
        UIManager.Instance.DestroyUIForms(UIDataDefine.DailyChallengeHelpUI);
        game.Run(0.5);
        Assert.Null(Tap(Ranking));
        Assert.Equal((MainNav.Rank, true), (MainNavBar.Instance!.NowNav, RankUI.Instance!.Owner.Active));

        // Back, and off into a level while the bar still slides.
        game.Tap(Panel + "NavBar/btns/Home");
        game.Tap(LevelButton);
        Assert.Equal(WordGameState.Playing, player.State);
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        // Leaving for a level in mid-slide must not strand the bar: afterwards its background is
        // at 0, the place of the home button, and nothing moves.
        Assert.Equal((0, false), (MathF.Round(game.World.Find(Panel + "NavBar/bg0")!.Box.AnchoredPosition.X), MainNavBar.Instance.IsPlaying));

        string? Tap(string button)
        {
            // Clears the last message and the mask first, so the tap reaches the button and the
            // result is from this tap; null means that nothing was said.
            UIManager.Instance.CloseToast();
            HomeMgr.Instance.HideMask();
            game.Tap(button);
            game.Step();
            return player.Toast;
        }
    }

    [Fact]
    public void Only_a_new_player_finds_himself_in_the_first_level()
    {
        // No progress is set here, unlike in the other tests, so the game takes the player for a
        // new one and begins level 1.
        player.ReachHome();
        Assert.Equal((WordGameState.Playing, 1), (player.State, player.Level.currentLevel));
        ModuleCenter.GetWordGameModule()!.LeaveGame();
        // Time enough for the page to send him into the level again, which it must not do,
        // although he has still won none.
        game.Run(1);
        Assert.Equal(WordGameState.None, player.State);
        Assert.True(game.World.Find(LevelButton)!.Active);
    }

    [Theory]
    [InlineData(WordLevelType.Normal)]
    [InlineData(WordLevelType.Daily)]
    public void What_the_player_missed_in_a_level_is_told_when_he_is_back(WordLevelType level)
    {
        ReachHome(23);
        var (levels, isHeard) = (ModuleCenter.GetWordGameModule()!, false);
        levels.EnterGame(level == WordLevelType.Daily ? WordGameEnterData.CreateDaily(WordGameType.WordMatch, TimeHelper.GetServerDateTime())
            : WordGameEnterData.CreateNormal(WordGameType.WordMatch, UserAssetHub.LevelAsset.NextLevel()));
        game.Run(1);
        // The key of a message is left in the preferences during the level, under the device's
        // name. On the way back it has to be shown as the translated text.
        PlayerPrefsUtils.SetString(PPDefine.LobbyCache + LoginMgr.Instance.deviceId, "setting_nick_tip8");
        // Orders that were paid meanwhile wait for the same moment.
        EventManager.Instance.mainUIStarted.AddListener(() => isHeard = true);
        levels.LeaveGame();
        game.Step();
        Assert.Equal((LangMgr.Instance.GetToastText("setting_nick_tip8"), true), (player.Toast, isHeard));
    }

    /// <summary>
    /// A side button whose offer the test can close. It counts its clicks and how often it was
    /// shown.
    /// </summary>
    sealed class Offer(RefreshType kind) : HomeButton(SidesType.Left, kind, "parts/icon-gift")
    {
        public bool Open = true;
        public int Clicks, Shown;
        public override bool IsOpen => Open;
        public override void OnClick() => Clicks++;
        public override void Show(HomeBtnItem item) => item.SetTimeStr($"{++Shown}");
    }

    [Fact]
    public void A_side_button_is_there_while_its_offer_is_and_all_find_room()
    {
        ReachHome(23);
        // Eight at once, so the column has to make room for them.
        var offers = Enumerable.Range(101, 8).Select(kind => new Offer((RefreshType)kind)).ToArray();
        foreach (var offer in offers) HomeUI.Instance!.homeLeft.Add(offer);
        Refresh(RefreshType.All);
        var last = game.World.Find($"{LevelPlayer.Home}/Left/{offers[^1].Kind}")!;
        // The lower edge of the last button, which must lie above the level button, as Y grows
        // upwards.
        var lowest = last.Box.PointToWorld(new(0, last.Box.Rect.Y, 0)).Y;
        Assert.InRange(lowest, game.World.Find(LevelButton)!.Box.WorldPosition.Y, float.MaxValue);
        game.Tap($"{LevelPlayer.Home}/Left/{offers[^1].Kind}");
        Assert.Equal(1, offers[^1].Clicks);

        // Both offers end, but the refresh names the kind of the first one, so the second stays
        // visible until its own turn.
        offers[0].Open = offers[1].Open = false;
        Refresh(offers[0].Kind);
        Assert.Equal((false, true), (IsSeen(offers[0]), IsSeen(offers[1])));
        // Still one call of Show for each offer: a closed offer is hidden without being shown
        // again, and a refresh of one kind leaves the others alone.
        Assert.Equal([1], offers.Select(offer => offer.Shown).Distinct());

        void Refresh(RefreshType kind)
        {
            MainNavBar.Instance!.RefreshCurPage(MainNav.Home, SValue.FromEnum(kind));
            game.Step();
        }

        bool IsSeen(Offer offer) => game.World.Find($"{LevelPlayer.Home}/Left/{offer.Kind}")!.Active;
    }
}

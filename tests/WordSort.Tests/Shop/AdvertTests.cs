using Engine;
using static WordSort.AdvertTrouble;

namespace WordSort.Tests;

/// <summary>Adverts on the real screens, of a player whom the lobby knows.</summary>
public sealed class AdvertTests : IDisposable
{
    const string Popups = "Canvas/Layers/Popup/", Won = "Canvas/Layers/Fixed/WordGameOverUI/", GoOn = Popups + "WordMistakeUI/Panel/AdBtn",
        Double = Won + "Panel/Advert/Button", Life = Popups + "MoreLifeUI/Panel/adBtn", Gift = Popups + "AdsTowerUI/Panel/Content/adBtn", Film = "TestFilm", CloseFilm = Film + "/Close",
        Day = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/DailyChallenge/Panel/part4/playBtn";

    /// <summary>An advert after every level that may have one, and at every return to the game.</summary>
    readonly KeptGame kept = KeptGame.Played(("Ads", """{"advOnstate":true,"advOpenLevel":8,"bannerOnState":true,"advEndOnstate":true,"advLevelEndOpenLevel":15,"advIntervalLevel":3,"advPlayRate":1,"advAppOnstate":true,"advAppPlayRate":1}"""));

    public void Dispose()
    {
        var errors = kept.Game.Errors.ToList();
        kept.Dispose();
        Assert.Equal("", string.Join("\n", errors));
    }

    Headless Game => kept.Game;
    static AdsModule Adverts => ModuleCenter.GetAdsModule()!;
    static WordMatchGame Level => ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
    static int Gold => GoldMgr.Instance.Gold;

    void ReachHome(int passed, AdvertTrouble trouble = None)
    {
        Game.RunUntil(() => GameMain.Inst != null);
        TestAdverts.Instance.Trouble = trouble;
        GuideMgr.Instance.FinishAll();
        kept.ReachHome(passed);
        if (trouble == None) Game.RunUntil(() => AppLovinUtils.Instance.IsAdReady(eAdType.Reward) && AppLovinUtils.Instance.IsAdReady(eAdType.Interstitial));
        else Game.Run(5);
    }

    void Enter(int level)
    {
        UserAssetHub.LevelAsset.SetLevel(level - 1);
        GuideMgr.Instance.FinishAll();
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, level));
        Game.Run(2);
    }

    void Win()
    {
        while (Level.GetGameState() == WordGameState.Playing)
        {
            Level.ClearSelection();
            foreach (var slot in Level.MatchData.FirstCompleteGroup()!) Level.ToggleSlot(slot.pos);
            Level.Submit();
            Game.Run(0.2);
        }
    }

    void Tap(string path)
    {
        Game.Tap(path);
        Game.Run(0.5);
    }

    // --- After a level

    [Fact]
    public void A_won_level_goes_on_once_however_its_advert_ends_and_the_next_comes_four_levels_later()
    {
        ReachHome(14);
        var wins = 0;
        EventManager.Instance.UIShow.AddListener(window => wins += window == eUIName.WordGameOverUI ? 1 : 0);
        // From which level on one may come, and what goes wrong with it.
        (int Level, bool HasAdvert, AdvertTrouble Trouble, bool IsLate)[] story =
        [
            (14, false, None, false), (15, true, None, false), (18, false, None, false), (19, true, FailsToShow, false), (23, true, NoneAvailable, true), (26, false, None, false), (27, true, None, false),
        ];
        foreach (var (level, hasAdvert, trouble, isLate) in story)
        {
            Enter(level);
            wins = 0;
            TestAdverts.Instance.Trouble = isLate ? None : trouble;
            Win();
            Game.RunUntil(() => Game.IsShown("Canvas/Layers/Transitions/InterstitialUI") || wins > 0, longest: 5);
            Assert.Equal((level, hasAdvert), (level, wins == 0));
            TestAdverts.Instance.Trouble = trouble;
            if (hasAdvert && trouble == None)
            {
                Game.RunUntil(() => Game.IsShown(Film), longest: 3);
                // Too early, with a finger and with the key; then it ends by itself, or is closed.
                Tap(CloseFilm);
                Game.Send(new KeyInput(Key.Back, false, false));
                Game.Run(0.5);
                Assert.Equal((true, 0), (Game.IsShown(Film), wins));
                Game.Run(level == 15 ? 3.1 : 1.1);
                if (level != 15) Game.Send(new KeyInput(Key.Back, false, false));
            }
            Game.Run(3);
            Assert.Equal((level, 1, false), (level, wins, Game.IsShown(Film)));
            TestAdverts.Instance.Trouble = None;
            ModuleCenter.GetWordGameModule()!.LeaveGame();
            UIManager.Instance.DestroyUIForms(UIDataDefine.WordGameOverUI);
            Game.Run(3);
        }
    }

    [Fact]
    public void No_advert_comes_over_another_or_after_adverts_were_bought_off()
    {
        ReachHome(24);
        var (paid, wentOn) = (0, 0);
        Adverts.ShowRewardAd(new() { AdType = eAdType.Reward, AfterRewardCallback = () => paid++ });
        Game.Run(1);
        EventManager.Instance.onApplicationResume.Invoke(3);
        Game.Run(5);
        Game.Send(new KeyInput(Key.Back, false, false));
        Game.Run(0.5);
        Assert.Equal((1, false), (paid, Game.IsShown(Film)));

        // It is announced when a late purchase arrives.
        Adverts.TryShowLevelEndAd(24, () => wentOn++);
        Game.Run(1);
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        Game.Run(1.5);
        Assert.Equal((1, false), (wentOn, Game.IsShown(Film)));
    }

    // --- For a reward

    [Theory]
    [InlineData(Double)]
    [InlineData(GoOn)]
    [InlineData(Life)]
    [InlineData(Gift)]
    public void Only_a_whole_advert_pays_and_once(string button)
    {
        ReachHome(24);
        Prepare(button);
        var promised = button == Double ? int.Parse(Game.Read(Double + "/Number")) : 0;
        var before = Owned();

        // Refused, broken and given up: the player is told, and nothing else happens.
        foreach (var trouble in (AdvertTrouble[])[NoneAvailable, FailsToShow])
        {
            TestAdverts.Instance.Trouble = trouble;
            Tap(button);
            Assert.Equal((before, "No advert right now. Please try again later."), (Owned(), new LevelPlayer(Game).Toast));
            TestAdverts.Instance.Trouble = None;
            Game.Run(3);
        }
        Tap(button);
        Game.Run(4);
        Tap(CloseFilm);
        Assert.Equal((before, false), (Owned(), Game.IsShown(Film)));

        Tap(button);
        Game.Run(5);
        Assert.Equal(before, Owned());
        Game.Send(new KeyInput(Key.Back, false, false));
        Game.Send(new KeyInput(Key.Back, false, false));
        Game.Run(2);
        Assert.Equal(Paid(button, before, promised), Owned());
    }

    [Theory]
    [InlineData(GoOn, "/Icon")]
    [InlineData(Life, "/Icon")]
    [InlineData(Day, "/ad")]
    public void Who_buys_adverts_off_meanwhile_comes_back_to_offers_without_them(string button, string film)
    {
        ReachHome(24);
        Prepare(button);
        Assert.True(Game.IsShown(button + film));
        BuyAdvertsOff();
        Assert.Equal((true, false), (Game.IsShown(button), Game.IsShown(button + film)));
    }

    [Fact]
    public void Who_buys_adverts_off_after_a_win_finds_their_gold_on_the_only_button()
    {
        const string plain = Won + "Panel/Plain/Button";
        ReachHome(24);
        Prepare(Double);
        var (before, promised) = (Gold, int.Parse(Game.Read(Double + "/Number")));
        BuyAdvertsOff();
        Assert.Equal(($"{promised}", false), (Game.Read(plain + "/Number"), Game.IsShown(Double)));
        Tap(plain);
        Assert.Equal(before + promised, Gold);
    }

    void BuyAdvertsOff()
    {
        WordMallUI.Open(TrackEvent.MallEntranceType.Null);
        Game.Run(1);
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        WordMallUI.Close();
        Game.Run(1);
    }

    void Prepare(string button)
    {
        if (button == Gift)
        {
            Adverts.AdsTower.Claim();
            Tap(Popups + "GetPropUI/BtnClose");
            UIManager.Instance.ShowUIForms(UIDataDefine.AdsTowerUI);
            Game.Run(2);
            return;
        }
        if (button == Day)
        {
            MainNavBar.Instance!.NavTo(MainNav.DailyChallenge);
            Game.Run(1);
            UIManager.Instance.DestroyUIForms(UIDataDefine.DailyChallengeHelpUI);
            ((DailyChallengeUI)MainNavBar.Instance.GetNavUI(MainNav.DailyChallenge)!).calendar.Owner.GetInChildren<Button>().First(static day => day.Owner.Active).Click();
            Game.Run(1);
            return;
        }
        if (button == Life)
        {
            for (var i = 0; i < 3; i++) LifeMgr.Instance.ConsumeLife();
            UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
            Game.Run(1);
            return;
        }
        // Before the first level with an advert after it.
        Enter(14);
        if (button == Double) Win();
        else
            while (Level.MatchData.tolerantCount > 0)
            {
                var group = Level.MatchData.FirstCompleteGroup()!.Select(slot => slot.pos).ToArray();
                Level.ClearSelection();
                foreach (var pos in (int[])[.. group[..3], Level.MatchData.boardSlots.First(slot => !group.Contains(slot.pos)).pos]) Level.ToggleSlot(pos);
                Level.Submit();
            }
        Game.Run(8);
    }

    static (int Gold, int Mistakes, int Lives, int Gifts) Owned() =>
        (Gold, ModuleCenter.GetWordGameModule()!.IsPlaying() ? Level.MatchData.tolerantCount : 0, LifeMgr.Instance.Lives, Adverts.AdsTower.RemainingAds);

    static (int Gold, int Mistakes, int Lives, int Gifts) Paid(string button, (int Gold, int Mistakes, int Lives, int Gifts) before, int promised) => button switch
    {
        Double => before with { Gold = before.Gold + promised },
        GoOn => before with { Mistakes = 2 },
        Life => before with { Lives = before.Lives + 1 },
        // A random gift, which may be gold.
        _ => before with { Gold = Gold, Gifts = before.Gifts - 1 },
    };

    [Fact]
    public void A_player_who_is_not_signed_in_is_told_so()
    {
        ReachHome(24);
        Enter(14);
        LoginMgr.Instance.isLogined = false;
        var failed = 0;
        Adverts.ShowRewardAd(new() { AfterRewardCallback = () => failed = -99, FaildedCallBack = _ => failed++ });
        Game.Run(0.2);
        Assert.Equal((1, "No network. Please try again later."), (failed, new LevelPlayer(Game).Toast));
    }

    [Fact]
    public void The_banner_leaves_with_the_adverts_and_its_room_with_it()
    {
        ReachHome(24);
        Enter(14);
        Assert.Equal((true, true), (Game.IsShown("TestBanner"), Adverts.IsSuccessOpenBanner));
        Adverts.SetBannerVisible(false);
        Assert.Equal((false, true), (Game.IsShown("TestBanner"), Adverts.IsSuccessOpenBanner));
        Adverts.SetBannerVisible(true);
        Assert.True(Game.IsShown("TestBanner"));
        // The store's lower buttons are where the banner would be.
        UIManager.Instance.ShowUIForms(UIDataDefine.TestStoreUI, SValue.FromObject(new StoreProduct("any", 99)));
        Assert.Equal((false, true), (Game.IsShown("TestBanner"), Adverts.IsSuccessOpenBanner));
        UIManager.Instance.DestroyUIForms(UIDataDefine.TestStoreUI);
        Assert.True(Game.IsShown("TestBanner"));
        // Bought on another computer.
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        Enter(15);
        Assert.Equal((false, false), (Game.IsShown("TestBanner"), Adverts.IsSuccessOpenBanner));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_shop_has_no_banner_and_leaves_one_only_where_it_would_be(bool isWon)
    {
        ReachHome(24, isWon ? None : FailsToLoad);
        Enter(14);
        // The screen of a win has none; in a level it may still be loading.
        if (isWon) Win();
        Game.Run(8);
        WordMallUI.Open(TrackEvent.MallEntranceType.GameTop);
        Game.Run(1);
        TestAdverts.Instance.Trouble = None;
        Game.Run(10);
        Assert.False(Game.IsShown("TestBanner"));
        WordMallUI.Close();
        Game.Run(1);
        Assert.Equal(!isWon, Game.IsShown("TestBanner"));
    }

    [Fact]
    public void The_banner_stays_away_until_the_last_screen_that_needs_its_room_has_gone()
    {
        ReachHome(24);
        MainNavBar.Instance!.NavTo(MainNav.Rank);
        Game.Run(1);
        Assert.True(Adverts.OpenBanner());
        RankUI.Instance!._rankTypeSwitchUI.levels.button.Click();
        Game.Run(0.5);
        Assert.False(Game.IsShown("TestBanner"));
        UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(UserMgr.Instance.UserId)));
        Game.Run(0.5);
        UIManager.Instance.CloseUIForms(UIDataDefine.ProfileUI);
        Game.Run(0.5);
        Assert.False(Game.IsShown("TestBanner"));
        RankUI.Instance.CloseSubPage();
        Assert.True(Game.IsShown("TestBanner"));
    }

    [Fact]
    public void A_guide_hides_the_banner_until_it_is_over()
    {
        ReachHome(WordGameDefine.MatchStartHintUnlockLevel);
        GuideMgr.Instance.FinishGuide(LocalGuideType.WeakHomeLevelBtn);
        Assert.True(Adverts.OpenBanner());
        // One that only points leaves it there.
        Assert.Equal((true, true), (GuideMgr.Instance.StartGuide(LocalGuideType.WeakHomeLevelBtn), Game.IsShown("TestBanner")));
        LocalGuideMgr.Instance.SetGuideStatus(LocalGuideType.LEVEL_10, LocalGuideStatus.NONE);
        Assert.Equal((true, false), (GuideMgr.Instance.StartGuide(LocalGuideType.LEVEL_10), Game.IsShown("TestBanner")));
        GuideMgr.Instance.FinishGuide(LocalGuideType.LEVEL_10);
        Assert.True(Game.IsShown("TestBanner"));
    }

    [Fact]
    public void The_lobby_names_the_places_of_adverts_as_the_tables_have_them()
    {
        ReachHome(24);
        Game.RunUntil(() => BillingMgr.Instance.GetAdInfo(AdModule.AD_MODULE_ADS_TOWER) != null);
        var (tower, lives, adverts) = (ConfigHub.GetAdsTowerConfigLoader().GetConfig()!, ConfigHub.GetSystemConfigLoader().GetConfig()!, BillingMgr.Instance);
        var gift = adverts.GetRewardItem(adverts.GetAdReward(AdModule.AD_MODULE_ADS_TOWER), AdModule.AD_MODULE_ADS_TOWER, tower.advNum - 1)!;
        var life = adverts.GetRewardItem(adverts.GetAdReward(AdModule.AD_MODULE_RECOVER_ENERGY), AdModule.AD_MODULE_RECOVER_ENERGY, 0)!;
        Assert.Equal((tower.advNum, tower.rewards.goodsId, tower.rewards.count), (adverts.GetAdInfo(AdModule.AD_MODULE_ADS_TOWER)!.adCount, gift.GoodId, gift.GoodNum));
        Assert.Equal((lives.maxWatchAd, (long)PropId.LIFE, lives.watchAdNum), (adverts.GetAdInfo(AdModule.AD_MODULE_RECOVER_ENERGY)!.adCount, life.GoodId, life.GoodNum));
        Assert.Equal(WordGameDefine.MatchAdReviveToleratCount, adverts.GetAdReward(AdModule.AD_MODULE_CONTINUE_STEP).Step);
        Assert.Equal(Adverts.GetAdsConfig()!.advOpenLevel, adverts.GetAdInfo(AdModule.AD_MODULE_ADS_TOWER)!.level);
    }
}

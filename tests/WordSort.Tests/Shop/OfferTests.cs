using Engine;
using Lobby;

namespace WordSort.Tests;

/// <summary>The offers outside of the shop on the real screens, bought in the test store and told to the real lobby.</summary>
public sealed class OfferTests : IDisposable
{
    const string Paper = "Canvas/Layers/Transitions/TestStoreUI/Paper/", Popups = "Canvas/Layers/Popup/";
    const string Booking = "api/WordStoreService/postPaid", Report = "api/WordCoinBankService/SyncGoldBankReward";

    readonly KeptGame kept = KeptGame.WithOffers();

    public void Dispose()
    {
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.Run(0.5);
        kept.Dispose();
    }

    Headless Game => kept.Game;
    static PiggyBankMgr Mgr => PiggyBankMgr.Instance;
    static UserPropAsset Props => UserAssetHub.PropAsset;
    static int Gold => GoldMgr.Instance.Gold;

    /// <summary>Into the lobby, with nothing open there.</summary>
    void Reach(int? level = null)
    {
        PurchaseTests.ReachShop(kept, level);
        Game.RunUntil(() => Mgr.Bank != null);
        Decline();
    }

    void Decline()
    {
        PopUpMgr.Instance.StopPopUp();
        foreach (var open in UIManager.Instance.GetShowedUI().ToArray()) UIManager.Instance.DestroyUIForms(open.OwnerUIData!);
        Game.Run(0.5);
    }

    static void Feed(int gold) => Mgr.Collect(new() { activityId = Mgr.ActivityId, collectNum = gold });

    void Until(UIData window) => Game.RunUntil(() => UIManager.Instance.ExistUI(window), longest: 20);

    /// <summary>From the bank's window to the store's.</summary>
    void PressPrice()
    {
        UIManager.Instance.ShowUIForms(UIDataDefine.PiggyBankUI);
        Game.Run(1.5);
        Game.Tap(Popups + "PiggyBankUI/Panel/BtnPlay");
        Until(UIDataDefine.TestStoreUI);
        Game.Run(0.5);
    }

    void Restart(double days = 0)
    {
        var written = kept.Written;
        kept.Restart(() =>
        {
            using var preferences = File.Open(kept.PreferencesFile, FileMode.Open);
            preferences.SetLength(written);
        }, Game.Time.GetUtcNow().AddDays(days).AddSeconds(1));
        kept.Lobby.Switches.TakeAllBack();
        Reach();
    }

    public enum Trial { Plain, ReportCut, KilledAfterPaying, KilledForAWeek }

    [Theory]
    [InlineData(Trial.Plain)]
    [InlineData(Trial.ReportCut)]
    [InlineData(Trial.KilledAfterPaying)]
    [InlineData(Trial.KilledForAWeek)]
    public void A_piggy_bank_pays_what_was_in_it_and_once(Trial trial)
    {
        Reach(24);
        Feed(2400);
        Game.RunUntil(() => !Mgr.HasPendingRewardFiles);
        var (before, period) = (Gold, Mgr.ActivityId);
        PressPrice();
        // What comes in now is not what was sold.
        Feed(75);
        if (trial == Trial.ReportCut) kept.Lobby.Switches.Set(Report, new Switch(Trouble.CutBefore));
        if (trial is Trial.KilledAfterPaying or Trial.KilledForAWeek)
        {
            var cut = kept.Lobby.Switches.Set(Booking, new Switch(Trouble.Never));
            Game.Tap(Paper + "Pay");
            Game.RunUntil(() => cut.Met.IsCompleted);
            Restart(trial == Trial.KilledForAWeek ? 8 : 0);
        }
        else Game.Tap(Paper + "Pay");
        Game.RunUntil(() => Gold > before);
        Assert.Equal(before + 2400, Gold);
        Game.Run(2);
        if (trial == Trial.KilledForAWeek) Assert.Equal((period + 1, true), (Mgr.ActivityId, Mgr.IsOpen()));
        else Assert.False(Mgr.IsOpen());

        Restart();
        Game.Run(2);
        Assert.Equal(before + 2400, Gold);
        if (trial == Trial.KilledForAWeek) return;
        Assert.False(Mgr.IsOpen());
        Game.RunUntil(() => !Mgr.HasPendingRewardFiles);
        Restart(days: 1.1);
        Game.RunUntil(() => Mgr.IsOpen());
        Assert.Equal((period + 1, 0), (Mgr.ActivityId, Mgr.Bank!.Value.Gold));
    }

    [Fact]
    public void The_price_can_be_pressed_again_after_each_outcome()
    {
        Reach(24);
        Feed(2400);
        Game.RunUntil(() => !Mgr.HasPendingRewardFiles);
        foreach (var outcome in (string[])["Cancel", "Fail"])
        {
            PressPrice();
            Game.Tap(Paper + outcome);
            Until(UIDataDefine.BuyResultUI);
            UIManager.Instance.DestroyUIForms(UIDataDefine.BuyResultUI);
            Game.Run(0.5);
        }
        // The lobby can't be told what was collected.
        kept.Lobby.Switches.Set(Report, new Switch(Trouble.CutBefore));
        Feed(75);
        Game.Tap(Popups + "PiggyBankUI/Panel/BtnPlay");
        Game.RunUntil(() => Game.IsShown("Canvas/Layers/Toast"));
        kept.Lobby.Switches.TakeAllBack();
        Game.Tap(Popups + "PiggyBankUI/Panel/BtnPlay");
        Until(UIDataDefine.TestStoreUI);
        Assert.Equal(0, Game.World.Find(Popups + "PiggyBankUI/Panel/Loading")!.ActiveSelf ? 1 : 0);
    }

    [Fact]
    public void A_bank_whose_week_ends_before_the_players_eyes_closes_with_a_word()
    {
        Reach(24);
        Feed(75);
        UIManager.Instance.ShowUIForms(UIDataDefine.PiggyBankUI);
        Game.Run(1.5);
        kept.LeapTo(Mgr.Bank!.Value.End + 1);
        // Else the next one shows itself.
        LoginMgr.Instance.isLogined = false;
        Game.RunUntil(() => !UIManager.Instance.ExistUI(UIDataDefine.PiggyBankUI), longest: 10);
        Assert.Equal("This event is over", new LevelPlayer(Game).Toast);
    }

    [Fact]
    public void A_second_wind_brings_its_goods_and_the_level_goes_on()
    {
        Reach(24);
        for (var i = 0; i < 2; i++) UserAssetHub.LevelAsset.FinishLevel(false);
        var player = new LevelPlayer(Game);
        player.Enter();
        for (var i = 0; i < 5; i++) player.Level.CountMistake();
        UIManager.Instance.ShowUIForms(UIDataDefine.WordMistakeUI);
        Game.Run(1);
        var (gold, passes, results) = (Gold, Props.GetPropCount(PropId.PASSPROP), 0);
        EventManager.Instance.UIShow.AddListener(window => results += window == eUIName.BuyResultUI ? 1 : 0);
        Game.Tap(Popups + "WordMistakeUI/Panel/GiftLoop/Pages/1/Setback/Buy");
        Game.Run(0.5);
        Game.Tap(Paper + "Pay");
        Until(UIDataDefine.GetPropUI);
        Assert.Equal((gold + 800, passes + 2, 3, false), (Gold, Props.GetPropCount(PropId.PASSPROP), player.Level.tolerantCount, UIManager.Instance.ExistUI(UIDataDefine.WordMistakeUI)));
        Game.Run(1);
        Assert.Equal(0, results);
        Game.Tap(Popups + "GetPropUI/BtnClose");
        Until(UIDataDefine.BuyResultUI);
        UIManager.Instance.GetUI(UIDataDefine.BuyResultUI)!.OnCloseBtnDown();
        Game.Run(2);
        Assert.Equal((1, WordGameState.Playing, "2 / 3"), (results, player.State, GameGiftHub.SetbackGift.LimitText));
        // Who has more mistakes left keeps them.
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ContinueForGift(2);
        Assert.Equal(3, player.Level.tolerantCount);
    }

    [Fact]
    public void A_second_wind_that_comes_after_a_restart_mends_the_level_that_was_kept()
    {
        Reach(24);
        for (var i = 0; i < 2; i++) UserAssetHub.LevelAsset.FinishLevel(false);
        var player = new LevelPlayer(Game);
        player.Enter();
        for (var i = 0; i < 5; i++) player.Level.CountMistake();
        ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.SaveArchive();
        var passes = Props.GetPropCount(PropId.PASSPROP);
        WordMallItemBase.Buy(GameGiftHub.SetbackGift.GetMallItem()!);
        Game.Run(0.5);
        var cut = kept.Lobby.Switches.Set(Booking, new Switch(Trouble.Never));
        Game.Tap(Paper + "Pay");
        Game.RunUntil(() => cut.Met.IsCompleted);
        Restart();
        Game.RunUntil(() => Props.GetPropCount(PropId.PASSPROP) > passes);
        Decline();
        player = new LevelPlayer(Game);
        player.Enter();
        Assert.Equal((true, 3), (player.Level.isResumedFromArchive, player.Level.tolerantCount));
    }

    [Fact]
    public void One_offer_opens_in_half_a_day_and_a_purchase_shows_its_reward()
    {
        UIData[] offers = [UIDataDefine.NewUserGiftUI, UIDataDefine.RemoveAdsGiftUI, UIDataDefine.PiggyBankUI];
        _ = kept.Lobby;
        Game.RunUntil(() => GameMain.Inst != null);
        UserAssetHub.LevelAsset.SetLevel(24);
        var seen = new List<eUIName>();
        EventManager.Instance.UIShow.AddListener(window =>
        {
            if (Array.Exists(offers, offer => offer.name == window)) seen.Add(window);
            Assert.InRange(UIManager.Instance.GetShowedUI().Count(open => Array.IndexOf(offers, open.OwnerUIData) >= 0), 0, 1);
        });
        Until(offers[0]);
        Game.Run(1);
        var gold = Gold;
        Game.Tap(Popups + "NewUserGiftUI/Panel/Buy");
        Game.Run(0.5);
        Game.Tap(Paper + "Pay");
        Until(UIDataDefine.GetPropUI);
        Assert.Equal((gold + 1500, false, false), (Gold, GameGiftHub.NewUserGift.CanShow, UIManager.Instance.ExistUI(offers[0])));
        Game.Run(1.5);
        Game.Tap(Popups + "GetPropUI/BtnClose");
        // A guest learns once where his purchases are kept.
        Until(UIDataDefine.GuestPayTipUI);
        UIManager.Instance.GetUI(UIDataDefine.GuestPayTipUI)!.OnCloseBtnDown();
        Game.Run(1);

        // The next time that the player rests there the bank follows, and half a day later the other one.
        Rest(offers[2]);
        // The lobby hears of the purchase, and tells another computer of the player.
        Game.RunUntil(() => kept.Await(LobbyApi.GetNewUserPackPurchaseState()).isPurchase);
        Game.Time.Advance(TimeSpan.FromHours(13));
        Rest(offers[1]);
        Assert.Equal(new[] { offers[0].name, offers[2].name, offers[1].name }, seen);

        void Rest(UIData offer)
        {
            MainNavBar.Instance!.NavTo(MainNav.Home, force: true, SValue.FromEnum(EnterHomeType.Match));
            Until(offer);
            Game.Run(0.5);
            UIManager.Instance.GetUI(offer)!.OnCloseBtnDown();
            Game.Run(1);
        }
    }

    [Fact]
    public void Who_looks_at_an_offer_is_left_alone_for_half_a_day()
    {
        Reach(24);
        Game.Time.Advance(TimeSpan.FromHours(13));
        var offers = PopUpDataFactory.GetPopUpList().OfType<OfferPopUpData>().ToArray();
        Assert.Single(offers, offer => offer.CanPopUp());
        Game.Tap($"{LevelPlayer.Home}/Left/{RefreshType.RemoveAds}");
        Game.Run(0.5);
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.RemoveAdsGiftUI));
        Assert.DoesNotContain(offers, offer => offer.CanPopUp());
    }
}

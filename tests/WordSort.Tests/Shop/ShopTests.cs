/*
 * Checks the shop's daily offers: their prices, how often each can be used, their renewal at
 * midnight, and what survives a kill or a fresh installation. Offer finds a button by its place,
 * Price reads its caption, and Press clicks it and closes the window of goods if one appears.
 * PassDay moves the lobby's clock and lets the game fetch the new time, while a restart can move
 * the game's own. WordMallMgr's cache, read through Left, holds the remaining uses that the
 * captions should reflect. Two tests look at a purchase made from within a level and at the
 * advertised discounts.
 */
using Lobby;

namespace WordSort.Tests;

/// <summary>The shop's window, the limits of its day, and what a level has from it.</summary>
public sealed class ShopTests : IDisposable
{
    const string State = "api/WordStoreService/GetPurchaseState", Paper = "Canvas/Layers/Transitions/TestStoreUI/Paper/";
    /// <summary>
    /// Places in the list of daily offers, not ids. The place for money is the one whose remaining
    /// uses are in leftTime_prop2.
    /// </summary>
    const int FreeGold = 0, StartHints = 1, ForMoney = 2;

    readonly KeptGame kept = KeptGame.Played();

    public ShopTests() => PurchaseTests.ReachShop(kept, 23);

    public void Dispose() => kept.Dispose();

    static int Gold => GoldMgr.Instance.Gold;
    static int Hints => UserAssetHub.PropAsset.GetPropCount(PropId.MATCHSTARTHINTPROP);
    static WordMallData Left => WordMallMgr.Instance.GetCache().Value;
    static WordMallUI Shop => UIManager.Instance.GetUI<WordMallUI>(UIDataDefine.MallUI)!;

    void OpenShop()
    {
        if (!UIManager.Instance.ExistUI(UIDataDefine.MallUI)) WordMallUI.Open(TrackEvent.MallEntranceType.HomeTop);
        kept.Game.Run(0.5);
    }

    MallPriceButton Offer(int place)
    {
        OpenShop();
        // Single fails both when no list is active and when two are, so a leftover copy of the
        // list would be noticed here.
        return Shop.Owner.GetInChildren<TodayLimitItem>().Single(item => item.Owner.Active).Items[place].btn;
    }

    /// <summary>
    /// A button holds several captions for its different states, and exactly one may be showing.
    /// </summary>
    string Price(int place) => Offer(place).Owner.GetInChildren<UIText>().Single(text => text.Owner.Active).Content;

    void Press(int place)
    {
        Offer(place).button.Click();
        kept.Game.Run(0.5);
        // No window of goods means that nothing was given at once, as with too little gold or when
        // the store asks for money. What opened instead is left for the caller.
        if (!UIManager.Instance.ExistUI(UIDataDefine.GetPropUI)) return;
        kept.Game.Tap("Canvas/Layers/Popup/GetPropUI/BtnClose");
        kept.Game.Run(3);
    }

    /// <summary>By the lobby's clock: a leap of the game's own would overtake its requests.</summary>
    void PassDay()
    {
        kept.Lobby.ClockShift += TimeSpan.FromDays(1);
        // The shift alone changes nothing in the game until it has asked for the time, so the
        // answer is awaited.
        kept.Await(LoginMgr.Instance.SyncServerTime());
    }

    [Fact]
    public void Each_offer_of_the_day_gives_what_it_says_as_often_as_it_says()
    {
        var (gold, hints) = (Gold, Hints);
        Assert.Equal(("Free", "400", "$0.99"), (Price(FreeGold), Price(StartHints), Price(ForMoney)));
        Press(FreeGold);
        // The free gold is used up and the same place now offers adverts, with three of three
        // left.
        Assert.Equal((gold + 30, $"{gold + 30}", "3/3"), (Gold, Shop.txtGoldNum.Content, Price(FreeGold)));
        Assert.False(WordMallMgr.Instance.HasFreeReward);
        // The slip asks for what the shop has said.
        Press(ForMoney);
        Assert.Equal("$0.99", kept.Game.Read(Paper + "Field/Price"));
        kept.Game.Tap(Paper + "Cancel");
        kept.Game.Run(1);
        // Who can't pay keeps his gold.
        Press(StartHints);
        Assert.Equal((gold + 30, hints), (Gold, Hints));
        GoldMgr.Instance.AddGold(2500);
        // Five at 400 take 2000 of the 2500, so 500 stay, and five times 10 hints make 50. The
        // fifth press also uses up the offer.
        for (var i = 0; i < 5; i++) Press(StartHints);
        Assert.Equal((gold + 30 + 500, hints + 50, "Sold out"), (Gold, Hints, Price(StartHints)));
        // More than all can be used by two computers at once.
        Left.leftTime_prop2 = -1;
        Shop.Refresh();
        Assert.Equal("Sold out", Price(ForMoney));
    }

    public enum Night { WithLobby, WithoutLobby, GameClosed, GameClosedWithoutLobby }

    [Theory]
    [InlineData(Night.WithLobby)]
    [InlineData(Night.WithoutLobby)]
    [InlineData(Night.GameClosed)]
    [InlineData(Night.GameClosedWithoutLobby)]
    public void Every_midnight_brings_the_offers_back(Night night)
    {
        // The second one shows that the first has not ended the countdown for good.
        for (var day = 0; day < 2; day++)
        {
            Press(FreeGold);
            Assert.Equal("3/3", Price(FreeGold));
            // Only the request for the shop's state fails. The clock can still be fetched, so the
            // renewal has to come from the game itself.
            if (night is Night.WithoutLobby or Night.GameClosedWithoutLobby) kept.Lobby.Switches.Set(State, new Switch(Trouble.CutBefore));
            if (night is Night.WithLobby or Night.WithoutLobby) PassDay();
            else
            {
                kept.Restart(time: kept.Game.Time.GetUtcNow().AddDays(1));
                // Waits for the login too, since the day is reckoned by the server's time.
                kept.Game.RunUntil(() => MainNavBar.Instance != null && LoginMgr.Instance.LoginFinish);
                PopUpMgr.Instance.StopPopUp();
            }
            kept.Game.RunUntil(() => Left.leftTime_FreeGold == 1);
            kept.Game.Run(8);
            Assert.Equal((1, 3, 5, "Free"), (Left.leftTime_FreeGold, Left.leftTime_WatchAdGold, Left.leftTime_prop1, Price(FreeGold)));
            // The next midnight has to lie ahead, and by no more than one day: 24 × 60 × 60 × 1000
            // = 86,400,000 ms. Zero or less would mean that the countdown still stands at a
            // midnight gone by.
            Assert.InRange(WordMallMgr.Instance.nextZero - TimeHelper.GetServerTimeMs(), 1, 86_400_000);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_advert_across_midnight_takes_none_of_the_new_day(bool forLife)
    {
        // Uses up the free gold first, so that the same button shows an advert further down.
        Press(FreeGold);
        kept.Game.RunUntil(() => AppLovinUtils.Instance.IsAdReady(eAdType.Reward));
        for (var i = 0; i < 3; i++) LifeMgr.Instance.ConsumeLife();
        var gold = Gold;
        if (forLife)
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
            kept.Game.Run(1);
            kept.Game.Tap("Canvas/Layers/Popup/MoreLifeUI/Panel/adBtn");
        }
        else Offer(FreeGold).button.Click();
        kept.Game.Run(1);
        // The advert was opened on the old day and is closed on the new one, so its use must not
        // be counted against the fresh limits.
        PassDay();
        kept.Game.Run(8);
        kept.Game.Tap("TestFilm/Close");
        kept.Game.Run(0.5);
        Assert.Equal((1, 3, 3), (Left.leftTime_FreeGold, Left.leftTime_WatchAdGold, LifeMgr.Instance.AdLivesLeft));
        // The reward itself is still due: 30 gold from the shop, but none when the advert was
        // watched for a life.
        Assert.Equal(forLife ? gold : gold + 30, Gold);
    }

    [Fact]
    public void Another_computer_knows_what_was_used()
    {
        Press(FreeGold);
        WordMallItemBase.Buy(new() { itemInfo = ConfigHub.GetMallLoader().GetItemById(10002) });
        kept.Game.Run(0.5);
        kept.Game.Tap(Paper + "Pay");
        kept.Game.RunUntil(() => Left.purchased_coin_pack_ids.Count == 1);
        // What was told arrives, then the game is as on its first day.
        kept.Game.Run(2);
        // The restart below removes the local record, so requests still under way would take the
        // only trace of the purchase with them.
        kept.Game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
        kept.Restart(() => File.Delete(kept.PreferencesFile));
        PurchaseTests.ReachShop(kept);
        Assert.Equal((0, 3), (Left.leftTime_FreeGold, Left.leftTime_WatchAdGold));
        Assert.Equal([10002], Left.purchased_coin_pack_ids);
    }

    [Fact]
    public void A_kill_leaves_price_and_goods_or_neither()
    {
        GoldMgr.Instance.AddGold(400);
        var (gold, hints, before) = (Gold, Hints, kept.Written);
        Offer(StartHints).button.Click();
        // Read right after the click with no frame run, so the purchase has to be written by the
        // click itself.
        var after = kept.Written;
        // Tries the full length, one byte less, and the middle of what the purchase added. The
        // last two tear the record apart.
        foreach (var written in (long[])[after, after - 1, (before + after) / 2])
        {
            // Each time a little less of it was written.
            kept.Restart(() =>
            {
                using var file = File.Open(kept.PreferencesFile, FileMode.Open);
                // Min keeps the cut from growing a file that is already shorter, as SetLength
                // would lengthen it.
                file.SetLength(Math.Min(written, file.Length));
            });
            kept.Game.RunUntil(() => GameMain.Inst != null);
            // Gold decides which of the two states is expected: untouched with 5 uses left, or 400
            // gold less, 10 hints more and 4 left. A mixture fails.
            Assert.Equal(Gold == gold ? (gold, hints, 5) : (gold - 400, hints + 10, 4), (Gold, Hints, Left.leftTime_prop1));
        }
        // After the deepest cut the purchase must be gone, which shows that the loop did reach the
        // torn case.
        Assert.Equal(gold, Gold);
    }

    [Fact]
    public void Who_runs_out_of_gold_in_a_level_gets_some_and_is_back_in_it()
    {
        var player = new LevelPlayer(kept.Game);
        player.Enter();
        GoldMgr.Instance.SpendGold(Gold);
        var words = player.Read();
        OpenShop();
        kept.Game.Tap("Canvas/Layers/Fixed/MallUI/Top/BtnClose");
        kept.Game.Run(1);
        // Closing the shop must leave the level alone on the screen, without the lobby's home
        // behind it.
        Assert.Equal(["WordMatchUI"], UIManager.Instance.GetShowedUI().Select(window => window.Owner.Name));
        Assert.False(kept.Game.World.Find(LevelPlayer.Home)!.Active);

        OpenShop();
        WordMallItemBase.Buy(new() { itemInfo = ConfigHub.GetMallLoader().GetItemById(10008) });
        kept.Game.Run(0.5);
        kept.Game.Tap(Paper + "Pay");
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        kept.Game.Run(1);
        kept.Game.Tap("Canvas/Layers/Popup/BuyResultUI/Panel/BtnContinue");
        kept.Game.Run(1);
        // All gold was spent before, so the 1400 come from the basket alone.
        Assert.Equal((1400, WordGameState.Playing), (Gold, player.State));
        Assert.Equal(words, player.Read());
    }

    [Fact]
    public void Discounts_are_true_against_the_prices_in_a_level()
    {
        var prices = ConfigHub.GetLevelConfigLoader().GetConfig()!;
        var seen = new HashSet<int>();
        var coins = ConfigHub.GetMallLoader().GetItemById(10002)!;
        for (var day = 0; day < 7; day++)
        {
            PassDay();
            var offers = kept.Await(LobbyApi.GetPurchaseState()).today_limited_config!;
            // What the offered number would cost in a level: the price of a pack divided by its
            // size, times the number. The cast to double keeps the division from dropping the
            // fraction.
            var inLevel = offers.cash_prop_num * ((PropId)offers.cash_prop_id switch
            {
                PropId.HINTPROP => (double)prices.payPropPhrase / prices.propPhraseCount,
                PropId.CONNECTPROP => (double)prices.payPropCorrelation / prices.propCorrelationCount,
                _ => (double)prices.payPropClon / prices.propClonCount,
            });
            Assert.Equal(coins.price, offers.cash_prop_price);
            // Compares the coins that the same money buys with the cost in a level. If the pack
            // had 500 coins and the level took 2000, the discount would be 75. The cast cuts off
            // the fraction, so it is never overstated.
            Assert.Equal((int)(100 * (1 - coins.goods.goodsInfos[0].count / inLevel)), offers.cash_prop_discount);
            // The usual price is 400, so an offer at 300 has to announce 25.
            Assert.Equal(offers.prop_discount, 100 - 100 * offers.prop_price / 400);
            seen.Add(offers.cash_prop_id);
        }
        // Within a week each of the three kinds has its turn, so each branch of the switch above
        // was checked.
        Assert.Equal(3, seen.Count);
    }
}

/*
 * Drives purchases through the shop, a test store and a local lobby, and checks that paid goods
 * arrive once and unpaid ones not at all. The constructor brings a kept game into the lobby, Press
 * goes from the shop to the store's window, and Pay confirms there. Kill then restarts the game on
 * files cut back to a chosen point, and ReachShop leads into the lobby again. Owned, taken before
 * and after, is the measure of what was given, while IsPending tells whether the store still holds
 * the order open. A test therefore has to take its snapshot before it pays.
 */
using Lobby;
using wordmsg.game;

namespace WordSort.Tests;

/// <summary>Purchases on the real screens and against the real lobby, killed and cut at every point: the goods arrive, and once.</summary>
public sealed class PurchaseTests : IDisposable
{
    const string Booking = "api/WordStoreService/postPaid", Paper = "Canvas/Layers/Transitions/TestStoreUI/Paper/";
    const long Coins = 10002, Basket = 10008, Month = 10010, OfferOfTheDay = 10012, SecondWind = 10014;

    readonly KeptGame kept = KeptGame.Played();

    public PurchaseTests() => ReachShop(kept, 23);

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// Built from PathDefine on each read. Kill takes it into a local before the restart, so its
    /// callback works with a path that is already settled.
    /// </summary>
    static string StoreFile => PathDefine.Store + "orders";
    static UserPropAsset Props => UserAssetHub.PropAsset;
    static MallItem Item(long id) => ConfigHub.GetMallLoader().GetItemById(id)!;
    /// <summary>
    /// Goes through the mall table to get from the id to the store's product name. A product
    /// without a row has to be asked for by its name directly.
    /// </summary>
    static bool IsPending(long id) => TestStore.Instance.IsPending(Item(id).googleOutId);

    /// <summary>All that the shop sells, as the player has it.</summary>
    static (int Gold, int Hints, int Connects, int Passes, bool WithoutAdverts) Owned =>
        (GoldMgr.Instance.Gold, Props.GetPropCount(PropId.HINTPROP), Props.GetPropCount(PropId.CONNECTPROP), Props.GetPropCount(PropId.PASSPROP), Props.HasRemoveAds);

    /// <summary>Into the lobby, until it has told what is left in the shop.</summary>
    internal static void ReachShop(KeptGame kept, int? level = null)
    {
        // Read only for its effect, before any frame runs: the value itself is thrown away.
        _ = kept.Lobby;
        kept.Game.RunUntil(() => GameMain.Inst != null);
        // Only a first start passes a level. After a kill it is left out, so the saved progress is
        // what counts.
        if (level is { } passed) UserAssetHub.LevelAsset.SetLevel(passed);
        kept.Game.RunUntil(() => MainNavBar.Instance != null && WordMallMgr.Instance.IsLimitShow);
        // Windows that the lobby opens on its own would get in the way of the taps and of the
        // checks for a window.
        PopUpMgr.Instance.StopPopUp();
        kept.Game.Run(1);
    }

    /// <summary>From the press on the price to the store's window.</summary>
    void Press(long id)
    {
        WordMallUI.Open(TrackEvent.MallEntranceType.HomeTop);
        // The offer of the day is taken from the list that the shop holds for today, at its third
        // place, because its contents change with the day. The others come straight from the
        // table.
        var offer = id == OfferOfTheDay ? WordMallMgr.Instance.GetGoodsInfo(CommodityType.ITEM_TODAY_LIMIT)!.dailyLimitItem[2].mallItem! : Item(id);
        WordMallItemBase.Buy(new() { itemInfo = offer });
        kept.Game.Run(0.5);
    }

    void Pay() => kept.Game.Tap(Paper + "Pay");

    /// <summary>Ends the game as a kill does, with the files as they were.</summary>
    void Kill(long written, byte[]? orders = null, TimeSpan after = default)
    {
        var file = StoreFile;
        // Cutting the preferences to an earlier length drops whatever was appended after that
        // point, as if the process had ended there. The store's own file is put back only when
        // orders is given; with null it stays as the last run left it.
        kept.Restart(() =>
        {
            using (var preferences = File.Open(kept.PreferencesFile, FileMode.Open)) preferences.SetLength(written);
            if (orders != null) File.WriteAllBytes(file, orders);
        }, kept.Game.Time.GetUtcNow() + after + TimeSpan.FromSeconds(1));
        // Trouble set for the killed run would otherwise meet the new one too, and the waiting
        // order could not be booked.
        kept.Lobby.Switches.TakeAllBack();
        ReachShop(kept);
    }

    /// <summary>
    /// The points differ in what survives. StoreOpen has no payment; Paid and Booked have one whose
    /// booking got no answer; PaidOut has the goods saved but the store's file from before it was
    /// told; Acknowledged has both.
    /// </summary>
    public enum Moment { StoreOpen, Paid, Booked, PaidOut, Acknowledged }

    [Theory]
    [InlineData(Coins, Moment.StoreOpen)]
    [InlineData(Coins, Moment.Paid)]
    [InlineData(Coins, Moment.Booked)]
    [InlineData(Coins, Moment.PaidOut)]
    [InlineData(Coins, Moment.Acknowledged)]
    [InlineData(Month, Moment.Paid)]
    [InlineData(Month, Moment.Booked)]
    [InlineData(Month, Moment.PaidOut)]
    [InlineData(OfferOfTheDay, Moment.StoreOpen)]
    [InlineData(OfferOfTheDay, Moment.Paid)]
    [InlineData(OfferOfTheDay, Moment.Booked)]
    [InlineData(OfferOfTheDay, Moment.PaidOut)]
    public void A_kill_neither_takes_the_goods_nor_gives_them_twice(long id, Moment killed)
    {
        var before = Owned;
        Press(id);
        Assert.Equal(before, Owned);
        // The next day offers something else.
        var after = id == OfferOfTheDay ? TimeSpan.FromDays(1) : default;
        if (killed == Moment.StoreOpen) Kill(kept.Written, after: after);
        else if (killed is Moment.Paid or Moment.Booked)
        {
            // Both cases end without an answer to the game and differ only in the kind of trouble.
            // Met completes once the booking has run into it, so the kill can't come too early.
            var trouble = kept.Lobby.Switches.Set(Booking, new Switch(killed == Moment.Paid ? Trouble.CutBefore : Trouble.Never));
            Pay();
            kept.Game.RunUntil(() => trouble.Met.IsCompleted);
            Assert.Equal(before, Owned);
            Kill(kept.Written, after: after);
        }
        else
        {
            // A window tells of the goods as soon as they are saved, and before the store hears of it.
            (long Written, byte[] Orders)? saved = null;
            // Listens before paying, because the moment between saving the goods and telling the
            // store is over by the time RunUntil returns. The ??= keeps the first such moment if
            // the window is announced again.
            EventManager.Instance.UIShow.AddListener(window =>
            {
                if (window == eUIName.GetPropUI) saved ??= (kept.Written, File.ReadAllBytes(StoreFile));
            });
            Pay();
            kept.Game.RunUntil(() => saved != null && !IsPending(id));
            // For PaidOut the old orders go back beside preferences that already hold the goods,
            // so the new run meets a paid order it has served before. For Acknowledged null leaves
            // the store's present file.
            Kill(saved!.Value.Written, killed == Moment.PaidOut ? saved.Value.Orders : null, after);
        }
        kept.Game.RunUntil(() => !IsPending(id));
        // Leaves time for goods that might still come a second time after the order is closed.
        kept.Game.Run(2);

        var expected = before;
        if (killed != Moment.StoreOpen)
        {
            // Coins brings 500 + 100 = 600 gold, the month 300 + 50 = 350 and no adverts, the
            // daily offer 25 hints. With StoreOpen nothing was paid, so expected stays equal to
            // before.
            if (id == Coins) expected.Gold += 500 + 100;
            if (id == Month) (expected.Gold, expected.WithoutAdverts) = (before.Gold + 300 + 50, true);
            if (id == OfferOfTheDay) expected.Hints += 25;
        }
        Assert.Equal(expected, Owned);
        // An order of yesterday leaves today's offer alone.
        if (id == OfferOfTheDay) Assert.Equal(1, WordMallMgr.Instance.GetCache().Value.leftTime_prop2);
        // And so it stays.
        Kill(kept.Written);
        Assert.Equal(expected, Owned);
    }

    [Fact]
    public void What_was_paid_outlasts_a_clearing_of_all_data()
    {
        var trouble = kept.Lobby.Switches.Set(Booking, new Switch(Trouble.Never));
        Press(OfferOfTheDay);
        Pay();
        kept.Game.RunUntil(() => trouble.Met.IsCompleted);
        GameDefine.ClearLocalData();
        // Has to come before the kill: kept.Written is read after it, so the cut keeps the
        // clearing instead of undoing it.
        PlayerPrefsUtils.Save();
        Kill(kept.Written, after: TimeSpan.FromDays(1));
        kept.Game.RunUntil(() => !IsPending(OfferOfTheDay));
        // The hints the cleared game starts with are not known here. At least 25 shows that the
        // order was delivered, and less than 50 that it was not delivered twice.
        Assert.InRange(Owned.Hints, 25, 49);
    }

    [Fact]
    public void A_lost_answer_is_asked_for_again()
    {
        var before = Owned;
        // Only the first booking loses its answer, so a repeated one gets through. Were both paid
        // out, the gold would rise by 1200 and not by 600.
        kept.Lobby.Switches.Set(Booking, new Switch(Trouble.CutAfter, Once: true));
        Press(Coins);
        Pay();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.GetPropUI), longest: 10);
        Assert.Equal((before.Gold + 600, false), (Owned.Gold, UIManager.Instance.ExistUI(UIDataDefine.NetLoadingUI)));
        kept.Game.RunUntil(() => !IsPending(Coins));
    }

    [Fact]
    public void A_late_order_comes_as_what_it_is_and_leaves_the_present_purchase_alone()
    {
        var before = Owned;
        // Without Once the trouble lasts until TakeAllBack, so every repeated booking fails as
        // well and the order is left pending.
        kept.Lobby.Switches.Set(Booking, new Switch(Trouble.CutBefore));
        Press(Coins);
        Pay();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        Assert.Equal((before, true), (Owned, IsPending(Coins)));
        UIManager.Instance.DestroyUIForms(UIDataDefine.BuyResultUI);
        kept.Lobby.Switches.TakeAllBack();

        Press(Basket);
        // The lobby answers again: the order that waits is told to it.
        WordMallMgr.Instance.QueryPurchaseState();
        kept.Game.RunUntil(() => !IsPending(Coins));
        // Only the 600 of the older order are there. The basket's window is still open and unpaid,
        // which is why the Pay below can tap it.
        Assert.Equal(before with { Gold = before.Gold + 600 }, Owned);
        Pay();
        // Coins bring no hints, so more hints can only mean that the basket has come.
        kept.Game.RunUntil(() => Owned.Hints > before.Hints && !IsPending(Basket));
        kept.Game.Run(1);
        Assert.Equal((before.Gold + 600 + 1400, before.Hints + 3, before.Connects + 3, before.Passes + 1, false), Owned);
    }

    [Fact]
    public void What_can_not_be_confirmed_waits_and_holds_up_nothing()
    {
        var before = Owned;
        kept.Lobby.Switches.Set(Booking, new Switch(Trouble.Refuse, Code: 2, Once: true));
        Press(Coins);
        Pay();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        UIManager.Instance.DestroyUIForms(UIDataDefine.BuyResultUI);
        kept.Lobby.Switches.TakeAllBack();
        // A product that the table lacks.
        TestStore.Instance.Pay(new("of.another.time", 99));
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        Assert.Equal(before, Owned);
        Assert.True(TestStore.Instance.IsPending("of.another.time"));

        // Another press on the price delivers the order that is paid.
        UIManager.Instance.DestroyUIForms(UIDataDefine.BuyResultUI);
        Press(Coins);
        // A paid order is still waiting for this product, so the press must not ask for money
        // again.
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.TestStoreUI));
        kept.Game.RunUntil(() => !IsPending(Coins));
        Assert.Equal(before with { Gold = before.Gold + 600 }, Owned);

        // The player knows of the other one, also after a new start.
        Kill(kept.Written);
        kept.Game.RunUntil(() => kept.Game.Errors.Any(static error => error.Contains("no item for of.another.time")));
        kept.Game.Run(1);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
    }

    [Fact]
    public void Goods_that_a_listener_could_not_give_come_again()
    {
        const long piggyBank = 10001;
        var (before, bank) = (GoldMgr.Instance.Gold, PiggyBankMgr.Instance);
        kept.Game.RunUntil(() => bank.IsOpen());
        // An order of which nobody knows what was in the bank, and there is none that could take its place.
        WordMallItemBase.Buy(new() { itemInfo = Item(piggyBank) });
        kept.Game.Run(0.5);
        Pay();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        // The money is taken but nothing is given, and the order stays open, so a later try can
        // still deliver it.
        Assert.Equal((before, true), (GoldMgr.Instance.Gold, IsPending(piggyBank)));
        // He is told once.
        UIManager.Instance.DestroyUIForms(UIDataDefine.BuyResultUI);
        IAPUtils.Instance.RestoreTransactions();
        // The first error comes from the payment, the second from the restore. Waiting for two
        // makes sure the second try has failed before the window is looked for.
        kept.Game.RunUntil(() => kept.Game.Errors.Count(static error => error.Contains("Nobody knows what was in the bank")) == 2);
        kept.Game.Run(1);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        bank.Collect(new() { activityId = bank.ActivityId, collectNum = 2100 });
        IAPUtils.Instance.RestoreTransactions();
        kept.Game.RunUntil(() => !IsPending(piggyBank));
        // With the order closed, one more restore must add nothing: 2100 in the bank gives 2100,
        // not 4200.
        IAPUtils.Instance.RestoreTransactions();
        kept.Game.Run(1);
        Assert.Equal(before + 2100, GoldMgr.Instance.Gold);
    }

    public enum Gap { NoGoods, UnknownType, UnknownGoods }

    [Theory]
    [InlineData(Coins, Gap.UnknownType)]
    [InlineData(Coins, Gap.UnknownGoods)]
    [InlineData(Basket, Gap.NoGoods)]
    [InlineData(SecondWind, Gap.NoGoods)]
    [InlineData(SecondWind, Gap.UnknownGoods)]
    public void An_order_that_the_game_cant_give_waits_for_a_table_that_it_knows(long id, Gap gap)
    {
        var (before, original) = (Owned, ConfigHub.GetMallLoader().GetItems());
        // Only the row with this id is changed. UnknownGoods keeps the known goods and adds one
        // that the game lacks, and the player must then get none of them: a part given now would
        // come again with the whole.
        Publish(1, [.. original.Select(item => item.id != id ? item : gap switch
        {
            Gap.UnknownType => item with { type = (ItemTypeEnum)99 },
            Gap.UnknownGoods => item with { goods = new() { goodsInfos = [.. item.goods.goodsInfos, new() { goodsId = 9001, count = 1 }] } },
            _ => item with { goods = new() },
        })]);
        Press(id);
        Pay();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI));
        Assert.Equal("Paid, and soon with you", kept.Game.Read("Canvas/Layers/Popup/BuyResultUI/Panel/Heading"));
        Assert.Equal((before, true), (Owned, IsPending(id)));

        // It comes with every start, and the player knows.
        Kill(kept.Written);
        kept.Game.RunUntil(() => kept.Game.Errors.Any(static error => error.Contains("nobody gives")));
        kept.Game.Run(1);
        Assert.Equal((before, true, false), (Owned, IsPending(id), UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI)));

        // The untouched rows under a higher version make the order deliverable, and it arrives
        // without another press or restart.
        Publish(2, original);
        kept.Game.RunUntil(() => !IsPending(id));
        var after = Owned;
        Assert.Equal(before.Gold + id switch { Coins => 500 + 100, Basket => 1400, _ => 800 }, after.Gold);
        IAPUtils.Instance.RestoreTransactions();
        Kill(kept.Written);
        Assert.Equal(after, Owned);
    }

    /// <summary>The lobby has another table for the shop.</summary>
    void Publish(long version, IReadOnlyList<MallItem> rows)
    {
        var text = JsonConvertUtils.ToJson(new MallConfig { mallItems = [.. rows] });
        kept.Lobby.Get<Files>().Publish(TableList.Game, (int)GameCfgType.MallType, "Mall", () => (version, text));
        ConfigMgr.Instance.CheckServerVersions();
        // Compares the loaded rows in the same written form as the published text, so the test
        // goes on only when the new table is really in use.
        kept.Game.RunUntil(() => JsonConvertUtils.ToJson(new MallConfig { mallItems = [.. ConfigHub.GetMallLoader().GetItems()] }) == text);
    }

    [Fact]
    public void What_was_said_counts_although_the_stores_window_goes_with_its_screen()
    {
        var before = Owned;
        Press(Coins);
        Pay();
        // The window goes right after the tap, with no frames run for the purchase in between. The
        // answer already given must still reach the buyer.
        UIManager.Instance.DestroyUIForms(UIDataDefine.TestStoreUI);
        kept.Game.RunUntil(() => !UIManager.Instance.ExistUI(UIDataDefine.NetLoadingUI), longest: 10);
        Assert.Equal(before with { Gold = before.Gold + 600 }, Owned);
    }

    [Theory]
    [InlineData("Cancel")]
    [InlineData("Fail")]
    public void Nothing_is_given_for_nothing(string button)
    {
        var before = Owned;
        Press(Coins);
        kept.Game.Tap(Paper + button);
        kept.Game.Run(1);
        Assert.Equal((before, false, true), (Owned, IsPending(Coins), UIManager.Instance.ExistUI(UIDataDefine.BuyResultUI)));
        UIManager.Instance.DestroyUIForms(UIDataDefine.BuyResultUI);
        Press(Coins);
        // No order is left behind, so the store asks afresh. After a paid order the same press
        // would deliver without this window.
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.TestStoreUI));
    }
}

/*
 * Shows the offers of the day and takes payment for them in money, gold, adverts or not at all.
 * TodayLimitItem deals the offers out to its slots; in each, RefreshData draws the button and
 * OnClick carries out what it promises. Both test the cases in the same order: sold out, money,
 * free, advert, gold. They must stay in step, or a button would do something other than it shows.
 * What is left of each offer lies in the shop's cache, which the slots share and read anew each
 * time.
 */
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>The three offers of the day, and how long it lasts.</summary>
public sealed class TodayLimitItem : WordMallItemBase
{
    /// <summary>In the order of the offers.</summary>
    public List<TodayLimitPropItem> Items = [];
    public ActivityCommonTimer m_commonTimer = null!;

    public override void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        base.Show(entry, window, index, expoSource);
        // The slot's index picks the offer, so the entry needs at least as many offers as there
        // are slots.
        foreach (var (place, offer) in Items.Index()) offer.RefreshData(entry.dailyLimitItem[place], place);
        // The next day redraws the list.
        m_commonTimer.SetTime(WordMallMgr.Instance.nextZero, null);
    }
}

/// <summary>One offer of the day.</summary>
public sealed class TodayLimitPropItem : Component
{
    const int FreeGold = 0;
    const float PileScale = 0.74f, GoodsScale = 0.9f;

    MinDailyLimitItem offer = new();
    int place;

    public Image topIcon = null!;
    public UIText txtCount = null!;
    public MallFlag discount = null!;
    public MallPriceButton btn = null!;

    static WordMallData Left => WordMallMgr.Instance.GetCache().Value;

    /// <summary>
    /// Both are needed: the offer must include free goods, and the cache must have some left today.
    /// </summary>
    bool HasFreeTime => offer.freeCount > 0 && Left.leftTime_FreeGold > 0;

    /// <summary>
    /// A money offer is judged by its own counter, whatever its slot. The first slot closes only
    /// when free goods and adverts are both used up: none free but 2 adverts left keeps it open.
    /// The others share leftTime_prop1.
    /// </summary>
    bool IsSoldOut => offer switch
    {
        { mallItem: not null } => Left.leftTime_prop2 <= 0,
        _ when place == FreeGold => !HasFreeTime && Left.leftTime_WatchAdGold <= 0,
        _ => Left.leftTime_prop1 <= 0,
    };

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btn.button, OnClick);
    }

    public void RefreshData(MinDailyLimitItem shown, int index)
    {
        (offer, place) = (shown, index);
        // One of the two sources must be set and hold something. Only its first goods are drawn,
        // though Give hands over all of mallPropItems.
        var goods = (offer.mallItem?.goods ?? offer.mallPropItems)!.goodsInfos[0];
        var isGold = GoodsInfoHelper.IsGold(goods.goodsId);
        topIcon.Sprite = isGold ? GoodsInfoHelper.GetPileIcon(goods.goodsId, 1) : GoodsInfoHelper.GetGoodsIcon(goods.goodsId);
        topIcon.SetNativeSize();
        topIcon.Box.Scale = new(isGold ? PileScale : GoodsScale);
        txtCount.Content = PropAssetHelper.CountLabel(goods.count);
        discount.Show("shop_off", offer.discount);
        // An advert's label counts what is left, not what was watched: 2 left of 3 reads "2/3".
        // For a player who has removed adverts it reads as free, yet a press still goes through
        // WatchAdvert.
        if (IsSoldOut) btn.Show(MallPrice.SoldOut, LangMgr.Instance.GetUIText("shop_soldOut"));
        else if (offer.mallItem is { } item) btn.Show(MallPrice.Money, IAPUtils.Instance.GetPriceText(item));
        else if (HasFreeTime) btn.Show(MallPrice.Free, LangMgr.Instance.GetUIText("Shop_Btn_Free"));
        else if (offer.canWatchAd && UserAssetHub.PropAsset.HasRemoveAds) btn.Show(MallPrice.Free, LangMgr.Instance.GetUIText("Shop_Btn_Free"));
        else if (offer.canWatchAd) btn.Show(MallPrice.Free, $"{Left.leftTime_WatchAdGold}/{offer.adCount}", "parts/icon-advert");
        else btn.Show(MallPrice.Gold, $"{(int)offer.price}", "parts/icon-coin");
    }

    void OnClick()
    {
        // It may have been bought a moment ago.
        if (IsSoldOut) return;
        if (offer.mallItem is { } item) WordMallItemBase.Buy(item, enterType: TrackEvent.MallEntranceType.HomeTop);
        else if (HasFreeTime) Give(eTrackType.DAILY_FREE_ADD, static () => Left.leftTime_FreeGold--);
        else if (offer.canWatchAd) WatchAdvert();
        else BuyForGold((int)offer.price);
    }

    void WatchAdvert()
    {
        if (!WordMallItemBase.IsConnected()) return;
        // Without an adverts module the press does nothing.
        ModuleCenter.GetAdsModule()?.WatchFor(counts => Give(eTrackType.WATCH_ADV_REWARD, () =>
        {
            // When the advert does not count, the goods are still given but the number left stays
            // the same.
            if (counts) Left.leftTime_WatchAdGold--;
        }));
    }

    /// <summary>
    /// The price arrives cut to a whole number, by the same cast as on the button, so what is shown
    /// is what is taken: 99.9 becomes 99.
    /// </summary>
    void BuyForGold(int price)
    {
        if (!GoldMgr.Instance.CanAfford(price))
        {
            UIManager.Instance.ShowToastForKey("mall_needMoney");
            return;
        }
        // The stock and the gold are taken together in the action passed to Give, so a refusal
        // above costs neither.
        Give(eTrackType.BUY_COIN_DEDUCT, () =>
        {
            Left.leftTime_prop1--;
            UserAssetHub.SpendGold(price, eTrackType.BUY_COIN_DEDUCT);
        }, leavesShop: true);
    }

    /// <summary>
    /// Reached only for offers without a mallItem, since OnClick sends those to Buy; here the goods
    /// come from mallPropItems.
    /// </summary>
    void Give(eTrackType kind, Action pay, bool leavesShop = false) => WordMallMgr.Instance.Give(offer.mallPropItems, kind, pay, leavesShop);
}

/*
 * Draws the shop's card for playing without adverts, by the month or for good, and handles its
 * purchase and daily gold. Show fills it from the entry and picks one of two states: before the
 * purchase, the price button and the gold at once both lead to Buy; afterwards, the daily gold
 * takes their place. The click handlers read the same entry through Item, so Show must have run
 * first. MallRemoveAdGiftItem keeps this behaviour and changes only the background and the title.
 */
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>A month or a life without adverts, with some gold at once and more each day.</summary>
public class MallRemoveAdItem : WordMallItemBase
{
    public Image background = null!, icon = null!;
    public UIText txt_title = null!, txt_dailyBonus = null!, txt_bonus = null!;
    public MallPriceButton btn_buy = null!, btn_freeGold = null!;

    /// <summary>The gold that comes at once: a press on it buys, too.</summary>
    public Button claim = null!;
    public SceneObject bonusClaimed = null!;
    public ActivityCommonTimer timer = null!;

    /// <summary>
    /// Only the entry's first item is used, so an entry without any fails here.
    /// </summary>
    MallItem Item => cfg.commodityItem[0];
    bool IsMonthly => cfg.commodityType == CommodityType.ITEM_REMOVE_AD_MONTH;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btn_buy.button, OnBuyClick);
        this.Listen(claim, OnBuyClick);
        this.Listen(btn_freeGold.button, OnDailyBonusClick);
    }

    /// <summary>The card on which it stands.</summary>
    protected virtual Sprite? Background(bool monthly) => ResourcesManager.Instance.LoadAltasSprite("Shop", monthly ? "RemoveADBonusBG1" : "RemoveADBonusBG2");

    public override void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        base.Show(entry, window, index, expoSource);
        background.Sprite = Background(IsMonthly);
        icon.Sprite = ResourcesManager.Instance.LoadAltasSprite("Shop", IsMonthly ? "RemoveADIcon1" : "RemoveADIcon2");
        txt_title.Content = WordMallMgr.GetItemName(Item.name);
        txt_bonus.Content = PropAssetHelper.CountLabel(Item.goods.goodsInfos[0].count);
        // An item without daily goods counts as 0 and shows "+0".
        var daily = Item.dailyGetItems?.goodsInfos.FirstOrDefault()?.count ?? 0;
        txt_dailyBonus.Content = $"+{daily}";

        var end = WordMallMgr.GetRemoveAdsEnd();
        // A month runs while its end lies ahead; the lasting offer is marked by exactly -1. An end
        // of -1 therefore makes the lasting card run and the monthly one not, since -1 is before
        // any present time.
        var isRunning = IsMonthly ? end > TimeHelper.GetServerTimeMs() : end == -1;
        (btn_buy.Owner.ActiveSelf, btn_freeGold.Owner.ActiveSelf, bonusClaimed.ActiveSelf) = (!isRunning, isRunning, isRunning);
        // It buys when pressed, so it is locked while the offer runs.
        claim.Interactable = !isRunning;
        btn_buy.Show(MallPrice.Money, IAPUtils.Instance.GetPriceText(Item));
        // Once the day's gold is taken, SoldOut turns the button grey and also makes it
        // unpressable.
        if (WordMallMgr.Instance.HasMonthlyBonus) btn_freeGold.Show(MallPrice.Free, $"+{daily}", "parts/icon-coin");
        else btn_freeGold.Show(MallPrice.SoldOut, LangMgr.Instance.GetUIText("Shop_Btn_Claimed"));
        timer.Owner.ActiveSelf = isRunning && IsMonthly;
        // Only a month has an end to count down to. When it comes, the whole shop is redrawn,
        // which brings the price button back; without a shop window nothing happens.
        if (timer.Owner.ActiveSelf) timer.SetTime(end, () => mallUI?.Refresh());
    }

    void OnBuyClick()
    {
        // Reported before the purchase starts, so a click counts even if nothing is bought.
        LobbyTrack.TrackRemoveAdsClick(IsMonthly, Item.id, Item.price, expo_source);
        Buy(Item);
    }

    void OnDailyBonusClick()
    {
        var mall = WordMallMgr.Instance;
        if (!mall.HasMonthlyBonus) return;
        // The day's claim is used up inside the action passed to Give, not by the click itself.
        mall.Give(Item.dailyGetItems, eTrackType.BUY_REMOVE_ADV_ADD, () => mall.GetCache().Value.leftTime_MonthRemoveAdGold--, leavesShop: true);
    }
}

/// <summary>The same in the window of the offer alone.</summary>
public sealed class MallRemoveAdGiftItem : MallRemoveAdItem
{
    protected override Sprite? Background(bool monthly) => ResourcesManager.Instance.LoadAltasSprite("Gift", monthly ? "1" : "2");

    public override void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        // The base writes the item's name as title, so it has to run before the line that replaces
        // it.
        base.Show(entry, window, index, expoSource);
        txt_title.Content = LangMgr.Instance.GetUIText(entry.commodityType == CommodityType.ITEM_REMOVE_AD_MONTH ? "remove_ads_month" : "remove_ads_forever");
    }
}

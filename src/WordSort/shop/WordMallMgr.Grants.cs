using wordmsg;

namespace WordSort;

/// <summary>What the shop gives. Each gift is saved in one piece with what it costs.</summary>
public sealed partial class WordMallMgr
{
    /// <summary>The first purchase of a pack of gold brings more.</summary>
    public bool IsFirstBuy(MallItem item) => !Data.purchased_coin_pack_ids.Contains(item.id);

    /// <summary>Pays out what was bought for money.</summary>
    /// <param name="sold">what the offer of the day gave when it was bought; null = today's</param>
    /// <returns>what the player has got; null for an unknown item</returns>
    public List<PropParam>? GrantPurchase(long itemId, ItemPackInfo? sold = null)
    {
        if (GetMallItem(itemId) is not { } item) return null;
        using var piece = PlayerPrefsUtils.InOnePiece();
        var granted = new List<PropParam>();
        switch (item.type)
        {
            case ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED:
                if ((sold ?? TodayLimitCashItem) is not { } offer)
                {
                    Debuger.LogError("未记录今日限定道具");
                    return null;
                }
                Add(eTrackType.BUY_ADD, offer);
                // Each day offers something else: a late order leaves today's alone.
                if (offer.goodsInfos[0].goodsId == TodayLimitCashItem?.goodsInfos[0].goodsId) Data.leftTime_prop2--;
                CommitState();
                break;
            case ItemTypeEnum.ITEM_TYPE_ENUM_RemoveAD:
                Add(eTrackType.BUY_MONTH_REMOVE_ADV_ADD, item.goods);
                if (Data.leftTime_MonthRemoveAdGold > 0) Add(eTrackType.BUY_REMOVE_ADV_ADD, item.dailyGetItems);
                UseMonthlyBonus();
                PlayerPrefsUtils.OnceSaved(static () =>
                {
                    ModuleCenter.GetAdsModule()?.CloseBanner();
                    MainNavBar.RefreshHome(RefreshType.RemoveAds);
                });
                break;
            default:
                var isFirst = IsFirstBuy(item);
                Add(eTrackType.BUY_ADD, item.goods, item.dailyGetItems, isFirst ? item.firstBuyGifts : null);
                if (!isFirst || item.type != ItemTypeEnum.ITEM_TYPE_ENUM_GOLD) break;
                Data.purchased_coin_pack_ids.Add(item.id);
                CommitState();
                break;
        }
        return granted.Count == 0 ? null : PropAssetHelper.MergeGrantList(granted);

        void Add(eTrackType kind, params ItemPackInfo?[] packs) =>
            granted.AddRange(UserAssetHub.GainGoods([.. packs.SelectMany(static pack => pack?.goodsInfos ?? [])], kind));
    }

    /// <summary>Gives what costs no money, and shows it.</summary>
    /// <param name="pay">takes its price, or one of the times that are left</param>
    /// <param name="leavesShop">the player sees it arrive where it belongs; else the gold flies to the shop's counter</param>
    public void Give(ItemPackInfo? pack, eTrackType kind, Action pay, bool leavesShop)
    {
        List<PropParam> props;
        using (PlayerPrefsUtils.InOnePiece())
        {
            pay();
            props = UserAssetHub.GainGoods(pack?.goodsInfos, kind);
            CommitState();
        }
        if (props.Count == 0) return;
        if (leavesShop) WordMallUI.Close();
        var held = TempPropHelp.Instance.AddTempProps(props);
        GetPropUI.Open(new()
        {
            propData = props, tempId = held, release = UIManager.Instance.GetUI<WordMallUI>(UIDataDefine.MallUI) is { } shop ? plates => shop.Collect(plates, held) : null,
        });
    }
}

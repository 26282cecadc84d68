/*
 * Builds the shop's list in two stages. BuildItems joins the day's offers with the table's goods
 * into a list that is the same for everyone and is kept until RebuildServerItems replaces it.
 * BuildUiList then derives the player's own list from it, adding banner and title and leaving out
 * what he no longer needs. It has to be called again after either the kept list or the player's
 * adverts state changes, as uiItemInfos doesn't follow by itself.
 */
using Engine;
using wordmsg.store;

namespace WordSort;

/// <summary>The list that the shop shows: from the table, the lobby's offers of the day, and what the player has.</summary>
public sealed partial class WordMallMgr
{
    const int GoldInARow = 3;

    /// <summary>
    /// Titles are shared instances, so BuildUiList can tell by reference whether one is already in
    /// the list.
    /// </summary>
    static readonly Dictionary<CommodityType, WordMallItemGoodsInfo> comTitleList = new()
    {
        [CommodityType.ITEM_REMOVE_AD_MONTH] = new() { isCommonTitle = true, name = "Shop_Title_NoAD" },
    };

    /// <summary>
    /// Null means not built yet: the first read of protoTempItemInfos builds it, and OnInitialize
    /// sets it back after reloading the cache.
    /// </summary>
    List<WordMallItemGoodsInfo>? items;

    /// <summary>All that is on sale, for whoever comes.</summary>
    public IReadOnlyList<WordMallItemGoodsInfo> protoTempItemInfos => items ??= BuildItems(Data.mallSeverCfg);

    /// <summary>What the window shows to this player.</summary>
    public List<WordMallItemGoodsInfo> uiItemInfos { get; } = [];

    /// <summary>The table or the day's offers have changed.</summary>
    public void RebuildServerItems() => items = BuildItems(Data.mallSeverCfg);

    /// <summary>
    /// Gives the first entry of a kind, so for gold just the first row; null when nothing of the
    /// kind is on sale.
    /// </summary>
    public WordMallItemGoodsInfo? GetGoodsInfo(CommodityType kind) => protoTempItemInfos.FirstOrDefault(entry => entry.commodityType == kind);
    public static IReadOnlyList<MallItem> GetMallItems() => ConfigHub.GetMallLoader().GetItems();
    public static MallItem? GetMallItem(long id) => ConfigHub.GetMallLoader().GetItemById(id);

    public static bool ShowRemoveAdBanner => !IsWithoutAdverts;

    public void BuildUiList()
    {
        uiItemInfos.Clear();
        if (ShowRemoveAdBanner) uiItemInfos.Add(new() { isRemoveAdBanner = true });
        foreach (var entry in protoTempItemInfos)
        {
            // The title goes in before the first entry of its kind and once only: two month packs
            // give title, pack, pack.
            if (comTitleList.TryGetValue(entry.commodityType, out var title) && !uiItemInfos.Contains(title)) uiItemInfos.Add(title);
            // Who has no adverts for ever needs no month without.
            if (entry.commodityType != CommodityType.ITEM_REMOVE_AD_MONTH || GetRemoveAdsEnd() != -1) uiItemInfos.Add(entry);
        }
    }

    /// <summary>As it stands in the shop.</summary>
    public Sprite? GetItemIcon(MallItem item)
    {
        // Counts from 1 among the table's items of the same type, taken from GetItems and not from
        // those on sale, so the third gold pack gets picture 3 even if the first isn't sold now.
        // An item that isn't in the table gets 0.
        var place = GetMallItems().Where(other => other.type == item.type).ToList().FindIndex(other => other.id == item.id) + 1;
        // The day's offer for money shows what it gives today; before the lobby has told, it falls
        // through to the gold pile of the last case.
        return item.type switch
        {
            ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE => ResourcesManager.Instance.LoadAltasSprite("Shop", $"Goods_1001_box{place}"),
            ItemTypeEnum.ITEM_TYPE_ENUM_RemoveAD => ResourcesManager.Instance.LoadAltasSprite("Shop", $"RemoveADIcon{place}"),
            ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED when TodayLimitCashItem is { } offer => GoodsInfoHelper.GetGoodsIcon(offer.goodsInfos[0].goodsId),
            ItemTypeEnum.ITEM_TYPE_ENUM_GOLD => GoodsInfoHelper.GetPileIcon((long)PropId.GOLD, place),
            _ => GoodsInfoHelper.GetPileIcon((long)PropId.GOLD, 4),
        };
    }

    /// <summary>
    /// The day's offers stand before the table's goods, and BuildUiList keeps this order.
    /// </summary>
    static List<WordMallItemGoodsInfo> BuildItems(TodayLimitedConfig? offers) => [.. BuildTodayLimitEntry(offers), .. BuildTableEntries()];

    static IEnumerable<MallItem> OnSale(ItemTypeEnum type) => ConfigHub.GetMallLoader().GetItemsOnSale().Where(item => item.type == type);

    static ItemPackInfo Pack(int prop, int count) => new() { goodsInfos = [GoodsInfoHelper.CreateGoodsInfo(prop, count)] };

    /// <summary>What today's offer for money gives; null until the lobby has told.</summary>
    public ItemPackInfo? TodayLimitCashItem => Data.mallSeverCfg is { } offers ? Pack(offers.cash_prop_id, offers.cash_prop_num) : null;

    static IEnumerable<WordMallItemGoodsInfo> BuildTodayLimitEntry(TodayLimitedConfig? offers)
    {
        // The lobby hasn't answered yet, or nothing in the store stands for the offer: the rest of the shop is open.
        if (offers == null || OnSale(ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED).FirstOrDefault() is not { } row) yield break;
        // One entry holds all three offers, in the order gold for free or adverts, tool for gold,
        // goods for money. The last copies the table's row with today's goods put in: the table
        // itself stays unchanged, and the copy keeps the id by which GrantPurchase finds the item.
        yield return new()
        {
            commodityType = CommodityType.ITEM_TODAY_LIMIT,
            dailyLimitItem =
            [
                new()
                {
                    commodityType = CommodityType.ITEM_TODAY_LIMIT, mallPropItems = Pack((int)PropId.GOLD, offers.coin_num),
                    canWatchAd = true, freeCount = offers.coin_receive_limit, adCount = offers.coin_ad_receive_limit,
                },
                new()
                {
                    commodityType = CommodityType.ITEM_TODAY_LIMIT, mallPropItems = Pack(offers.prop_id, offers.prop_num),
                    priceType = 1, price = offers.prop_price, buyCount = offers.prop_purchase_limit, discount = offers.prop_discount,
                },
                new()
                {
                    commodityType = CommodityType.ITEM_TODAY_LIMIT, mallItem = row with { goods = Pack(offers.cash_prop_id, offers.cash_prop_num) },
                    priceType = 1, discount = offers.cash_prop_discount,
                },
            ],
        };
    }

    /// <summary>
    /// Value gifts and advert packs get an entry each, gold is cut into rows: seven packs make rows
    /// of 3, 3 and 1 with index 0 to 2. An advert pack counts as permanent if REMOVEADPERMANENT is
    /// among its goods, else as a month.
    /// </summary>
    static IEnumerable<WordMallItemGoodsInfo> BuildTableEntries() =>
    [
        .. OnSale(ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE).Select((item, index) => new WordMallItemGoodsInfo
        {
            commodityItem = [item], commodityType = CommodityType.ITEM_VALUE_GIFT, index = index,
        }),
        .. OnSale(ItemTypeEnum.ITEM_TYPE_ENUM_RemoveAD).Select((item, index) => new WordMallItemGoodsInfo
        {
            commodityItem = [item], index = index,
            commodityType = item.goods.goodsInfos.Exists(goods => goods.goodsId == (int)PropId.REMOVEADPERMANENT) ? CommodityType.ITEM_REMOVE_AD_PERMANENT : CommodityType.ITEM_REMOVE_AD_MONTH,
        }),
        .. OnSale(ItemTypeEnum.ITEM_TYPE_ENUM_GOLD).Chunk(GoldInARow).Select((row, index) => new WordMallItemGoodsInfo
        {
            commodityItem = [.. row], commodityType = CommodityType.ITEM_GOLD, index = index,
        }),
    ];
}

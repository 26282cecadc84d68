/*
 * Answers lookups in the shop's table and, from OnParsed, passes what is on sale to the store and
 * has the shop rebuilt. The lookups go through GetItems, so a missing or empty table gives them an
 * empty list and a logged error instead of null.
 */
using wordmsg.game;

namespace WordSort;

public sealed partial class MallLoader() : GameLoaderBase<MallConfig>(GameCfgType.MallType, "Mall")
{
    static readonly List<MallItem> EmptyMallItems = [];

    /// <summary>All of them, on sale or not.</summary>
    public IReadOnlyList<MallItem> GetItems()
    {
        if (GetConfig()?.mallItems is { Count: > 0 } items) return items;
        Debug.LogError("Config.mallItems, 商城配置为空，请检查对应配置！");
        return EmptyMallItems;
    }

    /// <summary>
    /// The list is taken at the call, but each item's status is tested only while the caller
    /// enumerates.
    /// </summary>
    public IEnumerable<MallItem> GetItemsOnSale() => GetItems().Where(IsOnSale);

    public MallItem? GetItemById(long id) => GetItems().FirstOrDefault(item => item.id == id);
    public MallItem? GetItemByProductId(string id) => GetItems().FirstOrDefault(item => item.googleOutId == id);

    /// <summary>Tells the store and the shop what is on sale.</summary>
    public void UpDateMallInfo()
    {
        // A failing step skips those after it, and is logged here instead of reaching the caller
        // of OnParsed.
        try
        {
            // Offline only the store is left out; the shop's items are still rebuilt.
            if (!LoginMgr.Instance.IsOffline()) IAPUtils.Instance.Initialize(GetItemsOnSale());
            WordMallMgr.Instance.RebuildServerItems();
            if (MainNavBar.Instance != null) UIManager.Instance.GetUI<WordMallUI>(UIDataDefine.MallUI)?.Refresh();
        }
        catch (Exception failure) { Debug.LogError("UpDateMallInfo Error:" + failure); }
    }

    /// <summary>The test servers sell only what is on sale now.</summary>
    static bool IsOnSale(MallItem item) => item.saleStatus == ItemSaleStatus.ITEM_SALE_STATUS_ON_SALE
        || item.saleStatus == ItemSaleStatus.ITEM_SALE_STATUS_PRE_SALE && GameDefine.VersionType != VersionType.TEST;

    protected override void OnParsed() => UpDateMallInfo();
}

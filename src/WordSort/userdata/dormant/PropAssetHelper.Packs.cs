namespace WordSort;

public static partial class PropAssetHelper
{
    public static ItemPackInfo? GetMallItemGoods(long itemId) => ConfigHub.GetMallLoader().GetItemById(itemId)?.goods;
    public static GoodsInfo? FirstGoods(ItemPackInfo? pack) => pack?.goodsInfos.FirstOrDefault();
    public static bool HasIcon(ItemPackInfo pack) => pack.iconName != "";

    /// <summary>All their goods in one.</summary>
    public static ItemPackInfo MergePacks(params IReadOnlyList<ItemPackInfo> packs) =>
        packs.Count == 1 ? packs[0] : new() { goodsInfos = [.. packs.SelectMany(pack => pack.goodsInfos)] };
}

namespace WordSort;

public static partial class PropAssetHelper
{
    public static ItemPackInfo? GetMallItemGoods(long itemId) => ConfigHub.GetMallLoader().GetItemById(itemId)?.goods;
    public static GoodsInfo? FirstGoods(ItemPackInfo? pack) => pack?.goodsInfos.FirstOrDefault();
    public static bool HasIcon(ItemPackInfo pack) => pack.iconName != "";

    /// <summary>All their goods in one.</summary>
    public static ItemPackInfo MergePacks(params IReadOnlyList<ItemPackInfo> packs) =>
        packs.Count == 1 ? packs[0] : new() { goodsInfos = [.. packs.SelectMany(pack => pack.goodsInfos)] };

    /// <summary>Null when the shop has no such item. Boxes stay closed.</summary>
    public static List<PropParam>? MallItemToProps(long itemId) => GetMallItemGoods(itemId) is { } goods ? [.. goods.goodsInfos.Select(ToProp)] : null;

    public static bool IsInLevelProp(PropId id) => id is PropId.HINTPROP or PropId.CONNECTPROP or PropId.PASSPROP;
    public static bool IsStartHint(PropId id) => id == PropId.MATCHSTARTHINTPROP;

    /// <summary>"45m", "2h", "2.5h".</summary>
    public static string FormatMinutes(int minutes) => minutes < 60 ? $"{minutes}m" : minutes % 60 == 0 ? $"{minutes / 60}h" : $"{minutes / 60.0:F1}h";
}

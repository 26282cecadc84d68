using System.Diagnostics.CodeAnalysis;

namespace WordSort;

public static partial class GoodsInfoHelper
{
    /// <summary>Packs are opened before they are shown.</summary>
    public static bool IsGiftGoods(long id) => false;

    /// <summary>"x3", also of gold.</summary>
    public static string GetCountLabel(GoodsInfo goods) => PropAssetHelper.CountLabel(goods.count);

    /// <summary>One entry for each prop, by its id. The list given stays as it is.</summary>
    [return: NotNullIfNotNull(nameof(goods))]
    public static List<GoodsInfo>? MergeGoods(IEnumerable<GoodsInfo>? goods) => goods == null ? null :
        [.. goods.GroupBy(each => each.goodsId).OrderBy(group => group.Key).Select(group => group.First() with { count = group.Sum(each => each.count) })];
}

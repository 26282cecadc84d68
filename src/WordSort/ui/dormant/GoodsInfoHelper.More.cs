namespace WordSort;

public static partial class GoodsInfoHelper
{
    /// <summary>One entry for each prop, by its id. The list given stays as it is.</summary>
    public static List<GoodsInfo> MergeGoods(IEnumerable<GoodsInfo> goods) =>
        [.. goods.GroupBy(each => each.goodsId).OrderBy(group => group.Key).Select(group => group.First() with { count = group.Sum(each => each.count) })];
}

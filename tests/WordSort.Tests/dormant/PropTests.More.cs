/*
 * Covers the counting of rewards: those still on their way in TempPropHelp, the merging and
 * formatting in PropAssetHelper, random boxes opened by a seed text, and the merging of goods
 * lists. The tests compare plain counts and also check that repeated or merged input is neither
 * counted twice nor altered.
 */
namespace WordSort.Tests;

public sealed partial class PropTests
{
    [Fact]
    public void Rewards_on_their_way_are_held_back_and_merged_with_gold_in_front()
    {
        var onTheWay = TempPropHelp.Instance;
        var first = onTheWay.AddTempProps([new(PropId.GOLD, 30), new(PropId.HINTPROP, 1)]);
        var second = onTheWay.AddTempProps([new(PropId.GOLD, 20)]);
        Assert.Equal(50, onTheWay.GetTempCount(PropId.GOLD));
        onTheWay.RemoveTempProps(first);
        // Removing the same batch again must change nothing; counted twice, gold would be 50 - 30
        // - 30 = -10 instead of 20.
        onTheWay.RemoveTempProps(first);
        Assert.Equal((20, 0), (onTheWay.GetTempCount(PropId.GOLD), onTheWay.GetTempCount(PropId.HINTPROP)));
        onTheWay.RemoveTempProps(second);
        Assert.Equal(0, onTheWay.GetTempCount(PropId.GOLD));

        Assert.Equal([new(PropId.GOLD, 70), new(PropId.HINTPROP, 3)],
            PropAssetHelper.MergeGrantList([new(PropId.HINTPROP, 1), new(PropId.GOLD, 50), new(PropId.GOLD, 20), new(PropId.HINTPROP, 2)]));
        // Below an hour the minutes stay; from there they are divided by 60, so 150 gives 2.5h.
        Assert.Equal(["45m", "2h", "2.5h"], new[] { 45, 120, 150 }.Select(PropAssetHelper.FormatMinutes));
    }

    [Fact]
    public void A_text_always_finds_the_same_in_a_random_box()
    {
        var box = Goods(PropId.RANDOMBOX, 1, """{"randomType":1,"props":[1001,2001,2002,2003],"propWidth":[1,1,1,1],"propCount":[[1,2,3,4,5,6],[1,2,3,4,5,6],[1,2,3,4,5,6],[1,2,3,4,5,6]]}""");
        string Open(string seed) => $"{PropAssetHelper.OpenRandomBox(box, seed)[0]}";
        Assert.Single(Enumerable.Range(0, 20).Select(_ => Open("day 7")).Distinct());
        // Four props with six counts allow 24 results, so more than five among twenty seeds shows
        // that the seed matters.
        Assert.True(Enumerable.Range(0, 20).Select(day => Open($"day {day}")).Distinct().Count() > 5);
    }

    [Fact]
    public void Merging_leaves_the_tables_as_they_are()
    {
        GoodsInfo[] goods = [Goods(PropId.HINTPROP, 1), Goods(PropId.GOLD, 100), Goods(PropId.GOLD, 50)];
        Assert.Equal([(1001, 150), (2001, 1)], GoodsInfoHelper.MergeGoods(goods).Select(each => (each.goodsId, each.count)));
        // The sum of 150 must not be written into the entry that held 100, since the caller goes
        // on using its list.
        Assert.Equal([1, 100, 50], goods.Select(each => each.count));

        static GoodsInfo Goods(PropId prop, int count) => GoodsInfoHelper.CreateGoodsInfo((int)prop, count);
    }
}

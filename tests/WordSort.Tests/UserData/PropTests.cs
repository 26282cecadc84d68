using wordmsg;

namespace WordSort.Tests;

/// <summary>How props are given, spent and shown.</summary>
public sealed partial class PropTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static UserPropAsset Props => UserAssetHub.PropAsset;

    static GoodsInfo Goods(PropId id, int count, string expand = "") => new() { goodsId = (int)id, count = count, expand = expand };

    static GoodsInfo Box(string settings) => Goods(PropId.RANDOMBOX, 1, settings);

    [Fact]
    public void A_reward_is_shown_as_it_was_given()
    {
        var before = Enum.GetValues<PropId>().Where(id => !UserPropAsset.IsInfiniteProp(id)).ToDictionary(id => id, Props.GetPropCount);
        var box = Box("""{ "randomType": 1, "props": [2001, 2002, 2003], "propWidth": [1, 1, 1], "propCount": [[1, 2], [3, 4], [5, 6]], "countWidth": [[1, 1]] }""");
        for (var i = 0; i < 50; i++)
        {
            var shown = UserAssetHub.GainGoods([Goods(PropId.GOLD, 100), box], eTrackType.BUY_ADD);
            Assert.Equal(2, shown.Count);
            foreach (var prop in shown) before[prop.PropId] += prop.CountOrDuration;
        }
        Assert.Equal(before, before.Keys.ToDictionary(id => id, Props.GetPropCount));
        Assert.Equal([], UserAssetHub.GainGoods(null, eTrackType.BUY_ADD));
        Assert.Empty(kept.Game.Errors);
    }

    [Theory]
    [InlineData("""{ "randomType": 1, "props": [2001, 2002], "propWidth": [0, 5] }""", null)]
    [InlineData("""{ "randomType": 2, "props": [2002], "propWidth": [5] }""", "")]
    [InlineData("", "RandomBox Config expand is Null ")]
    [InlineData("[", "RandomBox Config parse failed")]
    [InlineData("""{ "randomType": 1 }""", "RandomBox goodsId is empty")]
    [InlineData("""{ "randomType": 1, "props": [2001, 2002], "propWidth": [5] }""", "RandomBox weights count mismatch with goodsId count")]
    public void A_box_that_its_table_spoils_gives_nothing(string settings, string? error)
    {
        PropParam[] expected = error == null ? [new(PropId.CONNECTPROP, 1)] : [];
        Assert.Equal(expected, PropAssetHelper.GoodsToProps([Box(settings)]));
        Assert.Equal(string.IsNullOrEmpty(error) ? [] : [error], kept.Game.Errors);
    }

    [Fact]
    public void Minutes_follow_those_that_run_and_begin_anew_after_them()
    {
        const PropId pass = PropId.REMOVEADMONTH;
        Assert.Equal((false, 0, 0), (Props.HasRemoveAds, Props.GetInfiniteLeftSeconds(pass), Props.GetInfiniteEndTime(pass)));
        Props.AddProp(pass, 30 * 24 * 60);
        Assert.Equal(30 * 86400, Props.GetInfiniteLeftSeconds(pass));
        Props.AddProp(pass, 60);
        Assert.Equal(30 * 86400 + 3600, Props.GetInfiniteLeftSeconds(pass));
        kept.Game.Time.Advance(TimeSpan.FromDays(31));
        Assert.Equal((false, 0), (Props.HasRemoveAds, Props.GetInfiniteLeftSeconds(pass)));
        Props.AddProp(pass, 60);
        Assert.Equal(3600, Props.GetInfiniteLeftSeconds(pass));
        kept.Game.Time.Advance(TimeSpan.FromHours(1));
        Props.AddProp(PropId.REMOVEADPERMANENT, 1);
        Assert.True(Props.HasRemoveAds);
    }

    [Fact]
    public void Gold_is_spent_only_when_there_is_enough()
    {
        var gold = GoldMgr.Instance;
        var told = new List<int>();
        EventManager.Instance.OnPropCountChanged.AddListener((_, count) => told.Add(count));
        gold.SpendGold(gold.Gold);
        gold.AddGold(40);
        gold.AddGold(0);
        gold.SpendGold(50);
        gold.SpendGold(-5);
        gold.SpendGold(15);
        Assert.Equal([0, 40, 25], told);
        // A price in props is asked for before.
        Props.SpendProp(PropId.GOLD, 30);
        Assert.Equal(0, gold.Gold);
    }

    [Theory]
    [InlineData(0, "0")]
    [InlineData(999_999, "999999")]
    [InlineData(1_000_000, "1000.00K")]
    [InlineData(1_239_999, "1239.99K")]
    [InlineData(1_000_000_000, "1000.00M")]
    [InlineData(1_050_000_000_000, "1050.00B")]
    public void Much_gold_is_shown_short_and_never_rounded_up(long amount, string text) => Assert.Equal(text, GoldMgr.FormatCompact(amount));
}

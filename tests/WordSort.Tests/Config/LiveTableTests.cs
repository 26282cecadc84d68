/*
 * Checks the tables that ship with the game against their records, against each other and against
 * the pictures in the assets. Table reads and parses one of them from the running game's assets.
 * Worth turns a pack into gold and PerCent divides that by the price, so that unlike offers can be
 * compared. The tests only read, so a failure points to a table, or to a record or rule that no
 * longer fits it.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>The copies of the live tables that come with the game.</summary>
public sealed class LiveTableTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Reads through World.Current, so a game must have been started first. Each call parses the
    /// table anew and hands out its own objects.
    /// </summary>
    static T Table<T>(string name) => JsonConvertUtils.FromJson<T>(World.Current.Assets.Text("CDNConfig/" + name)!)!;

    [Fact]
    public void Every_row_has_all_columns_of_its_record_and_no_others()
    {
        // Rows may leave these columns out. A name is matched by type and column, so an entry
        // excuses that column wherever the type is nested in a table checked with this list.
        string[] optional =
        [
            "GoodsInfo.rewardId", "GoodsInfo.expand", "ItemPackInfo.rewardId", "ItemPackInfo.level", "ItemPackInfo.iconName",
            "MallItem.firstBuyGifts", "MallItem.dailyGetItems",
        ];
        // Faults of all tables are gathered before the assertion, so one run shows them together.
        List<string> faults =
        [
            .. TableCheck.Run<SystemConfig>("CDNConfig/System"),
            .. TableCheck.Run<LevelConfig>("CDNConfig/Level"),
            .. TableCheck.Run<WiningStreakConfig>("CDNConfig/WiningStreak"),
            .. TableCheck.Run<NewUserConfig>("CDNConfig/NewUser"),
            .. TableCheck.Run<DailyChallengeConfig>("CDNConfig/DailyChallenge", optional),
            .. TableCheck.Run<AdsConfig>("CDNConfig/Ads"),
            .. TableCheck.Run<AdsTowerConfig>("CDNConfig/AdsTower", optional),
            .. TableCheck.Run<MallConfig>("CDNConfig/Mall", optional),
            .. TableCheck.Run<RankingConfig>("CDNConfig/RankConfig"),
            .. TableCheck.Run<SetbackGiftConfig>("CDNConfig/FrustrationGiftPack"),
            .. TableCheck.Run<NewUserGiftConfig>("CDNConfig/NewUserGiftPack"),
        ];
        Assert.Empty(faults);
    }

    [Fact]
    public void All_goods_exist_and_have_a_picture()
    {
        var daily = Table<DailyChallengeConfig>("DailyChallenge");
        var tower = Table<AdsTowerConfig>("AdsTower").rewards;
        // This column holds JSON as text, so the box inside it needs a second parse.
        var box = JsonConvertUtils.FromJson<RandomBoxInfo>(tower.expand)!;
        var packs = Table<MallConfig>("Mall").mallItems.SelectMany(item => new[] { item.goods, item.firstBuyGifts, item.dailyGetItems })
            .Concat(daily.monthlyReward.Select(tier => tier.goods)).Append(daily.monthReward);
        // Gifts and daily items may be absent from a mall item, so null packs count as empty. The
        // tower's reward is a single row of goods and not a pack, and is added by itself.
        var goods = packs.SelectMany(pack => pack?.goodsInfos ?? []).Append(tower).ToList();
        Assert.All(goods, one => Assert.True(one.count > 0));
        // Ids inside the random box are checked too, though they are bare numbers and not rows of
        // goods.
        Assert.All(goods.Select(one => one.goodsId).Concat(box.props).Distinct(), id =>
        {
            Assert.True(Enum.IsDefined((PropId)id), $"goods {id}");
            Assert.NotNull(game.World.Assets.Sprite($"ElementLevel/Goods_{id}"));
        });
        // The arrays of the box run in parallel: three props need three weights, three lists of
        // counts and three lists of count weights.
        Assert.All([box.propWidth.Length, box.propCount.Length, box.countWidth.Length], length => Assert.Equal(box.props.Length, length));
        // Within each prop there must be one weight for each count: counts of 1, 2 and 5 need
        // three weights.
        Assert.Equal(box.propCount.Select(counts => counts.Length), box.countWidth.Select(weights => weights.Length));
    }

    [Fact]
    public void The_shop_has_every_kind_of_offer_and_both_gift_packs()
    {
        var items = Table<MallConfig>("Mall").mallItems;
        Assert.Distinct(items.Select(item => item.id));
        Assert.Distinct(items.Select(item => item.googleOutId));
        var languages = Enum.GetValues<eLanguageType>().Select(LangMgr.Instance.GetLanguageCode).ToList();
        Assert.All(items, item =>
        {
            // The languages are compared in order, so each name must list them in the order of the
            // enum, without gaps or extras.
            Assert.Equal(languages, item.name.Select(name => name.iso));
            Assert.DoesNotContain(item.name, name => name.content.Trim() == "");
        });
        (ItemTypeEnum Type, int Count)[] offers =
        [
            // Coins stand three in a row; the list scrolls to the place after two value packs.
            (ItemTypeEnum.ITEM_TYPE_ENUM_GOLD, 6), (ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE, 2), (ItemTypeEnum.ITEM_TYPE_ENUM_RemoveAD, 2),
            (ItemTypeEnum.ITEM_TYPE_ENUM_TODAY_LIMITED, 1), (ItemTypeEnum.ITEM_TYPE_ENUM_PIGGY_BANK, 1),
            (ItemTypeEnum.ITEM_NEWUSER_PACK, 1), (ItemTypeEnum.ITEM_TYPE_ENUM_SPECIAL, 1),
        ];
        // Both sides are sorted, so the order of the table does not matter. A kind that is not
        // listed above fails as well as a wrong count.
        Assert.Equal(offers.Order(), items.GroupBy(item => item.type).Select(kind => (kind.Key, kind.Count())).Order());
        // The gift table names its pack only by id. If no item has that id, the type is null and
        // the comparison fails.
        Assert.Equal(ItemTypeEnum.ITEM_NEWUSER_PACK, items.Find(item => item.id == Table<NewUserGiftConfig>("NewUserGiftPack").giftPackId)?.type);
        Assert.Equal(ItemTypeEnum.ITEM_TYPE_ENUM_SPECIAL, items.Find(item => item.id == Table<SetbackGiftConfig>("FrustrationGiftPack").giftPackId)?.type);
        Assert.All(items.Where(item => item.type == ItemTypeEnum.ITEM_TYPE_ENUM_RemoveAD), item => Assert.NotEmpty(item.dailyGetItems!.goodsInfos));
    }

    [Fact]
    public void Who_pays_more_gets_more_for_it_and_no_offer_promises_too_much()
    {
        var items = Table<MallConfig>("Mall").mallItems;
        var coins = items.Where(item => item.type == ItemTypeEnum.ITEM_TYPE_ENUM_GOLD).OrderBy(item => item.price).ToList();
        // Each pack is paired with the next dearer one and must give strictly more gold for the
        // same money.
        foreach (var (smaller, larger) in coins.Zip(coins.Skip(1))) Assert.True(PerCent(larger) > PerCent(smaller), $"{larger.id}");
        // For coins the discount states the gift of the first purchase as a percentage: 500 gold
        // on top of 1000 must be shown as 50.
        Assert.All(coins, item => Assert.Equal(item.discount, 100 * Worth(item.firstBuyGifts!) / Worth(item.goods)));

        // Against the coins that the same money buys.
        Assert.All(items.Where(item => item.type is ItemTypeEnum.ITEM_TYPE_ENUM_SUPER_VALUE or ItemTypeEnum.ITEM_TYPE_ENUM_SPECIAL),
            item => Assert.True(PerCent(item) > PerCent(coins.Last(pack => pack.price <= item.price)), $"{item.id}"));

        var welcome = items.Single(item => item.type == ItemTypeEnum.ITEM_NEWUSER_PACK);
        // What the welcome goods would cost at the rate of the cheapest coin pack.
        var alone = Worth(welcome.goods) / PerCent(coins[0]);
        // The promise may be no greater than the real saving. If the goods would cost 4 and the
        // pack costs 1, the discount may be 50 to 75.
        Assert.InRange(welcome.discount, 50, 100 * (1 - welcome.price / alone));
    }

    [Fact]
    public void Streak_gears_rise_one_by_one()
    {
        var gears = Table<WiningStreakConfig>("WiningStreak").winGear;
        Assert.All(gears, gear => Assert.Equal(3, gear.Length));
        // The first number of each row is its gear, so there must be exactly five rows, in order
        // from 1 to 5.
        Assert.Equal(Enumerable.Range(1, 5).Select(number => (float)number), gears.Select(gear => gear[0]));
        foreach (var (lower, higher) in gears.Zip(gears.Skip(1))) Assert.True(lower[1] < higher[1] && lower[2] < higher[2]);
    }

    static double PerCent(MallItem item) => Worth(item.goods) / item.price;

    /// <summary>In gold, at the prices that a player pays in a level.</summary>
    static double Worth(ItemPackInfo pack)
    {
        var prices = Table<LevelConfig>("Level");
        // Props are sold in bundles, so a piece costs the bundle's price divided by its count: 100
        // gold for 2 makes 50 each. The casts keep fractions that whole-number division would
        // drop. Goods without a price here count as 0, so they do not raise an offer's worth.
        return pack.goodsInfos.Sum(goods => goods.count * (PropId)goods.goodsId switch
        {
            PropId.GOLD => 1,
            PropId.HINTPROP => (double)prices.payPropPhrase / prices.propPhraseCount,
            PropId.CONNECTPROP => (double)prices.payPropCorrelation / prices.propCorrelationCount,
            PropId.PASSPROP => (double)prices.payPropClon / prices.propClonCount,
            _ => 0,
        });
    }
}

/*
 * Feeds the loaders small tables of the test's own and checks their answers, including those for
 * absent tables, rows and columns. Has writes a table into a temporary asset folder and must run
 * before the table is first read; tables that a test does not write are absent. Tests that depend
 * on the modules start ModuleCenter again after writing.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>What the loaders answer about their tables.</summary>
public sealed class TableLoaderTests : IDisposable
{
    readonly string assets = Directory.CreateTempSubdirectory("assets").FullName;
    readonly Headless game;

    public TableLoaderTests()
    {
        game = new(new WorldSettings { AssetFolders = [assets] });
        ModuleCenter.Instance.Initialize();
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(assets, true);
    }

    /// <summary>The others are missing.</summary>
    void Has(string table, string text)
    {
        // Creating a folder that exists does nothing, so a test may write several tables.
        Directory.CreateDirectory(assets + "/CDNConfig");
        File.WriteAllText($"{assets}/CDNConfig/{table}.json", text);
    }

    [Fact]
    public void Without_tables_everything_is_closed_and_nothing_is_given()
    {
        Assert.Null(ConfigHub.GetSystemConfigLoader().GetConfig());
        // Without its table this loader answers with a default of 5, while the amounts and
        // multipliers below fall to 0.
        Assert.Equal(5, ConfigHub.GetSystemConfigLoader().GetHeartInterval());
        Assert.Equal(0, ConfigHub.GetNewUserConfigLoader().GetNewUserPropCount((int)PropId.GOLD));
        Assert.Equal(0, ConfigHub.GetWiningStreakConfigLoader().GetStreakMultiplier(9));
        Assert.False(ConfigHub.GetWiningStreakConfigLoader().IsOpen());
        Assert.False(ConfigHub.GetNewUserGiftLoader().IsOpen());
        Assert.Empty(ConfigHub.GetMallLoader().GetItems());
        // Absent tables count as read too; otherwise loading would never reach 1.
        game.RunUntil(() => ConfigMgr.Instance.LoadedPart == 1, longest: 10);
    }

    [Theory]
    [InlineData(2, true, 0)]
    [InlineData(3, true, 1.5)]
    [InlineData(4, true, 1.5)]
    [InlineData(50, true, 2)]
    [InlineData(50, false, 0)]
    public void The_best_gear_reached_multiplies_the_gold(int streak, bool on, float multiplier)
    {
        // The rows are out of order on purpose, and the last one has no multiplier. A streak of 2
        // reaches no gear, 3 and 4 reach the one for 1.5, and 50 reaches the one for 2, where the
        // short row must be passed over although its 7 is reached as well.
        Has("WiningStreak", $$"""{ "winOnstate": {{(on ? "true" : "false")}}, "winLevel": 5, "winGear": [[2, 5, 2], [1, 3, 1.5], [3, 7]] }""");
        ModuleCenter.Instance.Initialize();
        var loader = ConfigHub.GetWiningStreakConfigLoader();
        Assert.Equal(multiplier, loader.GetStreakMultiplier(streak));
        // winLevel is 5, so a player at level 4 finds it closed and one at level 5 finds it open,
        // provided that the table switches it on.
        UserAssetHub.LevelAsset.SetLevel(4);
        Assert.False(loader.IsOpen());
        UserAssetHub.LevelAsset.SetLevel(5);
        Assert.Equal(on, loader.IsOpen());
    }

    [Fact]
    public void A_new_player_starts_with_what_two_tables_say()
    {
        Has("NewUser", """{ "newCoin": 200, "newPropPhrase": 1, "newPropCorrelation": 2, "newPropClon": 3, "openLevelProp": 4, "newPropCoin": 9 }""");
        Has("System", """{ "lifeCap": 5 }""");
        var loader = ConfigHub.GetNewUserConfigLoader();
        PropId[] props = [PropId.GOLD, PropId.LIFE, PropId.HINTPROP, PropId.CONNECTPROP, PropId.PASSPROP, PropId.MATCHSTARTHINTPROP, PropId.Jigsaw];
        // Lives come from lifeCap in the system table, the others from the table for new players.
        // A prop without a column gives 0, and the 9 of newPropCoin must not turn up.
        Assert.Equal([200, 5, 1, 2, 3, 4, 0], props.Select(prop => loader.GetNewUserPropCount((int)prop)));
    }

    [Fact]
    public void Shop_items_are_found_and_never_lack_their_goods()
    {
        Has("Mall", """{ "mallItems": [{ "id": 1, "appleOutId": "a" }, { "id": 2, "googleOutId": "b", "goods": null, "name": null }] }""");
        var loader = ConfigHub.GetMallLoader();
        Assert.Equal(2, loader.GetItemById(2)?.id);
        Assert.Equal(2, loader.GetItemByProductId("b")?.id);
        // Products are looked up by googleOutId, so the id in the first item's appleOutId finds
        // nothing.
        Assert.Null(loader.GetItemByProductId("a"));
        // The first item leaves goods and name out and the second sets them to null; both must
        // come back as empty lists, so callers can go through them without a check.
        Assert.All(loader.GetItems(), item => Assert.Equal((0, 0), (item.goods.goodsInfos.Count, item.name.Count)));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_ranking_opens_with_a_level(int passed, bool open)
    {
        Has("RankConfig", """{ "unlockConfigs": [{ "version": 1000, "rankType": 1, "unlockType": 1, "unlockValue": 10, "isOpen": true }] }""");
        ModuleCenter.Instance.Initialize();
        UserAssetHub.LevelAsset.SetLevel(passed);
        var row = ConfigHub.GetRankingLoader().GetConfig()!.unlockConfigs.Single();
        Assert.Equal(open, row.IsUnlocked());
        // A locked ranking is still shown: IsShow stays true at level 9, and only IsUnLock follows
        // the level.
        Assert.Equal((open, true, RankType.RANK_SCENE_LEVEL), (row.GetUnlockStatus().IsUnLock, row.GetUnlockStatus().IsShow, row.GetUnlockStatus().RankSceneType));
    }
}

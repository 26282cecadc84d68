/*
 * Feeds ranking rows and a passed level to RankActivityMgr and compares three answers at once:
 * whether a ranking is open, the unlock level and the tip. The rows are JSON fragments that a case
 * joins into the unlockConfigs array, so "" gives an empty array.
 */
namespace WordSort.Tests;

/// <summary>From which level on the rankings are open, and what is said before.</summary>
public sealed class UnlockTests
{
    const string Levels = """{ "rankType": 1, "unlockType": 1, "unlockValue": 20, "isOpen": true }""";
    const string Streaks = """{ "rankType": 2, "unlockType": 1, "unlockValue": 15, "isOpen": true }""";
    const string Closed = """{ "rankType": 1, "unlockType": 1, "unlockValue": 8, "isOpen": false }""";

    /// <summary>
    /// With 20 and 15 the lower value counts: 14 wins are too few, 15 are enough. The closed row
    /// still sets the level to 8, yet opens nothing at 10, and the tip passes it over for 15.
    /// </summary>
    [Theory]
    [InlineData($"{Levels}, {Streaks}", 14, false, 15, "Win level 15 to open it")]
    [InlineData($"{Levels}, {Streaks}", 15, true, 15, "")]
    [InlineData($"{Levels}, {Streaks}", 20, true, 15, "")]
    [InlineData($"{Closed}, {Streaks}", 10, false, 8, "Win level 15 to open it")]
    [InlineData("", 30, false, 0, "Win a few more levels to open the ranking")]
    public void The_first_ranking_that_a_player_reaches_opens_the_page(string rows, int passed, bool open, int level, string tip)
    {
        using var kept = new KeptGame(("RankConfig", $$"""{ "unlockConfigs": [{{rows}}] }"""));
        UserAssetHub.LevelAsset.SetLevel(passed);
        var rankings = RankActivityMgr.Instance;
        Assert.Equal((open, level, tip), (rankings.IsAnyRankUnlocked(), rankings.GetUnlockLevel(), rankings.GetUnlockTip()));
    }
}

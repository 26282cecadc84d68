/*
 * Lets a LevelBot play many normal levels and then daily ones, and checks that gold, tools, lives
 * and progress add up at the end. Everything runs in one game, so the sums cover the whole run.
 */
using Engine;

namespace WordSort.Tests;

public sealed class EveryLevelTests : IDisposable
{
    readonly Headless game = new();

    public EveryLevelTests()
    {
        ModuleCenter.Instance.Initialize();
        ModuleCenter.Instance.ReloadCache();
    }

    public void Dispose() => game.Dispose();

    // bench/Play.Bench plays all of them.
    [Fact]
    public void A_bot_wins_the_levels_with_mistakes_continues_and_all_help_and_everything_adds_up()
    {
        var bot = new LevelBot(new Dice(7));
        // The first 60 levels and then every seventh: 63, 70, 77 and so on.
        int[] levels = [.. Enumerable.Range(1, GameDefine.InsideLevelCount).Where(level => level <= 60 || level % 7 == 0)];
        foreach (var level in levels) bot.Play(WordGameEnterData.CreateNormal(WordGameType.WordMatch, level));

        // Level 4 fills the first chest, then 9, 14 and so on, as far as they are played.
        int[] chests = [4, .. levels.Where(level => level > 4 && level % 5 == 4)];
        var props = UserAssetHub.PropAsset;
        // Progress counts the wins and not the highest number.
        Assert.Equal(levels.Length, UserAssetHub.LevelAsset.Level);
        // 200 is there at the start; the first chest holds 100 and each later one 50.
        Assert.Equal(200 + bot.Earned + 100 + 50 * (chests.Length - 1), props.GetPropCount(PropId.GOLD));
        Assert.Equal(2 + chests.Length - 1, props.GetPropCount(PropId.MATCHSTARTHINTPROP));
        Assert.Equal(5, props.GetPropCount(PropId.LIFE));

        for (var day = new DateTime(2026, 1, 1); day.Year < 2032; day = day.AddDays(9)) bot.Play(WordGameEnterData.CreateDaily(WordGameType.WordMatch, day));
        // Daily levels must leave the progress as it is.
        Assert.Equal(levels.Length, UserAssetHub.LevelAsset.Level);
        Assert.Empty(game.Errors);
    }
}

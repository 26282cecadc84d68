using WordSort.Config;

namespace WordSort;

/// <summary>The numbers of the word game; those that the lobby may change come from its table.</summary>
public static class WordGameDefine
{
    public const int PropConnetctUnlockLevel = 3, PropHintUnlockLevel = 5, PropPassUnlockLevel = 8;
    public const int MaxTolerantCount = 5, SubmitWordsCount = 4, NewPlayerLevel = 4, DailyLevelRewardGold = 20, ColorHintMaxCount = 11;

    public static readonly IReadOnlyList<(int Streak, float Scale)> StreakingsRewardScale = [(20, 3), (10, 2), (5, 1.5f), (3, 1.2f)];

    public static int MatchGoldReviveToleratCount => Table.coinReviveStep;
    public static int MatchAdReviveToleratCount => Table.adsReviveStep;
    public static int MatchAdReviveMaxCount => Table.maxAdsReviveCount;

    static LevelConfig Table => ConfigHub.GetLevelConfigLoader().GetConfig() ?? new();

    public static int GetLevelWinCoin() => Table.level;
    public static int GetHardLevelWinCoin() => Table.hardLevel;
    public static int GetRewardLevelNum() => Table.rewardLevelNum;
    public static int GetFailedReviveCoin() => Table.failedReviveCoin;
}

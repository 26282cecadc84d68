namespace WordSort;

/// <summary>The numbers of the word game. Those that the lobby may change come from its table at each use.</summary>
public static class WordGameDefine
{
    // --- From which level on

    public const int MatchClearSelectItemUnlockLevel = 4, MatchClearSelectItemUnlockMaxLevel = 15;
    public const int PropConnetctUnlockLevel = 3, PropHintUnlockLevel = 5, PropPassUnlockLevel = 8;
    public const int MatchStartHintUnlockLevel = 8, MatchSingleWrongGoldRemoveUnlockLevel = 10;

    /// <summary>The first chest.</summary>
    public const int NewPlayerLevel = 4;

    // --- The board

    public const int SubmitWordsCount = 4, MatchStartHintWordCount = 2, ColorHintMaxCount = 11;

    /// <summary>Mistakes until a level is lost.</summary>
    public const int MaxTolerantCount = 5;

    // --- Gold

    public const int DailyLevelRewardGold = 20;

    public static readonly IReadOnlyList<(int Streak, float Scale)> StreakingsRewardScale = [(20, 3), (10, 2), (5, 1.5f), (3, 1.2f)];

    static LevelConfig Table => ConfigHub.GetLevelConfigLoader().GetConfig() ?? new();

    public static int GetLevelWinCoin() => Table.level;
    public static int GetHardLevelWinCoin() => Table.hardLevel;
    public static float GetWinAdvMultiple() => Table.winAdvMultiple;
    public static int GetRewardLevelNum() => Table.rewardLevelNum;
    public static int GetRemindCoin() => Table.remindCoin;
    public static int GetFailedReviveCoin() => Table.failedReviveCoin;

    /// <summary>Mistakes that a continue gives back, for gold or for an advert.</summary>
    public static int MatchGoldReviveToleratCount => Table.coinReviveStep;
    public static int MatchAdReviveToleratCount => Table.adsReviveStep;

    /// <summary>A level.</summary>
    public static int MatchAdReviveMaxCount => Table.maxAdsReviveCount;

    // --- For people at work on the game

    sealed class Switches
    {
        public bool TestButton, TestWin;
    }

    static readonly PerWorld<Switches> switches = new(() => new());

    /// <summary>The board shows a button that solves a group.</summary>
    public static bool TestButtonEnable { get => switches.Value.TestButton; set => switches.Value.TestButton = value; }

    /// <summary>The settings inside a level show a button that wins it.</summary>
    public static bool TestWin { get => switches.Value.TestWin; set => switches.Value.TestWin = value; }
}

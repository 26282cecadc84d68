using wordmsg.game;

namespace WordSort;

public sealed record DailyChallengeConfig
{
    /// <summary>Open once the player has passed this level.</summary>
    public int dailyChallengeUnlockLevel { get; set; }

    /// <summary>Stars for one reward, and its gold: twice as much when no piece of the jigsaw is left to give.</summary>
    public int dailyBoxTotal { get; set; }
    public int starGoldConfig { get; set; }

    /// <summary>Tries a month at the month's word, and what it brings.</summary>
    public int maxUnlockMonthWordTimes { get; set; }
    public ItemPackInfo monthReward { get; set; } = new();

    /// <summary>By the days won, fewest first.</summary>
    public List<DailyChallengeMonthlyGiftConfig> monthlyReward { get; set; } = [];
}

public sealed record DailyChallengeMonthlyGiftConfig
{
    /// <summary>Days won in the month.</summary>
    public int winCount { get; set; }
    public ItemPackInfo goods { get; set; } = new();
}

public sealed class DailyChallengeConfigLoader() : GameLoaderBase<DailyChallengeConfig>(GameCfgType.DailyType, "DailyChallenge");

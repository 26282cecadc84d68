using wordmsg.game;

namespace WordSort;

public enum RankType { RANK_SCENE_DEFAULT, RANK_SCENE_LEVEL, RANK_Winning_Streak_Total }

public enum RankUnlockType { RANK_UNLOCK_CONDITION_TYPE_UNKNOWN, RANK_UNLOCK_CONDITION_TYPE_GAME_LEVEL }

/// <summary>When each ranking opens.</summary>
public sealed record RankingConfig
{
    public RankUnlockConfig[] unlockConfigs { get; set; } = [];
}

public sealed partial record RankUnlockConfig
{
    /// <summary>The first version of the game for which this row counts.</summary>
    public int version { get; set; }
    public RankType rankType { get; set; }
    public RankUnlockType unlockType { get; set; }

    /// <summary>The level to pass.</summary>
    public int unlockValue { get; set; }

    /// <summary>Whether the ranking is shown at all.</summary>
    public bool isOpen { get; set; }

    public bool IsUnlocked() => UserAssetHub.LevelAsset.Level >= unlockValue;

    /// <returns>the level that the player has passed, and what to say when it is not enough</returns>
    public (int Passed, string Tip) GetProgress(int unlockValue) =>
        (UserAssetHub.LevelAsset.Level, string.Format(LangMgr.Instance.GetToastText("rank_unlock_level_tips"), unlockValue));

    public RankUnLockStatus GetUnlockStatus()
    {
        var (passed, tip) = GetProgress(unlockValue);
        var unlocked = passed >= unlockValue;
        return new(unlockValue, unlocked ? "" : tip, unlocked, unlockType, rankType, isOpen);
    }
}

/// <param name="Toast">what to say to who can't enter yet</param>
public readonly record struct RankUnLockStatus(
    int UnLockValue, string Toast, bool IsUnLock, RankUnlockType ConditionType, RankType RankSceneType, bool IsShow);

public sealed class RankingLoader() : GameLoaderBase<RankingConfig>(GameCfgType.RankConfigType, "RankConfig")
{
    protected override void OnParsed() => MainNavBar.Instance?.RefreshUnlockState(MainNav.Rank);
}

namespace WordSort;

/// <summary>From when on the rankings are open to the player.</summary>
public sealed partial class RankActivityMgr : Singleton<RankActivityMgr>
{
    /// <summary>The first of them that is open to the player speaks for all.</summary>
    static readonly RankType[] _sortRankSceneTypes = [RankType.RANK_SCENE_LEVEL, RankType.RANK_Winning_Streak_Total];

    static RankUnlockConfig[] Rows => ConfigHub.GetRankingLoader().GetConfig()?.unlockConfigs ?? [];

    public bool IsRankUnlocked(RankType type) => FindUnlockConfig(type) is { isOpen: true } row && row.IsUnlocked();

    public bool IsAnyRankUnlocked() => WinSteakActivityMgr.Instance.IsOpen() || Rows.Any(row => row.isOpen && row.IsUnlocked());

    /// <summary>What to say to who comes too early; empty for all others.</summary>
    public string GetUnlockTip()
    {
        if (GetUnlockConfig()?.GetUnlockStatus() is { } status && (status.IsUnLock || status.Toast != "")) return status.Toast;
        return LangMgr.Instance.GetToastText("rank_unlock_any_tips");
    }

    /// <summary>At which any ranking opens.</summary>
    public int GetUnlockLevel()
    {
        var streak = WinSteakActivityMgr.Instance.IsOpen() ? ActivityConfigHub.GetWiningStreakRankLoader().GetConfig()?.unlockLevel ?? 0 : 0;
        var levels = Rows.Select(row => row.unlockValue);
        return (streak > 0 ? levels.Append(streak) : levels).DefaultIfEmpty(0).Min();
    }

    static RankUnlockConfig? FindUnlockConfig(RankType type) => Array.Find(Rows, row => row.rankType == type);

    /// <summary>The first that is reached, else the one that comes next.</summary>
    static RankUnlockConfig? GetUnlockConfig()
    {
        RankUnlockConfig? next = null;
        foreach (var type in _sortRankSceneTypes)
        {
            if (FindUnlockConfig(type) is not { isOpen: true } row) continue;
            if (row.IsUnlocked()) return row;
            if (next == null || row.unlockType == next.unlockType && row.unlockValue < next.unlockValue) next = row;
        }
        return next;
    }

    /// <summary>The player may have come far enough.</summary>
    public void RefreshUnlockState()
    {
        MainNavBar.Instance?.RefreshUnlockState();
        EventDefine.OnRankTopThreeChange.Invoke();
    }

    protected override void OnInitialize()
    {
        WinSteakActivityMgr.Instance.Reload();
        RefreshUnlockState();
    }
}

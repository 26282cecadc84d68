using Engine;

namespace WordSort;

/// <summary>The seasons of the ranking by wins in a row.</summary>
public sealed record WiningStreakRankConfig
{
    public long activityId { get; set; }

    /// <summary>Open once the player has passed this level.</summary>
    public int unlockLevel { get; set; }

    public WinSteakRankConfigInfo? previous { get; set; }
    public WinSteakRankConfigInfo? current { get; set; }
    public WinSteakRankConfigInfo? next { get; set; }
}

public sealed record WinSteakRankConfigInfo
{
    /// <summary>Milliseconds since 1970 on the server's clock; both ends belong to the season.</summary>
    public long startTime { get; set; }
    public long endTime { get; set; }

    /// <summary>The season's number; 0 = there is none.</summary>
    public int period { get; set; }

    /// <summary>Sorted by rank, no two for the same one.</summary>
    public List<WinSteakRewardConfigInfo> reward { get; set; } = [];
}

/// <summary>What the ranks from the first to the last of these get.</summary>
public sealed record WinSteakRewardConfigInfo
{
    public int minIndex { get; set; }
    public int maxIndex { get; set; }
    public ItemPackInfo goods { get; set; } = new();
}

public sealed class WiningStreakRankConfigLoader()
    : ActivityLoaderBase<WiningStreakRankConfig>(ActivityCfgType.WinningStreakRankActivityType, "WiningStreakRank")
{
    protected override void OnParsed()
    {
        // The kept table is read at the start, when the clock may still be wrong: a run would end with its season.
        if (LoginMgr.Instance.IsOnline()) WinSteakActivityMgr.Instance.QueryUserInfo(isLoginEnter: false).Forget("following the new season");
        MainNavBar.Instance?.RefreshUnlockState(MainNav.Rank);
    }
}

namespace WordSort;

// What lists could ask besides.
public abstract partial class RankingDataV2Base<T>
{
    /// <summary>Seconds.</summary>
    public const float ExtraInterval = 600;

    public virtual void OnReset() { }
    protected virtual void OnDataChanged() { }

    public string SourceKey => GetType().Name + "1";
    public bool IsWorldScope => GetRankingType() == RankingType.World;

    /// <summary>The world's ranking begins with its last.</summary>
    public int CompareRows(T one, T other) => (IsWorldScope ? -1 : 1) * Describe(one).Place.CompareTo(Describe(other).Place);

    public bool ContainsSelf(IEnumerable<T> rows) => rows.Any(IsSelf);

    /// <summary>Where the loaded pages have the player's row. The lobby's word counts, whatever they say.</summary>
    /// <returns>0 when they have none</returns>
    public int LocateSelfInFlaggedPage() =>
        RankData.Find(page => ContainsSelf(page.rankData)) is { } flagged ? (int)(flagged.page - 1) * PageSize + flagged.rankData.FindIndex(IsSelf) + 1 : 0;
}

public static class RankingV2MgrExtensions
{
    /// <summary>The player looks at this very list.</summary>
    public static bool IsRankPageShowing(this RankingV2Mgr rankings, RankingTab tab, RankingType type) =>
        MainNavBar.Instance?.CheckPage(MainNav.Rank) == true && RankUI.Instance?.OpenPage() is { } page && (page.Tab, page.Region) == (tab, type);

    public static void ResetAllRanks(this RankingV2Mgr rankings)
    {
        rankings.PlayerWorldRank.OnReset();
        rankings.WinSteakTotalRank.OnReset();
        rankings.WinSteakSeasonRank.OnReset();
    }

    /// <summary>The next look at each list asks the lobby.</summary>
    /// <param name="notify">those who show the best three look again</param>
    public static void ResetRefreshTimesAndNotify(this RankingV2Mgr rankings, bool notify)
    {
        rankings.PlayerWorldRank.ResetRefreshTime();
        rankings.WinSteakTotalRank.ResetRefreshTime();
        rankings.WinSteakSeasonRank.ResetRefreshTime();
        if (notify) EventDefine.OnRankTopThreeChange.Invoke();
    }
}

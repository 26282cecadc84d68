using Engine;

namespace WordSort;

/// <summary>Which list of the ranking page is to be opened.</summary>
public sealed record RankUIOpenData(RankFirstType RankFirstType, RankingTab RankingTab = RankingTab.Players, RankingType RankingType = RankingType.World);

// Ways to a certain list.
public sealed partial class RankActivityMgr
{
    const string Tag = "RankActivityMgr--->";

    /// <summary>The list that was opened from elsewhere last.</summary>
    public RankingTab RankingTab { get; private set; } = RankingTab.Players;

    /// <inheritdoc cref="RankingTab"/>
    public RankFirstType LastFirstRankingType { get; private set; }

    public void SetRankingTab(RankingTab tab) => RankingTab = tab;
    public void SetLastFirstRankingType(RankFirstType kind) => LastFirstRankingType = kind;

    /// <summary>Friends, guilds and cash have no lists.</summary>
    public void OpenRankPage(RankUIOpenData? data)
    {
        if (data is not { RankFirstType: RankFirstType.Levels, RankingTab: RankingTab.Players } and not { RankFirstType: RankFirstType.WinSteak } || MainNavBar.Instance is not { } bar) return;
        (LastFirstRankingType, RankingTab) = (data.RankFirstType, data.RankingTab);
        bar.NavTo(MainNav.Rank);
        if (!bar.CheckPage(MainNav.Rank) || RankUI.Instance is not { } page) return;
        var cards = page._rankTypeSwitchUI;
        (data.RankFirstType == RankFirstType.Levels ? cards.levels : cards.winSteak).button.Click();
    }

    public static void RefreshRankingPage() => MainNavBar.Instance?.RefreshCurPage(MainNav.Rank);

    public static void Log(params string[] parts) => Debuger.LogError(Tag + string.Concat(parts));
}

public static class ActivityMgrExtensions
{
    /// <summary>Finds the parts of a row by their names. What it lacks is left out.</summary>
    public static RoleInfo BindRankItemRow(SceneObject row) => new(row);
}

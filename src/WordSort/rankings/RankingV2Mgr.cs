using Engine;

namespace WordSort;

public enum RankingTab { Friends, Players, Guild, FirstWins, Cash, WinSteak }
public enum RankingType { None, World, Area, History, Season }

/// <summary>The ranking lists, as far as the player has seen them.</summary>
public sealed class RankingV2Mgr : Singleton<RankingV2Mgr>
{
    /// <summary>Rows on a page, and how many before its end the next one is asked for.</summary>
    public const int PageMaxCount = 50, AheadCount = 20;

    /// <summary>The last place that is shown.</summary>
    public const int MaxRanking = 1000;

    const string Tag = "RankingV2Mgr--->";

    public PlayerWorldRank PlayerWorldRank { get; } = new();
    public PlayerAreaRank PlayerAreaRank { get; } = new();

    public WinSteakTotalRank WinSteakTotalRank { get; } = new();
    public WinSteakSeasonRank WinSteakSeasonRank { get; } = new();

    bool listens;

    protected override void OnInitialize()
    {
        WinSteakTotalRank.Init();
        WinSteakSeasonRank.Init();
        PlayerWorldRank.Init();
        PlayerAreaRank.Init();
        if (!listens) EventDefine.OnWinSteakSeasonChange.AddListener(WinSteakSeasonRank.FollowSeason);
        listens = true;
    }

    /// <summary>Asks who is first now, and where the player stands.</summary>
    public void RefreshAllRanks(bool includeSeason)
    {
        if (UserMgr.Instance.IsBlack || LoginMgr.Instance.IsOffline()) return;
        PlayerWorldRank.RequestPage(1, force: false).Forget("refreshing the ranking of the world");
        WinSteakTotalRank.RequestPage(1, force: false).Forget("refreshing the longest runs");
        if (includeSeason) WinSteakSeasonRank.RequestPage(1, force: false).Forget("refreshing the season's ranking");
    }

    public static void Log(string source, string text) => Debuger.LogError(Tag + source + text);
}

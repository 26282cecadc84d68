namespace WordSort;

public enum RankingTab { Friends, Players, Guild, FirstWins, Cash, WinSteak }
public enum RankingType { None, World, Area, History, Season }

/// <summary>The ranking lists.</summary>
public sealed class RankingV2Mgr : Singleton<RankingV2Mgr>
{
    /// <summary>The lists are asked for anew when they are next seen.</summary>
    public void ResetAllRanks() { }

    public void RefreshAllRanks(bool total, bool season) => Unavailable.Note("rankings");
}

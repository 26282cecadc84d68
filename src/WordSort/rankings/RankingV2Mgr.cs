namespace WordSort;

public enum RankingTab { Friends, Players, Guild, FirstWins, Cash, WinSteak }
public enum RankingType { None, World, Area, History, Season }

/// <summary>The ranking lists.</summary>
public sealed class RankingV2Mgr : Singleton<RankingV2Mgr>
{
    public void RefreshAllRanks(bool total, bool season) => Unavailable.Note("rankings");
}

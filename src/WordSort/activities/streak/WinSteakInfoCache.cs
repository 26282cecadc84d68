namespace WordSort;

/// <summary>What the device knows of the race for the most wins in a row.</summary>
public sealed class CacheData
{
    /// <summary>Open once the player has passed this level.</summary>
    public int unlockLevel;

    public WinSteakRankConfigInfo? preUserInfo, curUserInfo, nextUserInfo;

    /// <summary>The season that the player sees, when it is older than those: its prize waits for who comes back late.</summary>
    public WinSteakRankConfigInfo? oldUserInfo;

    /// <summary>The season that the player sees.</summary>
    public RecordReceiveInfo? curRecord;

    /// <summary>The number of the last record for the lobby.</summary>
    public int writeIndex;

    /// <summary>The season in which wins count now, or the next one; -1 for none.</summary>
    public int recordPeriodId;

    /// <summary>Wins in a row in that season: now, and the most.</summary>
    public int seasonSteakWin, seasonMaxSteakWin;

    /// <summary>The same at the end of the season before.</summary>
    public int endSeasonSteakWin, endSeasonMaxSteakWin;

    /// <summary>A prize that was asked for. It stays until the lobby has answered.</summary>
    public SeasonClaim? claim;

    /// <summary>Starts anew above 100,000.</summary>
    public void NextWriteIndex() => writeIndex = writeIndex < 100_000 ? writeIndex + 1 : 1;
}

/// <summary>How the player stands in a season.</summary>
public sealed class RecordReceiveInfo
{
    /// <summary>-1 when the last season is over and no other is known.</summary>
    public int periodId;

    /// <summary>His place at the end, and whether it brings a prize.</summary>
    public int lastRank;
    public bool hasReward;

    public bool received;

    /// <summary>The season is over, and the lobby has told the rest.</summary>
    public bool serverIsFinal;

    /// <summary>The most wins in a row that the lobby knows of.</summary>
    public int serverSteakWin;

    /// <summary>When the lobby told it.</summary>
    public long accessDetailTime;
}

/// <summary>The prize of one season.</summary>
public sealed class SeasonClaim
{
    /// <summary>By which the lobby knows it again when it is sent once more.</summary>
    public string id = "";

    public int periodId, rank;
    public List<GoodsInfo> goods = [];
}

public sealed class WinSteakInfoCache : CacheWithKey<CacheData>
{
    protected override string RawKey => PPDefine.CacheRankingWinSteakInfo;
}

public sealed class CacheWinSteakData
{
    /// <summary>The run that the lobby knew when this device first asked; -1 before that.</summary>
    public int syncValue = -1;
}

public sealed class WinSteakSyncCache : CacheWithKey<CacheWinSteakData>
{
    protected override string RawKey => PPDefine.CacheRankingWinSteakSync;
}

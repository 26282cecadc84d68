namespace WordSort;

/// <summary>What only this device knows of the player's progress.</summary>
public sealed class GameLocalInfo
{
    /// <summary>-1 = the run of straight wins is broken.</summary>
    public int tempWinCount;

    /// <summary>The campaign's levels as the server counts them; 0 = those of the build.</summary>
    public int serverTotalLevel;

    public int insideMaxLevel, totalCount, downloadPlayCount, challengeCount, trueFailCount;
    public int lastChallengeLevel = 1;
    public long rankVer, rankStartTime, rankEndTime;
    public List<int> guideRecord = [];
}

public sealed class CacheGameLocalInfo : CacheWithKey<GameLocalInfo>
{
    protected override string RawKey => PPDefine.GameLocalInfo;
}

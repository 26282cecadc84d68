using static GameUploadInfo.ClearRecordUploadInfo;

namespace WordSort;

/// <summary>How a level ended, as the lobby hears of it.</summary>
public sealed class LevelCompleteData
{
    public WordGameType gameType;
    public WordLevelType levelType;
    public int level;
    public bool isWin;

    /// <summary>What the player took for the win.</summary>
    public int gold;

    public int star, resetCount, totalStep, usePropCount;
    public long timestamp;
    public bool keepWinCount;
    public List<ClearTargetUploadInfo> clearTargets = [];
    public List<ClearCollectUploadInfo> collectInfos = [];
}

/*
 * Answers questions about level counts, rank and the winning streak from three stored records.
 * They are reloaded once on initialization, and the getters then read them directly. Clearing the
 * streak changes two of the records and saves both.
 */
namespace WordSort;

/// <summary>The numbers of levels, and how the player fared in them, as the lobby last told.</summary>
public sealed partial class LevelMgr : Singleton<LevelMgr>
{
    public sealed class CacheGameRecordInfo : CacheWithKey<GameQueryInfo.GameRecordInfo>
    {
        protected override string RawKey => PPDefine.GameRecordInfo;
    }

    public sealed class CacheUnlockRewardInfo : CacheWithKey<List<GameQueryInfo.UserUnlockRewardInfo>>
    {
        protected override string RawKey => PPDefine.UnlockRewardInfo;
        protected override string DefaultJson => "[]";
    }

    public readonly CacheGameRecordInfo gameRecordInfo = new();
    public readonly CacheGameLocalInfo gameLocalInfo = new();
    public readonly CacheUnlockRewardInfo unlockRewardInfo = new();

    protected override void OnInitialize()
    {
        Utils.EnsureDirectory(PathDefine.Levels);
        gameRecordInfo.Reload();
        gameLocalInfo.Reload();
        unlockRewardInfo.Reload();
    }

    public int GetRankLevel() => gameRecordInfo.Value.currentRankLevel;
    public int GetNextRankLevel() => GetRankLevel() + 1;
    /// <summary>
    /// A stored total of 0 counts as not told, and the built-in count is used instead.
    /// </summary>
    public int GetTotalLevelCount() => gameLocalInfo.Value.serverTotalLevel is not 0 and var told ? told : GameDefine.InsideLevelCount;
    /// <summary>
    /// With a total of 100, a currentLevel of 99 gives false and 100 gives true.
    /// </summary>
    public bool IsAllLevelsPassed() => gameRecordInfo.Value.currentLevel >= GetTotalLevelCount();
    /// <summary>
    /// -1 marks a broken streak, as distinct from 0, which is merely an empty one.
    /// </summary>
    public bool IsBreakStraightWin() => gameLocalInfo.Value.tempWinCount == -1;

    /// <summary>The run has been broken, and the player has seen it.</summary>
    public void ClearStraightWin()
    {
        // Resetting tempWinCount also removes the -1 mark, so IsBreakStraightWin turns false.
        gameLocalInfo.Value.tempWinCount = gameRecordInfo.Value.straightWinCount = 0;
        gameLocalInfo.Save();
        gameRecordInfo.Save();
    }
}

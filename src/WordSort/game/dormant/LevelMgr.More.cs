/*
 * Reads the straight wins from the player's game record without changing them.
 */
namespace WordSort;

public sealed partial class LevelMgr
{
    public int GetStraightWinCount() => gameRecordInfo.Value.straightWinCount;
    public bool IsNewRecord() => false;
}

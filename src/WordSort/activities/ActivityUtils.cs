namespace WordSort;

/// <summary>What other parts of the game ask about the activities.</summary>
public static partial class ActivityUtils
{
    /// <summary>How far the player is in the design contest.</summary>
    /// <returns>false when a lost level costs nothing there</returns>
    public static bool GetDesignerProgress(out int current, out int total)
    {
        var contest = DesignerMgr.Instance;
        (current, total) = (contest.OwnRecord?.currentNum ?? 0, contest.LevelCount);
        return contest.IsRunning;
    }
}

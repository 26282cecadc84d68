/*
 * Builds collection shares that carry the player's level, and turns vectors into text and back.
 * MakeCollectData leaves the level fields to FillLevels, while VectorText writes and reads with
 * commas and the invariant culture, so the device's language doesn't matter.
 */
using System.Globalization;
using System.Numerics;

namespace WordSort;

public sealed partial class ActivityWindUpTest
{
    /// <summary>A share as a won level brings it.</summary>
    public static ActivityCollectData MakeCollectData(long activityId, ActivityCfgType kind, int count, bool isDouble)
    {
        var share = new ActivityCollectData { activityId = activityId, activityType = kind, collectNum = count, isDouble = isDouble };
        FillLevels(share);
        return share;
    }

    public static void FillLevels(CollectDataBase share)
    {
        // The rank level counts only once all levels are passed; until then the share gets the
        // next level and 0.
        var (levels, all) = (UserAssetHub.LevelAsset, LevelMgr.Instance.IsAllLevelsPassed());
        (share.level, share.rankLevel) = all ? (levels.Level, LevelMgr.Instance.GetNextRankLevel()) : (levels.NextLevel(), 0);
    }
}

/// <summary>Three numbers in one field of the tools.</summary>
public static class VectorText
{
    public static string Write(Vector3 vector) => string.Create(CultureInfo.InvariantCulture, $"{vector.X},{vector.Y},{vector.Z}");

    /// <returns>null when the text says something else</returns>
    public static Vector3? Read(string text)
    {
        // A part that is no number becomes NaN, so "1,2,x" gives null, and so does "1,2" with its
        // two parts.
        float[] numbers = [.. text.Split(',').Select(static part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : float.NaN)];
        return numbers is [var x, var y, var z] && !numbers.Any(float.IsNaN) ? new(x, y, z) : null;
    }
}

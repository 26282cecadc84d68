/*
 * Moves the daily challenge's calendar by a month, and gives the offset of covers by piece number,
 * zero for those not listed.
 */
using System.Numerics;

namespace WordSort;

public static partial class DailyChallengeDefine
{
    /// <summary>How far the calendar goes back.</summary>
    public const int AdvanceMonths = 6;
}

public static class DailyChallengeExtensions
{
    public static void AddStarCount(this DailyChallengeMgr days, int count) => days.AddStars(count);

    /// <summary>So far a cover at the picture's edge lies beside its place.</summary>
    public static Vector3 PieceOffset(this DailyChallengeMgr days, int piece) => piece switch
    {
        0 or 16 => new(10, 0, 0),
        1 or 3 or 5 or 7 => new(0, -10, 0),
        15 => new(-10, 0, 0),
        17 or 19 or 21 or 23 => new(0, 10, 0),
        _ => default,
    };
}

public sealed partial class DailyChallengeUI
{
    public void ShowNextMonth() => ShowMonth(1);
    public void ShowPreviousMonth() => ShowMonth(-1);

    void ShowMonth(int later)
    {
        var month = calendar.currentDisplayDate.AddMonths(later);
        // The current month opens on today, another on its first day.
        var day = IsInMonthOf(month, today) ? today : new DateTime(month.Year, month.Month, 1);
        // The first can lie before the earliest day: with min at 10 April, going back from May
        // shows 10 April, not 1 April.
        ShowAll(day < min ? min : day);
    }
}

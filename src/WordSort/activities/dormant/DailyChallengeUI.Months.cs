namespace WordSort;

public static partial class DailyChallengeDefine
{
    /// <summary>How far the calendar goes back.</summary>
    public const int AdvanceMonths = 6;
}

public sealed partial class DailyChallengeUI
{
    public void ShowNextMonth() => ShowMonth(1);
    public void ShowPreviousMonth() => ShowMonth(-1);

    void ShowMonth(int later)
    {
        var month = calendar.currentDisplayDate.AddMonths(later);
        var day = IsInMonthOf(month, today) ? today : new DateTime(month.Year, month.Month, 1);
        ShowAll(day < min ? min : day);
    }
}

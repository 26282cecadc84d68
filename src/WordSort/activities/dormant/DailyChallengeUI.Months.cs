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
        var day = calendar.currentDisplayDate.AddMonths(later);
        ShowAll(day < min ? min : day);
    }
}

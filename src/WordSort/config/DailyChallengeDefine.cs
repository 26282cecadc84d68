namespace WordSort;

public static class DailyChallengeDefine
{
    /// <summary>Pieces of a month's picture; as many won days complete the month.</summary>
    public const int MaxJigsawCount = 24;

    /// <summary>How far the calendar goes back.</summary>
    public const int AdvanceMonths = 6;
}

namespace WordSort;

public static class DailyChallengeDefine
{
    /// <summary>Pieces of a month's jigsaw, and days won that complete the month.</summary>
    public const int MaxJigsawCount = 24;
}

namespace WordSort;

public static partial class DailyChallengeDefine
{
    /// <summary>Pieces of a month's picture; as many won days complete the month.</summary>
    public const int MaxJigsawCount = 24;
}

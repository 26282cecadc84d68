namespace Levels;

/// <summary>How large and how hard one level is.</summary>
/// <param name="Rows">Groups that lie on the board at the start.</param>
/// <param name="Hard">The map's <c>d</c>: above 0 the level is announced, and paid, as a hard one.</param>
/// <param name="Difficulty">What the groups' difficulties average.</param>
/// <param name="Related">Groups that may share a theme with another one, so that words seem to fit both.</param>
/// <param name="Pulls">Words that seem to belong to another group on the board.</param>
readonly record struct Shape(int Groups, int Rows, int Hard, double Difficulty, int Related, int Pulls)
{
    public const int MostGroups = 11, OpeningLevels = 10;

    // Levels 1 to 10 teach: two tiny ones, the props at 3, 5 and 8, clearing a selection from 4 on.
    static readonly (int Groups, int Rows)[] Opening =
        [(2, 2), (3, 2), (4, 3), (4, 4), (5, 4), (5, 4), (6, 4), (6, 4), (6, 5), (7, 5)];

    // One letter a level: steady, rising, Hard, breather.
    const string Wave = "ssrHbssrrHbr";

    /// <summary>Difficulty comes in waves on a slope that is steep for a hundred levels and gentle ever after.</summary>
    public static Shape Campaign(int level)
    {
        if (level <= OpeningLevels) return new(Opening[level - 1].Groups, Opening[level - 1].Rows, 0, 1, 0, 0);
        var slope = 0.85 * (1 - Math.Exp(-(level - OpeningLevels) / 150.0)) + 0.15 * level / 2000;
        // When boards are as large and as sly as they get, words that tempt go on growing in number.
        var lure = 0.65 + 0.35 * level / LevelSet.CampaignLevels;
        return Wave[(level - OpeningLevels - 1) % Wave.Length] switch
        {
            'b' => Sized(5 + (int)Math.Round(slope), 0, 1.2 + 0.7 * slope, 0, 1),
            's' => Sized(7 + (int)Math.Round(slope), 0, 1.4 + 1.2 * slope, 1, (int)Math.Round(2.4 * lure)),
            'r' => Sized(7 + (int)Math.Round(2 * slope), 0, 1.7 + 1.4 * slope, 2, (int)Math.Round(3.4 * lure)),
            _ => Sized(8 + (int)Math.Round(3 * slope), 1, 2.1 + 1.7 * slope, 4, 1 + (int)Math.Round(2.4 * lure)),
        };
    }

    /// <summary>A week of daily levels begins gently on Monday and ends with a knotty Sunday.</summary>
    public static Shape Daily(DateOnly date)
    {
        var day = ((int)date.DayOfWeek + 6) % 7;
        return Sized(7 + day / 3, 0, 1.6 + 0.25 * day, 1 + day / 3, (day + 1) / 2);
    }

    static Shape Sized(int groups, int hard, double difficulty, int related, int pulls) =>
        new(groups, groups <= 6 ? 4 : groups <= 8 ? 5 : 6, hard, difficulty, related, pulls);
}

using System.Globalization;

namespace WordSort;

public enum WordGameType { None, WordMatch }

public enum WordLevelType { Normal = 1, Daily }

/// <summary>Which level somebody wants to play.</summary>
/// <param name="level">of a daily level its date as yyyyMMdd</param>
public sealed partial record WordGameEnterData(WordGameType gameType, WordLevelType levelType, int level, DateTime dailyDate = default)
{
    public static WordGameEnterData CreateNormal(WordGameType gameType, int level) => new(gameType, WordLevelType.Normal, level);

    public static WordGameEnterData CreateDaily(WordGameType gameType, DateTime date) =>
        new(gameType, WordLevelType.Daily, int.Parse(date.ToString("yyyyMMdd", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture), date);
}

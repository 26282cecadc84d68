namespace Levels;

/// <summary>Days on which the daily level has a group of its own.</summary>
enum Feast { Valentine, Easter, Halloween, Christmas, NewYearsEve }

static class Feasts
{
    /// <summary>Days before and after a feast that keep its groups for it; they have rested when it comes.</summary>
    public const int Around = Dealer.CategoryRest;

    public static DateOnly Date(this Feast feast, int year) => feast switch
    {
        Feast.Valentine => new(year, 2, 14),
        Feast.Easter => EasterSunday(year),
        Feast.Halloween => new(year, 10, 31),
        Feast.Christmas => new(year, 12, 25),
        _ => new(year, 12, 31),
    };

    /// <summary>The feast that is nearest to a day, if one is near. New Year's Eve is still near in January.</summary>
    public static IEnumerable<(Feast Feast, bool Today)> Near(DateOnly day) =>
        from feast in Enum.GetValues<Feast>()
        from year in (int[])[day.Year - 1, day.Year]
        let away = Math.Abs(feast.Date(year).DayNumber - day.DayNumber)
        where away <= Around
        select (feast, away == 0);

    /// <summary>The first Sunday after the full moon of spring, by the rule of the Gregorian calendar.</summary>
    static DateOnly EasterSunday(int year)
    {
        var (century, golden) = (year / 100, year % 19);
        var moon = (century - century / 4 - (8 * century + 13) / 25 + 19 * golden + 15) % 30;
        moon -= moon / 28 * (1 - 29 / (moon + 1) * ((21 - golden) / 11));
        var weekday = (year + year / 4 + moon + 2 - century + century / 4) % 7;
        var day = moon - weekday;
        var month = 3 + (day + 40) / 44;
        return new(year, month, day + 28 - 31 * (month / 4));
    }
}

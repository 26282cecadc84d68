namespace Levels;

/// <summary>Days on which the daily level has a group of its own.</summary>
enum Feast { Valentine, Easter, Halloween, Christmas, NewYearsEve }

static class Feasts
{
    public static Feast? On(DateOnly day) => (day.Month, day.Day) switch
    {
        (2, 14) => Feast.Valentine,
        (10, 31) => Feast.Halloween,
        (12, 25) => Feast.Christmas,
        (12, 31) => Feast.NewYearsEve,
        _ => day == EasterSunday(day.Year) ? Feast.Easter : null,
    };

    /// <summary>The first Sunday after the full moon of spring, by the rule of the Gregorian calendar.</summary>
    static DateOnly EasterSunday(int year)
    {
        var (century, golden) = (year / 100, year % 19);
        var moon = (century - century / 4 - (8 * century + 13) / 25 + 19 * golden + 15) % 30;
        moon -= moon / 28 * (1 - 29 / (moon + 1) * ((21 - golden) / 11));
        var weekday = (year + year / 4 + moon + 2 - century + century / 4) % 7;
        return new DateOnly(year, 3, 28).AddDays(moon - weekday);
    }
}

using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>The picture of a month, and the word for what it shows. There are those of 22 months, which later years see again.</summary>
/// <param name="month">as "202803"</param>
public readonly record struct MonthPicture(string month)
{
    const int firstYear = 2026, lastYear = 2027, firstMonth = 3;

    public Sprite? Sprite => World.Current.Assets.Sprite($"pictures/month-{Drawn:yyyy-MM}");

    public string WordKey => $"jigsaw_{Drawn:yyyyMM}";

    /// <summary>As it stands alone.</summary>
    public string Word => LangMgr.Instance.Capitalize(LangMgr.Instance.GetUIText(WordKey));

    /// <summary>The month for which it was drawn.</summary>
    DateTime Drawn
    {
        get
        {
            if (!DateTime.TryParseExact(month, "yyyyMM", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)) return new(firstYear, firstMonth, 1);
            var year = date.Month < firstMonth || date.Year % 2 != firstYear % 2 ? lastYear : firstYear;
            return new(year, date.Month, 1);
        }
    }
}

using System.Globalization;
using Engine;

namespace WordSort;

public enum TimeStampType { None, longDate, shortDate, longMoment, shortMoment, allTime, timeSection, timeSectionZone, shortTimeSection }

/// <summary>Dates and spans as texts. Times are seconds since 1970 UTC.</summary>
public static partial class TimeHelper2
{
    /// <summary>The hours may be more than 24.</summary>
    public static string FormatHms(long seconds) => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    public static string FormatStamp(long time, TimeStampType type) => type switch
    {
        TimeStampType.longDate => Text(time, "dd/MM/yyyy"),
        TimeStampType.shortDate => Text(time, "dd/MM"),
        TimeStampType.longMoment => Text(time, "HH:mm:ss"),
        TimeStampType.shortMoment => Text(time, "HH:mm"),
        TimeStampType.allTime => $"{Text(time, "dd/MM/yyyy HH:mm:ss")} ({Zone()})",
        _ => "",
    };

    /// <summary>The earlier time first, or the later one where people read from right to left.</summary>
    /// <param name="rightToLeft">null = as the player's language</param>
    public static string FormatRange(long one, long other, TimeStampType type, bool? rightToLeft = null)
    {
        var isReversed = rightToLeft ?? LangMgr.Instance.IsArabic();
        var (from, to) = one <= other != isReversed ? (one, other) : (other, one);
        return type switch
        {
            TimeStampType.timeSection => Join("dd/MM/yyyy"),
            TimeStampType.shortTimeSection => Join("HH:mm:ss"),
            TimeStampType.timeSectionZone => $"{Join(isReversed ? "HH:mm:ss dd/MM/yyyy" : "dd/MM/yyyy HH:mm:ss")} ({Zone()})",
            _ => "",
        };

        string Join(string pattern) => $"{Text(from, pattern)} - {Text(to, pattern)}";
    }

    static string Text(long time, string pattern) => DateTime.UnixEpoch.AddSeconds(time).ToString(pattern, CultureInfo.InvariantCulture);

    static string Zone() => $"GMT+{World.Current.Clock.Source.LocalTimeZone.GetUtcOffset(World.Current.Clock.UtcNow).Hours}";
}

using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>
/// The server's clock, its days and its weeks, which start on Monday. Times are milliseconds since 1970 UTC unless they say seconds.
/// Between two synchronisations the clock goes with the device's.
/// </summary>
public static partial class TimeHelper
{
    const long Hour = 3_600_000;
    const long Day = 24 * Hour;
    const long Week = 7 * Day;

    /// <summary>1970 began on a Thursday.</summary>
    const long FirstMonday = 4 * Day;

    /// <summary>The server's day zone, UTC-5 all the year.</summary>
    public const long OffsetTime = -5 * Hour;

    public static readonly DateTime DT1970 = DateTime.UnixEpoch;

    sealed class State
    {
        public long Ahead, LastSync;
        public bool Synced, ForceNewDay;
    }

    static readonly PerWorld<State> state = new(() => new State());

    /// <summary>A server time has been received; until then the clock is the device's.</summary>
    public static bool TimeSynced { get => state.Value.Synced; set => state.Value.Synced = value; }

    /// <summary>For people at work on the game: every question for a new day is answered with yes.</summary>
    public static bool testForceAfterDay { get => state.Value.ForceNewDay; set => state.Value.ForceNewDay = value; }

    // --- Now

    /// <summary>The device's clock.</summary>
    public static long GetLocalTimeMs(bool inSeconds = false, int addHours = 0)
    {
        var since = World.Current.Clock.UtcNow.AddHours(addHours) - DT1970;
        return (long)Math.Round(inSeconds ? since.TotalSeconds : since.TotalMilliseconds);
    }

    /// <param name="delay">how long the answer with the server's time took</param>
    public static void SetServerTime(long serverTime, long delay)
    {
        var now = state.Value;
        now.LastSync = GetLocalTimeMs() + delay;
        Volatile.Write(ref now.Ahead, serverTime - now.LastSync);
    }

    public static long GetServerTimeMs() => GetLocalTimeMs() + Volatile.Read(ref state.Value.Ahead);

    /// <summary>What a clock on the server's wall shows.</summary>
    public static DateTime GetServerDateTime() => OnServerWall(GetServerTimeMs());

    // --- Days and weeks

    public static long GetDayStartMs(long time, bool inSeconds = false)
    {
        var start = StartOf(Day, time);
        return inSeconds ? start / 1000 : start;
    }

    public static long GetNextDayStartMs() => GetNextDayStartMs(GetServerTimeMs(), 1);
    public static long GetNextDayStartMs(long time, int days) => GetDayStartMs(time) + days * Day;

    /// <summary>Whether the server's day after that of a time has come to its reset hour.</summary>
    public static bool IsNewDaySince(long time, int resetHour = 0) =>
        testForceAfterDay || GetServerTimeMs() >= GetNextDayStartMs(time, 1) + resetHour * Hour;

    public static bool IsSameWeek(long time) => StartOf(Week, time) == StartOf(Week, GetServerTimeMs());

    public static long GetNextWeekStartMs() => StartOf(Week, GetServerTimeMs()) + Week;

    /// <summary>Where the day or week that holds a time begins on the server's wall.</summary>
    static long StartOf(long span, long time)
    {
        var since = (time + OffsetTime - FirstMonday) % span;
        return time - (since < 0 ? since + span : since);
    }

    static DateTime OnServerWall(long time) => DT1970.AddMilliseconds(time + OffsetTime);

    // --- The device's zone

    public static DateTime ToLocalDateTime(long time) =>
        TimeZoneInfo.ConvertTimeFromUtc(DT1970.AddMilliseconds(time), World.Current.Clock.Source.LocalTimeZone);

    public static double SecondsBetween(DateTime one, DateTime other) => Math.Abs((one - other).TotalSeconds);

    // --- Texts for players, in their language; its patterns and units are texts of the table "UI"

    /// <summary>"Mar 2", "2. März".</summary>
    public static string FormatDay(DateTime date)
    {
        var day = FormatDate(date, "date_day");
        // French counts the first of a month.
        return LangMgr.Instance.CurLang == eLanguageType.French && date.Day == 1 ? day.Replace("1 ", "1er ") : day;
    }

    /// <summary>"Mar 2026", "März 2026".</summary>
    public static string FormatMonth(DateTime date) => FormatDate(date, "date_month");

    static string FormatDate(DateTime date, string pattern) => date.ToString(LangMgr.Instance.GetUIText(pattern), LangMgr.Instance.Culture);

    /// <summary>The two largest units: "1d1h", "2h", "1m5s", "1 T 1 h".</summary>
    public static string FormatShortDuration(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        if (days > 0) return Join(Days(days), hours > 0 ? Hours(hours) : "");
        if (hours > 0) return Join(Hours(hours), minutes > 0 ? Minutes(minutes) : rest > 0 ? Seconds(rest) : "");
        return minutes > 0 ? Join(Minutes(minutes), rest > 0 ? Seconds(rest) : "") : Seconds(rest);

        // Units that stand apart from their numbers stand apart from each other.
        static string Join(string first, string second) => second != "" && first.Contains(' ') ? $"{first} {second}" : first + second;
    }

    /// <summary>"2d 5h", "05:09:59" or "09:59"; exactly one day is "24:00:00".</summary>
    public static string FormatCountdown(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        if (seconds > 86400) return hours > 0 ? $"{Days(days)} {Hours(hours)}" : Days(days);
        return seconds >= 3600 ? $"{24 * days + hours:D2}:{minutes:D2}:{rest:D2}" : $"{minutes:D2}:{rest:D2}";
    }

    public static string FormatCountdownMs(long milliseconds) => FormatCountdown(milliseconds / 1000);

    /// <summary>"2d 5h", "2d 00h", "5h 9m" or "09:59"; exactly one day is "24h", one hour "60m".</summary>
    public static string FormatCountdownLong(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        return seconds switch
        {
            > 86400 => $"{Days(days)} {(hours > 0 ? Hours(hours) : Hours("00"))}",
            86400 => Hours(24),
            > 3600 => $"{Hours(hours)} {(minutes > 0 ? Minutes(minutes) : Minutes("00"))}",
            3600 => Minutes(60),
            _ => $"{minutes:D2}:{rest:D2}",
        };
    }

    static string Days(object number) => Unit("time_days", number);
    static string Hours(object number) => Unit("time_hours", number);
    static string Minutes(object number) => Unit("time_minutes", number);
    static string Seconds(object number) => Unit("time_seconds", number);
    static string Unit(string key, object number) => LangMgr.Instance.GetUIText(key, number);

    /// <summary>A time that is over counts as 0.</summary>
    static (long Days, long Hours, long Minutes, long Seconds) Split(long seconds)
    {
        seconds = Math.Max(seconds, 0);
        return (seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
    }

    /// <summary>The server's date by a pattern, for files and reports: players read <see cref="FormatDay"/>.</summary>
    public static string FormatServerTime(long time, string pattern) => OnServerWall(time).ToString(pattern, CultureInfo.InvariantCulture);
}

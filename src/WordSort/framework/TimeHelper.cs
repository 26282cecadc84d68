using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>
/// The server's clock, its days and its weeks, which start on Monday. Times are milliseconds since 1970 UTC unless they say seconds.
/// Between two synchronisations the clock goes with the device's.
/// </summary>
public static class TimeHelper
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

    public static bool IsForceNewDay() => testForceAfterDay;
    public static void SetForceNewDay(bool force) => testForceAfterDay = force;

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
    public static double GetServerTimeSeconds() => GetServerTimeMs() / 1000.0;
    public static DateTime GetServerNow() => DT1970.AddMilliseconds(GetServerTimeMs());
    public static long GetLastSyncLocalMs() => state.Value.LastSync;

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

    public static long LocalToUnixTime(DateTime local, bool inMilliseconds = true)
    {
        var offset = World.Current.Clock.Source.LocalTimeZone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified));
        return GetUnixTimeNow(local - offset, inMilliseconds);
    }

    public static long GetUnixTimeNow(bool inMilliseconds = true) => GetLocalTimeMs(inSeconds: !inMilliseconds);

    public static long GetUnixTimeNow(DateTime utc, bool inMilliseconds) =>
        (long)(inMilliseconds ? (utc - DT1970).TotalMilliseconds : (utc - DT1970).TotalSeconds);

    public static DateTime FromUnixTime(long time, bool inMilliseconds = true) => ToLocalDateTime(inMilliseconds ? time : time * 1000);

    public static double SecondsBetween(DateTime one, DateTime other) => Math.Abs((one - other).TotalSeconds);

    // --- Texts

    public static string FormatServerTime(long time, string pattern) => OnServerWall(time).ToString(pattern, CultureInfo.InvariantCulture);

    /// <summary>The two largest units: "1d1h", "2h", "1m5s".</summary>
    public static string FormatShortDuration(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        if (days > 0) return $"{days}d{Unless0(hours, "h")}";
        if (hours > 0) return $"{hours}h{(minutes == 0 ? Unless0(rest, "s") : $"{minutes}m")}";
        return minutes > 0 ? $"{minutes}m{Unless0(rest, "s")}" : $"{rest}s";
    }

    /// <summary>"2d 5h", "05:09:59" or "09:59"; exactly one day is "24:00:00".</summary>
    public static string FormatCountdown(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        if (seconds > 86400) return hours > 0 ? $"{days}d {hours}h" : $"{days}d";
        return seconds >= 3600 ? $"{24 * days + hours:D2}:{minutes:D2}:{rest:D2}" : $"{minutes:D2}:{rest:D2}";
    }

    public static string FormatCountdownMs(long milliseconds) => FormatCountdown(milliseconds / 1000);

    /// <summary>"2d 5h", "2d 00h", "5h 9m" or "09:59"; exactly one day is "24h", one hour "60m".</summary>
    public static string FormatCountdownLong(long seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        return seconds switch
        {
            > 86400 => hours > 0 ? $"{days}d {hours}h" : $"{days}d 00h",
            86400 => "24h",
            > 3600 => minutes > 0 ? $"{hours}h {minutes}m" : $"{hours}h 00m",
            3600 => "60m",
            _ => $"{minutes:D2}:{rest:D2}",
        };
    }

    /// <summary>A time that is over counts as 0.</summary>
    static (long Days, long Hours, long Minutes, long Seconds) Split(long seconds)
    {
        seconds = Math.Max(seconds, 0);
        return (seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
    }

    static string Unless0(long number, string unit) => number > 0 ? number + unit : "";
}

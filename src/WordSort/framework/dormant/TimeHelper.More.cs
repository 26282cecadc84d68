/*
 * Converts between Unix time and dates, in milliseconds unless the caller asks for seconds, and
 * reads the server's clock as seconds or as a date.
 */
using Engine;

namespace WordSort;

public static partial class TimeHelper
{
    public static bool IsForceNewDay() => testForceAfterDay;
    public static void SetForceNewDay(bool force) => testForceAfterDay = force;

    public static double GetServerTimeSeconds() => GetServerTimeMs() / 1000.0;
    public static DateTime GetServerNow() => DT1970.AddMilliseconds(GetServerTimeMs());
    public static long GetLastSyncLocalMs() => state.Value.LastSync;

    public static long LocalToUnixTime(DateTime local, bool inMilliseconds = true)
    {
        // The kind is dropped because GetUtcOffset would first convert a Utc or Local value. The
        // digits count as this zone's wall clock: 12:00 at UTC+3 becomes 09:00 UTC.
        var offset = World.Current.Clock.Source.LocalTimeZone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified));
        return GetUnixTimeNow(local - offset, inMilliseconds);
    }

    public static long GetUnixTimeNow(bool inMilliseconds = true) => GetLocalTimeMs(inSeconds: !inMilliseconds);

    /// <summary>
    /// The cast cuts fractions towards zero: 1.9 seconds after 1970 gives 1.
    /// </summary>
    public static long GetUnixTimeNow(DateTime utc, bool inMilliseconds) =>
        (long)(inMilliseconds ? (utc - DT1970).TotalMilliseconds : (utc - DT1970).TotalSeconds);

    public static DateTime FromUnixTime(long time, bool inMilliseconds = true) => ToLocalDateTime(inMilliseconds ? time : time * 1000);
}

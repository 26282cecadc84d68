using Engine;

namespace WordSort;

public static partial class TimeHelper2
{
    static readonly TimeSpan Plus3 = TimeSpan.FromHours(3);

    public static DateTime ToUtc(long time) => DateTime.UnixEpoch.AddSeconds(time);
    public static DateTime ToLocal(long time) => TimeHelper.FromUnixTime(time, inMilliseconds: false);

    /// <summary>A clock on a wall in the zone UTC+3, which Turkey has.</summary>
    public static DateTime ToPlus3(long time) => DateTime.SpecifyKind(ToUtc(time) + Plus3, DateTimeKind.Unspecified);

    public static long FromUtc(DateTime utc) => (long)(utc - DateTime.UnixEpoch).TotalSeconds;
    public static long FromLocal(DateTime local) => TimeHelper.LocalToUnixTime(local, inMilliseconds: false);
    public static long FromPlus3(DateTime wall) => FromUtc(wall - Plus3);

    /// <summary>Once a day on this device's calendar, for each key.</summary>
    public static bool IsNewLocalDay(string key)
    {
        var now = World.Current.Clock.LocalNow;
        if (PlayerPrefsUtils.GetLong(key) >= FromLocal(now)) return false;
        PlayerPrefsUtils.SetLong(key, FromLocal(now.Date.AddDays(1)));
        PlayerPrefsUtils.Save();
        return true;
    }
}

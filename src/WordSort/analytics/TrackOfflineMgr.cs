using Engine;

namespace WordSort;

public sealed class OfflineInfo
{
    /// <summary>The last day that was looked at, by the device's clock in milliseconds since 1970; 0 = none.</summary>
    public long lastTime;

    /// <summary>Days that nobody has been told of yet.</summary>
    public int offlineTotal;
}

/// <summary>Counts the days on which the game was opened without a network.</summary>
public sealed class TrackOfflineMgr : Singleton<TrackOfflineMgr>
{
    public sealed class CacheOfflineInfo : CacheWithKey<OfflineInfo>
    {
        protected override string RawKey => PPDefine.OfflineInfo;
    }

    public readonly CacheOfflineInfo offlineInfo = new();

    /// <summary>Asked once at each start. Who is offline learns nothing yet: the next one online gets all days, and they count no more.</summary>
    public int GetOfflineDays()
    {
        var isOffline = !World.Current.Device.Network.Available;
        var (info, now) = (offlineInfo.Value, TimeHelper.GetLocalTimeMs());
        if (info.lastTime == 0) info.lastTime = now;
        else if (DayOf(info.lastTime) != DayOf(now))
        {
            if (isOffline) info.offlineTotal++;
            info.lastTime = now;
        }
        var days = isOffline ? 0 : Math.Max(0, info.offlineTotal);
        if (!isOffline) info.offlineTotal = 0;
        offlineInfo.Save();
        return days;
    }

    static DateTime DayOf(long time) => TimeHelper.ToLocalDateTime(time).Date;
}

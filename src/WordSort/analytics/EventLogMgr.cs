namespace WordSort;

/// <summary>Tells the lobby again and again that the player is online, and whether he plays.</summary>
public sealed class EventLogMgr : GameMainSingleton<EventLogMgr>
{
    const string Heartbeat = "EventLogMgr heartbeat";

    /// <summary>To the next life, in milliseconds.</summary>
    const long Soon = 30_000;

    static float Interval => ConfigHub.GetSystemConfigLoader().GetHeartInterval();

    /// <summary>By the device's clock, in seconds since 1970.</summary>
    public long lastEventTime { get; private set; }

    public static int GetDownloadChannel() => LoginMgr.Instance.GetDownloadChannel();

    /// <summary>After each sign-in. It takes the place of the one before.</summary>
    public void StartDurationLog()
    {
        lastEventTime = Now;
        TimerUtil.Instance.RemoveEvent(Heartbeat);
        TimerUtil.Instance.AddEvent(Heartbeat, Interval, -1, Interval, OnDurationTick);
    }

    void OnDurationTick()
    {
        ReportDuration();
        lastEventTime = Now;
        // Who sees his last life come back needs no notice of it.
        if (LifeMgr.Instance.RecoverLives() is > 0 and <= Soon && LifeMgr.Instance.IsOneShort) NotificationMgr.Instance.CancelLifeFull();
    }

    void ReportDuration()
    {
        var login = LoginMgr.Instance;
        if (login.IsOffline()) return;
        var isPlaying = SceneLoadManager.Instance.IsInside() || LevelHelper.duringGame;
        LevelHelper.duringGame = false;
        LobbyApi.UploadOnlineDuration(new()
        {
            userId = login.LoginInfo.Value.userId, deviceType = login.GetDeviceType(), deviceId = login.deviceId,
            nowTime = TimeHelper.GetServerTimeMs(), duration = (int)Interval, version = GameDefine.InsideVersion,
            downloadChannel = GetDownloadChannel(), language = (int)LangMgr.Instance.CurLang, operate = isPlaying ? 1 : 0,
        });
    }

    static long Now => TimeHelper.GetLocalTimeMs(inSeconds: true);
}

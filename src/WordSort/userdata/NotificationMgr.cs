using Engine;

namespace WordSort;

/// <summary>Notices that the desktop shows while the game is away. The player may have switched them off.</summary>
public sealed class NotificationMgr : Singleton<NotificationMgr>
{
    const string Title = "TernBag";
    const int LifeFull = 10000, TestPush = 10001;

    static Notices Notices => World.Current.Device.Notices;

    /// <summary>The desktop shows them, and the player has not switched them off.</summary>
    public static bool IsOn => OSUtils.IsNotificationEnabled() && LoginHelper.IsPushEnabled;

    /// <summary>The player wants them, or no more. Where the system lets none through, he learns what to do.</summary>
    public static void Toggle()
    {
        if (!OSUtils.IsNotificationEnabled())
        {
            NoticeUI.Open("setting_notify_enable", "setting_notify_content");
            return;
        }
        LoginHelper.SetPushEnabled(!LoginHelper.IsPushEnabled);
        if (LoginHelper.IsPushEnabled) LifeMgr.Instance.ScheduleFullNotification();
        else Instance.CancelLifeFull();
        if (!LoginMgr.Instance.IsOffline()) LoginHelper.SyncPushSettings();
    }

    /// <summary>For who comes back to the game and needs none of those that are shown.</summary>
    public void CancelAll() => Notices.TakeBackShown(World.Current.Clock.UtcNow);

    public void ScheduleLifeFull(long seconds) => Schedule(LifeFull, seconds, LangMgr.Instance.GetUIText("notify_life_full"));
    public bool HasLifeFull => Notices.Planned.ContainsKey(LifeFull);
    public void CancelLifeFull() => Notices.TakeBack(LifeFull);

    /// <summary>For people at work on the game.</summary>
    public void ScheduleTestPush(long seconds) => Schedule(TestPush, seconds, "TestPush---------------");
    public void CancelTestPush() => Notices.TakeBack(TestPush);

    static void Schedule(int id, long seconds, string text)
    {
        if (!LoginHelper.IsPushEnabled) Debug.Log("推送Error:开关未开启");
        else if (seconds <= 0) Debug.Log("推送Error:seconds<=0");
        else Notices.Plan(id, new Notice(Title, text, World.Current.Clock.UtcNow.AddSeconds(seconds)));
    }
}

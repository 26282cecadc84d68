namespace WordSort;

/// <summary>The events that the game's own tracking knows.</summary>
public static class TrackEvent
{
    /// <summary>What a player does with a window.</summary>
    public enum UIHandleType { Open = 1, Colse, Sure }

    /// <summary>From where the shop was opened.</summary>
    public enum MallEntranceType { Null, HomeTop, GameTop, DailyChanglle, PropBuy, LifeBuy, LevelContinue, SingleErrorTip }

    /// <summary>The steps of signing in and out with an outside account.</summary>
    public enum LogonType { LogonBtn, LogoutBtn, LogonPopWnd, LogoutPopWnd, LogonPopWndBtnClick, LogoutPopWndBtnClick, LogonResult, LogoutResult }

    public static void TrackLogon(LogonType type, LoginType kind, bool? isSuccess = null) => Unavailable.Note($"tracking event {type}");

    public static void TrackAppStart() => Unavailable.Note("tracking event app_start");

    /// <param name="requested">milliseconds since 1970, as the next one</param>
    /// <param name="delay">milliseconds on the way</param>
    public static void TrackRequestDelay(string url, long requested, long received, double delay) => Unavailable.Note("tracking event request_delay");

    public static void TrackPageEnterFromEntrance(string page, int enterWay, int entrance) => Unavailable.Note("tracking event page_enter");

    public static void TrackActivityOncePerType(long activityId, ActivityCfgType type, int status) => Unavailable.Note("tracking event activity");
    public static void TrackActivityStatus(long activityId, ActivityCfgType type, int status) => Unavailable.Note("tracking event activity");
    public static void TrackPopup(PopUpId id) => Unavailable.Note("tracking event popup");

    /// <param name="status">1 = confirmed, 2 = closed</param>
    public static void TrackPopupStatus(PopUpId id, int status) => Unavailable.Note("tracking event popup_status");
}

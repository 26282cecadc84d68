using System.Text.Json.Nodes;

namespace WordSort;

/// <summary>
/// The events of the catalogue, <see cref="TrackCfg"/>, each named by its row. What an event puts into its row's kept parameters stays
/// there for the next one.
/// </summary>
public static partial class TrackEvent
{
    public const string SettingPage = "setting_page";

    const string RankingLevelPage = "ranking_level_page", RankingCashPage = "ranking_cash_page";

    /// <summary>How a popup or a question was left.</summary>
    public const int ClickStatusContinue = 1, ClickStatusClose = 2;

    /// <summary>The steps of signing in and out with an outside account.</summary>
    public enum LogonEventType { LogonBtn, LogoutBtn, LogonPopWnd, LogoutPopWnd, LogonPopWndBtnClick, LogoutPopWndBtnClick, LogonResult, LogoutResult }

    /// <summary>The outside account.</summary>
    public enum LogonType { FaceBook = 1, Apple, Google }

    /// <summary>What a player does with a window.</summary>
    public enum UIHandleType { Open = 1, Colse, Sure }

    /// <summary>From where the shop was opened.</summary>
    public enum MallEntranceType { Null, HomeTop, GameTop, DailyChanglle, PropBuy, LifeBuy, LevelContinue, SingleErrorTip }

    static readonly PerWorld<List<ActivityCfgType>> loginExpo = new(() => []);

    /// <summary>The activities whose entrance has been told of since the game was loaded.</summary>
    public static List<ActivityCfgType> LoginExpo => loginExpo.Value;

    // --- Signing in and out

    public static void TrackLogon(LogonEventType step, LogonType type) =>
        SendRow(step <= LogonEventType.LogoutPopWnd ? (int)step + 6 : -1, extra => extra["type"] = (int)type);

    /// <param name="status">1 = yes, or it worked; 2 = no</param>
    public static void TrackLogon(LogonEventType step, LogonType type, int status) =>
        SendRow(step > LogonEventType.LogoutPopWnd ? (int)step + 6 : -1, extra => (extra["type"], extra["status"]) = ((int)type, status));

    /// <summary>For who signed in on the ranking page.</summary>
    /// <param name="status">1 = it worked, 2 = it didn't</param>
    public static void TrackFacebookLoginResult(int status) => SendRow(127, extra => extra["status"] = status);

    // --- Pages and popups

    public static void TrackPageEnter(string referPage, int enterWay) =>
        SendRow(14, extra => (extra["refer_page_name"], extra["enter_way"]) = (referPage, enterWay));

    public static void TrackPageEnterFromEntrance(string referPage, int enterWay, int entrance) =>
        SendRow(15, extra => (extra["refer_page_name"], extra["enter_way"], extra["entrance"]) = (referPage, enterWay, entrance));

    public static void TrackPopup(PopUpId id) => SendRow(56, extra => extra["popup_type"] = (int)id);

    /// <param name="status"><see cref="ClickStatusContinue"/> or <see cref="ClickStatusClose"/></param>
    public static void TrackPopupStatus(PopUpId id, int status) => SendRow(57, extra => (extra["popup_type"], extra["status"]) = ((int)id, status));

    public static void TrackAvatarNumber(int count) => SendRow(96, extra => extra["Avatar_number"] = count);

    // --- Activities

    /// <summary>An entrance shows; told once for each type, until the game is loaded again.</summary>
    public static void TrackActivityOncePerType(long activityId, ActivityCfgType type, int status)
    {
        if (LoginExpo.Contains(type)) return;
        LoginExpo.Add(type);
        SendRow(58, Activity(activityId, type, status));
    }

    public static void TrackActivityStatus(long activityId, ActivityCfgType type, int status) => SendRow(59, Activity(activityId, type, status));

    static Action<JsonObject> Activity(long id, ActivityCfgType type, int status) =>
        extra => (extra["activity_id"], extra["activity_type"], extra["status"]) = (id, (int)type, status);

    // --- Rankings

    public static void TrackRankingTab(int rankingType) => SendRow(121, extra => extra["ranking_type"] = rankingType);

    public static void TrackRankingPage(string page, int enterWay, string currentPage, int subPage, int region) => SendRowOnPage(122, page, extra =>
        (extra["current_page_name"], extra["sub_page"], extra["ranking_region"]) = (currentPage, subPage, region));

    public static void TrackRankingLevelButton(int enterWay, string currentPage, int subPage, int region) =>
        TrackRankingPage(RankingLevelPage, enterWay, currentPage, subPage, region);

    public static void TrackRankingButton(string buttonName, int buttonId, int subPage, int region, long targetUser, bool isCash, long club)
    {
        var page = isCash ? RankingCashPage : RankingLevelPage;
        SendRowOnPage(123, page, extra =>
        {
            (extra["current_page_name"], extra["sub_page"], extra["ranking_region"]) = (page, subPage, region);
            (extra["button_id"], extra["button_name"]) = (buttonId, buttonName);
            (extra["target_user_id"], extra["target_club_id"]) = (targetUser, club);
        });
    }

    // --- Events that have no row

    /// <summary>Once in a run.</summary>
    public static void TrackAppStart() =>
        Send("1000001", "app_start", new() { ["offline_day"] = TrackOfflineMgr.Instance.GetOfflineDays() });

    /// <param name="requested">milliseconds since 1970, as the next one</param>
    /// <param name="delay">milliseconds on the way</param>
    public static void TrackRequestDelay(string url, long requested, long received, double delay) => Send("2000033", "delay_time", new()
    {
        ["userId"] = LoginMgr.Instance.LoginInfo.Value.userId, ["deviceType"] = LoginMgr.Instance.GetDeviceType(),
        ["interface"] = url, ["requestTime"] = requested, ["receiveTime"] = received, ["loading_time"] = Math.Clamp(delay, 0, 15000),
        ["version"] = GameDefine.InsideVersion, ["downloadChannel"] = EventLogMgr.GetDownloadChannel(),
        ["language"] = (int)LangMgr.Instance.CurLang, ["area"] = LangUtility.RegionName,
    });

    static void Send(string id, string name, JsonObject extra) => TrackMgr.Instance.SendEvent(id, name, EventType.Nav, "", extra.ToJsonString());

    // --- Rows

    public static void SendRow(int row, Action<JsonObject>? fill = null)
    {
        if (Find(row) is { } found) Send(found, fill);
    }

    public static void SendRowOnPage(int row, string page, Action<JsonObject>? fill = null)
    {
        if (Find(row) is not { } found) return;
        found.url = page;
        found.jsonData["current_page_name"] = page;
        Send(found, fill);
    }

    static TrackCfg? Find(int row)
    {
        if (TrackCfgLoader.Instance.GetCfg(row) is { } found) return found;
        Debuger.LogError($"Track Id:{row}  事件配置未找到，请检查");
        return null;
    }

    static void Send(TrackCfg row, Action<JsonObject>? fill)
    {
        var extra = row.jsonData;
        extra["session_id"] = TrackMgr.Instance.sessionId;
        extra["session_step"] = TrackMgr.Instance.sessionStep;
        extra["deviceId"] = LoginMgr.Instance.LoginInfo.Value.deviceId;
        fill?.Invoke(extra);
        TrackMgr.Instance.SendEvent(row, extra.ToJsonString());
    }
}

namespace WordSort;

/// <summary>Reports of what players do in the lobby.</summary>
public static class LobbyTrack
{
    /// <param name="date">as yyyyMMdd</param>
    public static void TrackChallengeAdClick(int level, string date) => Click("101031", "challenge_ad_click", new { level_id = level, calendar_date = date });

    public static void TrackChallengeSubmit(bool success, string text, int leftTimes) =>
        Click("101032", "challenge_submit_click", new { submit_success = success, submit_content = text, leftTimes });

    static void Click(string id, string name, object extra) => TrackMgr.Instance.SendEvent(id, name, EventType.Click, "", JsonConvertUtils.ToJson(extra));

    /// <param name="kind">1 = Facebook, 2 = Apple</param>
    public static void TrackBindSuccess(int kind) => Unavailable.Note("tracking event bind_success");
}

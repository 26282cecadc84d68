namespace WordSort;

/// <summary>Reports of what players do in the lobby.</summary>
public static class LobbyTrack
{
    /// <param name="date">as yyyyMMdd</param>
    public static void TrackChallengeAdClick(int level, string date) => Click("101031", "challenge_ad_click", new { level_id = level, calendar_date = date });

    public static void TrackChallengeSubmit(bool success, string text, int leftTimes) =>
        Click("101032", "challenge_submit_click", new { submit_success = success, submit_content = text, leftTimes });

    // --- The design contest

    public static void TrackMatch100StartClick() => TrackMgr.Instance.SendEvent("101007", "match100_start_click", EventType.Click, "", "");
    public static void TrackMatch100Step(int step) => Match100("401008", "match100_step", new { step_id = step });
    public static void TrackMatch100Failure(int step) => Match100("401009", "match100_failure", new { step_id = step });
    public static void TrackMatch100Rewards(int gold) => Match100("401010", "match100_get_rewards", new { reward_num = gold });

    static void Match100(string id, string name, object extra) => TrackMgr.Instance.SendEvent(id, name, EventType.Composite, "", JsonConvertUtils.ToJson(extra));

    static void Click(string id, string name, object extra) => TrackMgr.Instance.SendEvent(id, name, EventType.Click, "", JsonConvertUtils.ToJson(extra));

    /// <param name="kind">1 = Facebook, 2 = Apple</param>
    public static void TrackBindSuccess(int kind) => Unavailable.Note("tracking event bind_success");
}

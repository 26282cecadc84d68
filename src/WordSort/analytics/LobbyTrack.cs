namespace WordSort;

/// <summary>Reports of what players do in the lobby.</summary>
public static class LobbyTrack
{
    /// <param name="date">as yyyyMMdd</param>
    public static void TrackChallengeAdClick(int level, string date) => Click("101031", "challenge_ad_click", new { level_id = level, calendar_date = date });

    public static void TrackChallengeSubmit(bool success, string text, int leftTimes) =>
        Click("101032", "challenge_submit_click", new { submit_success = success, submit_content = text, leftTimes });

    static void Click(string id, string name, object extra) => TrackMgr.Instance.SendEvent(id, name, EventType.Click, "", JsonConvertUtils.ToJson(extra));

    /// <summary>Where an offer without adverts is shown.</summary>
    public const string ExpoSource_Home = "ExpoSource_Home", ExpoSource_Mall = "ExpoSource_Mall";

    public static void TrackRemoveAdsClick(bool monthly, long itemId, long price, string source) => Click(monthly ? "100005" : "100006",
        monthly ? "remove_ads1_click" : "remove_ads2_click", new { item_id = itemId, item_price = price, expo_source = source });

    /// <param name="source">a <see cref="TrackEvent.MallEntranceType"/></param>
    public static void TrackShopExpo(int source) => TrackMgr.Instance.SendEvent("300036", "shop_expo", EventType.Show, "", JsonConvertUtils.ToJson(new { expo_source = source }));

    /// <param name="kind">1 = Facebook, 2 = Apple</param>
    public static void TrackBindSuccess(int kind) => Unavailable.Note("tracking event bind_success");
}

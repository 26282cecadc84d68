/*
 * Gives each event of the shop, the piggy bank, the daily challenge, the designer contest and
 * account binding a typed method. Each one fixes the event's id, name and type, puts its arguments
 * under fixed JSON keys and passes them to Send, which hands them to TrackMgr as text. The class
 * keeps no state, so calls may come in any order. The ids used here are all in the list that
 * GameTrackService accepts; its Record refuses others.
 */
using System.Text.Json.Nodes;

namespace WordSort;

/// <summary>Events of the lobby's screens and offers.</summary>
public static class LobbyTrack
{
    /// <summary>Where an offer was seen.</summary>
    public const string ExpoSource_Home = "ExpoSource_Home", ExpoSource_Mall = "ExpoSource_Mall";

    // --- The shop

    /// <param name="source">the <see cref="TrackEvent.MallEntranceType"/></param>
    public static void TrackShopExpo(int source) => Send("300036", "shop_expo", EventType.Show, new() { ["expo_source"] = source });

    /// <summary>
    /// The flag picks id and name together: true gives 100005 with remove_ads1_click, false gives
    /// 100006 with remove_ads2_click. They must stay paired, as the fields are the same for both.
    /// </summary>
    public static void TrackRemoveAdsClick(bool monthly, long itemId, long price, string source) => Send(
        monthly ? "100005" : "100006", monthly ? "remove_ads1_click" : "remove_ads2_click", EventType.Click,
        new() { ["item_id"] = itemId, ["item_price"] = price, ["expo_source"] = source });

    // --- The piggy bank

    public static void TrackBankExpo() => Send("300033", "bank_expo", EventType.Show);

    /// <param name="count">the gold in it</param>
    public static void TrackBankClick(int count) => Send("100034", "bank_click", EventType.Click, new() { ["bank_num"] = count });

    /// <param name="failureType">why it failed; empty when it didn't</param>
    public static void TrackBankPurchase(bool success, string failureType) =>
        Send("400035", "bank_purchase", EventType.Composite, new() { ["buy_success"] = success, ["failure_type"] = failureType });

    // --- The daily challenge

    /// <param name="date">as yyyyMMdd</param>
    public static void TrackChallengeAdClick(int level, string date) =>
        Send("101031", "challenge_ad_click", EventType.Click, new() { ["level_id"] = level, ["calendar_date"] = date });

    /// <summary>
    /// The submitted text goes out as it was given, with the success flag and the tries left beside
    /// it.
    /// </summary>
    public static void TrackChallengeSubmit(bool success, string text, int leftTimes) => Send(
        "101032", "challenge_submit_click", EventType.Click, new() { ["submit_success"] = success, ["submit_content"] = text, ["leftTimes"] = leftTimes });

    // --- The designer contest

    public static void TrackMatch100StartClick() => Send("101007", "match100_start_click", EventType.Click);
    public static void TrackMatch100Step(int step) => Send("401008", "match100_step", EventType.Composite, new() { ["step_id"] = step });
    /// <summary>
    /// Has the same step_id field as TrackMatch100Step; only the id and the name tell a failure
    /// from a step.
    /// </summary>
    public static void TrackMatch100Failure(int step) => Send("401009", "match100_failure", EventType.Composite, new() { ["step_id"] = step });

    /// <param name="count">the gold</param>
    public static void TrackMatch100Rewards(int count) => Send("401010", "match100_get_rewards", EventType.Composite, new() { ["reward_num"] = count });

    // --- The account

    /// <param name="kind">1 = Facebook, 2 = Apple</param>
    public static void TrackBindSuccess(int kind) => Send("400003", "bind_success", EventType.Composite, new() { ["bind_type"] = kind });

    /// <summary>
    /// In the ids used here the first digit goes with the type: 1 for Click, 3 for Show, 4 for
    /// Composite. Without extra fields the last argument is an empty string, not "{}";
    /// TrackBankClick(250) passes {"bank_num":250}.
    /// </summary>
    static void Send(string id, string name, EventType kind, JsonObject? extra = null) =>
        TrackMgr.Instance.SendEvent(id, name, kind, "", extra?.ToJsonString() ?? "");
}

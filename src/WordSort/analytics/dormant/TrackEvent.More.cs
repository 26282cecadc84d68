/*
 * Sends rows of the event catalogue, picked by number, with further values written by a callback.
 * A typical Track method fixes the row number, writes its arguments under the event's keys and
 * hands on to SendRow, SendRowOnPage, SendRowWithLevel or SendRowAs. SendRowWithLevel sends a
 * fresh row with the level added, while SendRowAs rewrites the id, page and name of the row it
 * found. In these two, a number that Find doesn't know sends nothing.
 */
using System.Text.Json.Nodes;

namespace WordSort;

// Rows of the catalogue that no screen sends.
public static partial class TrackEvent
{
    // Pages, as the events name them.
    public const string HomePage = "home_page", CollectionBookPage = "collection_page", RankPage = "ranking_page",
        GuildPage = "team_page", DressPage = "dress_up_page", MallPage = "shop_page", PropBuyPage = "propbuy_page", FreeLifePage = "free_life_page",
        CorsairStartPage = "corsair_start_page", GuildRankStartPage = "guild_rank_start_page", GuildJoinPage = "teams_join_page",
        GuildSearchPage = "teams_search_page", GuildInfoPage = "teams_info_page", GuildChatPage = "teams_chat_page",
        BallLigthPage = "ball_lighting_page", SuperBallPage = "super_ball_page", GuildRankPage = "guild_rank_page", CollectPage = "collect_page",
        HotAirPage = "balloon_page", TrophyPage = "trophy_page", SavingPotPage = "saving_pot_page", RoundMatchPage = "roundmatch_page",
        SelectLevelPage = "Entrance_level_page", ActivityMainPage = "Activity_main_page", ActivityStartPage = "Activity_start_page",
        ActivityHelpPage = "Activity_help_page", ActivityEndPage = "Activity_end_page", GamePage = "game_page", LevelFailPage = "level_fail_page",
        LevelQuitPage = "level_quit_page";

    const string FriendsPage = "ranking_level_friends_page";

    /// <summary>With parameters of its own.</summary>
    /// <param name="withLevel">and the last level passed</param>
    public static void SendRowWithCurrentLevel(int row, bool withLevel, Action<JsonObject>? fill = null) => SendRowWithLevel(row, null, fill, withLevel);

    /// <summary>With parameters of its own, and the level.</summary>
    /// <param name="level">null = the last one passed</param>
    public static void SendRowWithLevel(int row, int? level = null, Action<JsonObject>? fill = null, bool withLevel = true)
    {
        // Builds a new row and parses ext anew, so the row that Find returned stays as it was. ext
        // must hold a JSON object, or AsObject throws.
        if (Find(row) is { } found) Send(new() { id = found.id, url = found.url, eventId = found.eventId, eventName = found.eventName, eventType = found.eventType, jsonData = JsonNode.Parse(found.ext)!.AsObject() }, extra =>
        {
            // A level of 7 is sent as p_lv 7, null as the level that LevelAsset has now; with
            // withLevel false no p_lv is added. fill comes after, so it can write over p_lv.
            if (withLevel) extra["p_lv"] = level ?? UserAssetHub.LevelAsset.Level;
            fill?.Invoke(extra);
        });
    }

    /// <summary>The row sends another event; what is empty stays as it was.</summary>
    public static void SendRowAs(int row, string eventId, string page, string name, Action<JsonObject>? fill = null)
    {
        if (Find(row) is not { } found) return;
        // From here the found row itself is changed, not a new one as in SendRowWithLevel. An
        // empty page leaves both url and current_page_name, an empty name leaves both places of
        // the event's name.
        found.eventId = eventId;
        if (page != "") (found.url, found.jsonData["current_page_name"]) = (page, page);
        if (name != "") (found.eventName, found.jsonData["eventName"]) = (name, name);
        Send(found, fill);
    }

    public static void TrackLevelPageEnter(string referPage, int enterWay) =>
        SendRowWithLevel(16, fill: extra => (extra["refer_page_name"], extra["enter_way"]) = (referPage, enterWay));

    /// <summary>
    /// The enum is cast to int since JsonNode takes numbers and strings by implicit conversion, but
    /// not enums.
    /// </summary>
    public static void TrackMallEntrance(MallEntranceType entrance, int status, long itemId, string itemName, int amount) => SendRowWithLevel(53, fill: extra =>
        (extra["entrance_id"], extra["status"], extra["item_id"], extra["item_name"], extra["item_amount"]) = ((int)entrance, status, itemId, itemName, amount));

    public static void TrackMallShow() => SendRow(54);

    public static void TrackItem(long id, string name, int amount) =>
        SendRow(55, extra => (extra["item_id"], extra["item_name"], extra["item_amount"]) = (id, name, amount));

    public static void TrackActivityPage(long activityId, ActivityCfgType type, string what, string page) => SendActivity(60, activityId, type, what, page);
    public static void TrackActivityEvent(long activityId, ActivityCfgType type, string what, string page) => SendActivity(61, activityId, type, what, page);

    /// <summary>
    /// Shared by rows 60 and 61, which carry the same three values besides the page.
    /// </summary>
    static void SendActivity(int row, long id, ActivityCfgType type, string what, string page) =>
        SendRowOnPage(row, page, extra => (extra["activity_id"], extra["activity_type"], extra["event_type"]) = (id, (int)type, what));

    /// <summary>
    /// The ids go out as one string of JSON, not as an array node.
    /// </summary>
    public static void TrackActivityReward(long activityId, ActivityCfgType type, IEnumerable<long> rewardIds, int rewardType, string page) =>
        SendRowOnPage(62, page, extra => (extra["activity_id"], extra["activity_type"], extra["reward_id"], extra["reward_type"]) =
            (activityId, (int)type, JsonConvertUtils.ToJson(rewardIds), rewardType));

    public static void TrackHomeShow() => SendRow(83);

    /// <summary>
    /// Gives 0 as the fifth argument of TrackRankingButton and passes the others on in their order.
    /// </summary>
    public static void TrackRankingButtonNoTarget(string buttonName, int buttonId, int subPage, int region, bool isCash, long club) =>
        TrackRankingButton(buttonName, buttonId, subPage, region, 0, isCash, club);

    /// <summary>
    /// The callback writes current_page_name too, so an empty page, which SendRowAs passes over, is
    /// still written there.
    /// </summary>
    public static void TrackButtonClick(string eventId, string eventName, string page, int status, int buttonId, string buttonName) => SendRowAs(124, eventId, page, eventName, extra =>
        (extra["current_page_name"], extra["button_id"], extra["button_name"], extra["status"]) = (page, buttonId, buttonName, status));

    /// <summary>
    /// Buttons of the friends page have no row of their own here: they go through row 124 with
    /// status 0.
    /// </summary>
    public static void TrackFriendsButton(int buttonId, string buttonName) => TrackButtonClick("1000024", "button_click", FriendsPage, 0, buttonId, buttonName);

    public static void TrackFriendsPopup(int popupId, string popupName, int status) => SendRow(137, extra =>
        (extra["current_page_name"], extra["popup_id"], extra["popup_name"], extra["status"]) = (FriendsPage, popupId, popupName, status));
}

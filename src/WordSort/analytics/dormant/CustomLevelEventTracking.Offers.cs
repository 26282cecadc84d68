/*
 * Describes events of offers by id, name and an ordered list of parameter names, and sends them
 * with values given by position. TrackOffer pairs the names of an OfferEvent with the caller's
 * values, puts them in a JsonObject and hands it to Send. PopupOf turns the way into the shop into
 * the name that such an event can carry. The order of Parameters is a contract with the callers:
 * moving a name within a definition puts their values under the wrong key.
 */
using System.Text.Json.Nodes;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>An event of an offer.</summary>
/// <param name="Parameters">their names, in the order in which values come</param>
public sealed record OfferEvent(int Id, string Name, params string[] Parameters)
{
    /// <summary>
    /// Two entries may share id and name and differ in their parameters, as FishingContest and
    /// FishingContestShown do: the shorter one serves when there is only poupo_expo to tell.
    /// </summary>
    public static readonly OfferEvent
        FishingContest = new(1000037, "fishing_contest", "poupo_expo", "purcase", "fish_bait_source", "reward_stage", "reward_id", "action", "action_info"),
        FishingContestShown = new(1000037, "fishing_contest", "poupo_expo"),
        CardActivitiesShown = new(1000038, "card_activities", "poupo_expo"),
        QuickModification = new(1000040, "quick_modification", "poupo_expo", "action", "action_info"),
        StrayDogs = new(1015, "stray_dogs", "poupo_expo", "action", "action_info"),
        CardActivities = new(1000038, "card_activities", "card_round", "card_stage", "card_id", "action", "action_info", "source"),
        SevenDayGift = new(1000042, "7-day_gift", "purcase", "reward_number", "action", "action_info"),
        EndlessTreasure = new(1000034, "endless_treasure", "poupo_expo", "action", "action_info", "item_id", "price"),
        PropGift = new(1000041, "prop_gift", "poupo_expo", "action", "action_info", "price"),
        ShopGuide = new(2000001, "shop_guide", "action", "action_info"),
        SuperValueGift = new(1000046, "super_value_gift", "poupo_expo", "action", "action_info", "item_id", "price"),
        ChooseOneGift = new(1000047, "choose_one_gift", "poupo_expo", "action", "action_info", "item_id", "price"),
        TeamGift = new(1000035, "team_gift", "poupo_expo", "action", "action_info", "item_id", "price"),
        LivesGift = new(1000044, "lives_gift", "poupo_expo", "action", "action_info"),
        GoldsGift = new(1000043, "golds_gift", "poupo_expo", "action", "action_info"),
        CrazyMerge = new(1000048, "crazy_merge", "action", "action_info"),
        Bank2 = new(1000012, "bank2", "poupo_expo", "price", "poupo_click", "task_complete");
}

// Offers that this game doesn't make.
public sealed partial class CustomLevelEventTracking
{
    // Where an offer was seen.
    public const string Season_ZentrixPassActivate = "ZentrixPassActivate", Season_ContinueLevel = "ContinueLevel",
        Season_ContinueLevelActivity = "ContinueLevelActivity", Season_NoMoreLives = "NoMoreLives",
        Season_LivesUiMain = "LivesUiMain", LifeGift_NoMoreLives = "NoMoreLives", LifeGift_LivesUiMain = "LivesUiMain",
        GoldGift_ContinueLevel = "ContinueLevel", GoldGift_ContinueLevelActivity = "ContinueLevelActivity",
        RecommendedGift_ContinueLevel = "ContinueLevel", RecommendedGift_ContinueLevelActivity = "ContinueLevelActivity",
        PropGift_GamePropNotEnough = "GamePropNotEnough";

    /// <summary>Of a season's pass: there is nothing to tell.</summary>
    public static void TrackShopExposure(string popup, int action, string info) { }

    /// <summary>
    /// Fewer values than names leave the last names out; more values than names throw an
    /// IndexOutOfRangeException before anything is sent. A null value is kept as a JSON null under
    /// its name.
    /// </summary>
    public static void TrackOffer(OfferEvent offer, params ReadOnlySpan<JsonNode?> values)
    {
        var told = new JsonObject();
        // ShopGuide with the values "open" and "home" gives
        // {"action":"open","action_info":"home"}. The span is copied to an array because Index
        // works on an IEnumerable.
        foreach (var (index, value) in values.ToArray().Index()) told[offer.Parameters[index]] = value;
        Send(offer.Id, offer.Name, told);
    }

    /// <summary>How these events name the place from which the shop was opened.</summary>
    public static string PopupOf(MallEntranceType entrance) => entrance switch
    {
        MallEntranceType.PropBuy => PropGift_GamePropNotEnough,
        MallEntranceType.LevelContinue => Season_ContinueLevel,
        _ => Season_StoreMall,
    };
}

/*
 * Turns moments of play into named events with a dictionary of texts. Plain events go through
 * Track, which hands one dictionary to Facebook, Firebase and Adjust; a finished purchase goes
 * through TrackPayEvent, which builds a separate one for each service; advert milestones go to
 * Adjust alone. Two counters kept on the device decide when the first purchase and the advert
 * milestones are told, and both are saved before the event that depends on them goes out.
 */
using System.Collections.Frozen;
using System.Globalization;

namespace WordSort;

public sealed class TrackLocalInfo
{
    /// <summary>1 after the first purchase.</summary>
    public int payCount;

    public int adRewardCount;
}

/// <summary>
/// What the outside services hear, all three alike: how far new players come, what is bought, and who watches adverts. Prices are cents.
/// </summary>
public static partial class TrackSDK
{
    public const string sdk_init = "sdk_init", register_success = "register_success", reach_level = "reach_level", fail_level = "fail_level",
        click_pay = "click_pay", cancel_pay = "cancel_pay", finish_pay = "finish_pay", pay_count = "pay_count", pay_count_small = "pay_count_small",
        pay_count_big = "pay_count_big", first_pay = "first_pay", ad_reward = "ad_reward_";

    const string TutorialCompleted = "tutorial_completed", Dollars = "USD";
    /// <summary>
    /// In cents: 999 still counts as small, 1000 as big.
    /// </summary>
    const long BigPrice = 1000;

    public sealed class CacheTrackLocal : CacheWithKey<TrackLocalInfo>
    {
        protected override string RawKey => PPDefine.TrackLocalInfo;
    }

    /// <summary>
    /// The advert counts that are told; the others only raise the counter, and after the twentieth
    /// nothing more is sent.
    /// </summary>
    static readonly FrozenSet<int> trackAdList = FrozenSet.Create(1, 2, 3, 5, 7, 10, 13, 15, 20);
    static readonly PerWorld<CacheTrackLocal> kept = new(() => new());

    /// <summary>What was counted on this device.</summary>
    public static CacheTrackLocal trackLocalInfo => kept.Value;

    public static void Init() => trackLocalInfo.Reload();

    // --- The way into the game

    public static void TrackSdkInit() => Track(sdk_init, StartSet());
    public static void TrackRegisterSuccess() => Track(register_success, CommonSet());
    public static void TrackTutorialCompleted() => Track(TutorialCompleted, CommonSet());
    /// <summary>
    /// The number becomes part of the name, so level 20 is sent as "reach_level20", an event of its
    /// own.
    /// </summary>
    public static void TrackLevelReached(int level) => Track(reach_level + level, CommonSet());

    /// <param name="failures">so far</param>
    public static void TrackLevelFail(int failures) => Track(fail_level + failures, CommonSet());

    // --- Purchases

    public static void TrackClickPay(long itemId, long price, string orderId) => Track(click_pay, PaySet(itemId, price, orderId));
    public static void TrackCancelPay(long itemId, long price, string orderId) => Track(cancel_pay, PaySet(itemId, price, orderId));

    /// <summary>
    /// Sends three events for a purchase and a fourth for the first one. A first purchase at 1499
    /// gives finish_pay, pay_count, pay_count_big and first_pay; a later one at 499 gives
    /// finish_pay, pay_count and pay_count_small.
    /// </summary>
    public static void TrackFinishPay(long itemId, long price, string orderId)
    {
        TrackPayEvent(finish_pay, itemId, price, orderId);
        TrackPayEvent(pay_count, itemId, price, orderId);
        TrackPayEvent(price < BigPrice ? pay_count_small : pay_count_big, itemId, price, orderId);
        if (trackLocalInfo.Value.payCount == 0)
        {
            // Marked and saved before the event goes out, so a failure while sending can't make a
            // later purchase the first one again.
            trackLocalInfo.Value.payCount = 1;
            trackLocalInfo.Save();
            TrackPayEvent(first_pay, itemId, price, orderId);
        }
        // Stands outside TrackPayEvent, which runs several times for one purchase, so this call is
        // made once.
        FirebaseUtils.Instance.LogPurchaseRevenue(price / 100f, orderId);
    }

    static void TrackPayEvent(string name, long itemId, long price, string orderId)
    {
        var dollars = price / 100f;
        // The invariant culture keeps the point in 14.99 on devices whose language writes a comma.
        var attribution = PaySet(itemId, price, orderId,
            ("af_revenue", dollars.ToString(CultureInfo.InvariantCulture)), ("af_currency", Dollars), ("af_receipt_id", orderId));
        if (name is finish_pay or pay_count_small) AdjustUtils.Instance.TrackRevenue(name, price, attribution);
        else AdjustUtils.Instance.TrackEvent(name, attribution);
        FaceBookUtils.Instance.LogAppEvent(name, PaySet(itemId, price, orderId, ("fb_currency", Dollars), ("fb_content_id", orderId)), dollars);
        FirebaseUtils.Instance.LogEvent(name, PaySet(itemId, price, orderId), price, orderId);
    }

    // --- Adverts

    /// <summary>A rewarded advert was watched to its reward, or one between levels was closed.</summary>
    public static void CountAdReward()
    {
        var count = ++trackLocalInfo.Value.adRewardCount;
        trackLocalInfo.Save();
        // Two digits at least: the third advert gives "ad_reward_03", the fourth nothing.
        if (trackAdList.Contains(count)) AdjustUtils.Instance.TrackEvent($"{ad_reward}{count:00}", StartSet());
    }

    // --- What goes with them

    static void Track(string name, Dictionary<string, string> parameters)
    {
        FaceBookUtils.Instance.LogAppEvent(name, parameters);
        FirebaseUtils.Instance.LogEvent(name, parameters, 0, "");
        AdjustUtils.Instance.TrackEvent(name, parameters);
    }

    static string Environment => ((int)GameDefine.VersionType).ToString();
    static string Country => LoginMgr.Instance.LoginInfo.Value.area;

    /// <summary>
    /// Has no user id, unlike CommonSet.
    /// </summary>
    static Dictionary<string, string> StartSet() => new() { ["deviceId"] = KestDefine.DeviceId, ["country"] = Country, ["env"] = Environment };

    static Dictionary<string, string> CommonSet() =>
        new() { ["deviceId"] = KestDefine.DeviceId, ["country"] = Country, ["userId"] = KestDefine.UserId, ["env"] = Environment };

    /// <summary>
    /// Here "price" stays in cents, as text; dollars come only through the extra pairs. Those may
    /// not repeat a key of the set, "env" included, for Add throws on a duplicate.
    /// </summary>
    static Dictionary<string, string> PaySet(long itemId, long price, string orderId, params ReadOnlySpan<(string Key, string Value)> more)
    {
        var set = new Dictionary<string, string>
        {
            ["deviceId"] = KestDefine.DeviceId, ["country"] = Country, ["userId"] = KestDefine.UserId,
            ["itemId"] = itemId.ToString(), ["price"] = price.ToString(), ["orderId"] = orderId,
        };
        foreach (var (key, value) in more) set.Add(key, value);
        set.Add("env", Environment);
        return set;
    }
}

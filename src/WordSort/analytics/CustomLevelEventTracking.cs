/*
 * Builds JSON for recommended offers, for the stages of an advert and for advert revenue, and
 * writes it to one diary. Each public method fills its own fields and hands them to Send, which
 * wraps them as extInfo beside a numeric event id. The advert events share the fields that Advert
 * makes from the module.
 */
using System.Text.Json.Nodes;

namespace WordSort;

/// <summary>Events of offers and adverts. They stay on this computer.</summary>
public sealed partial class CustomLevelEventTracking : Singleton<CustomLevelEventTracking>
{
    /// <summary>Where an offer was seen.</summary>
    public const string Season_StoreMall = "StoreMall";

    static BillingMgr Adverts => BillingMgr.Instance;

    readonly ServiceDiary diary = new("offers");

    /// <param name="action">0 = shown, 3 = hidden</param>
    public static void TrackRecommendedGift(string popup, int action, string info) =>
        Send(1000045, "recommended_gift", new() { ["poupo_expo"] = popup, ["action"] = action, ["action_info"] = info });

    /// <param name="popup">the number of the popup that offers the advert; 0 without one</param>
    /// <param name="state"><see cref="eAdState.None"/>: it is offered</param>
    public static void TrackAdState(int popup, AdModule module, eAdState state)
    {
        // A click is not reported at all; without this line it would fall to the default below and
        // be told as action 0.
        if (state == eAdState.Clicked) return;
        var told = Advert(module);
        // An offered advert carries the popup's number and no action. Later states carry an action
        // and no popup; only a close with reward fills action_info, as module number, play count
        // and reward text joined by semicolons.
        if (state == eAdState.None) told["poupo_expo"] = popup;
        else (told["action"], told["action_info"]) = (state switch
        {
            eAdState.DisplaySuccess => 3,
            eAdState.DisplayFail => 4,
            eAdState.Close => 2,
            eAdState.CloseWithReward => 1,
            _ => 0,
        }, state == eAdState.CloseWithReward ? $"{(int)module};{Adverts.GetPlayCount(module)};{Adverts.RewardValueText(module, Adverts.GetAdReward(module))}" : "");
        Send(1000050, "IAA_ad", told);
    }

    public static void TrackAdRevenue(BillingMgr.AdShowData? shown, AdRevenueInfo paid)
    {
        var told = new JsonObject
        {
            ["source"] = paid.NetworkName, ["adUid"] = paid.AdUnitIdentifier, ["revenue"] = paid.Revenue, ["currency"] = "USD", ["adFormat"] = paid.AdFormat,
        };
        // A JSON node can have only one parent, so each value is cloned before it moves from the
        // Advert object into this one. Without a shown advert the module is AD_MODULE_UNKNOWN.
        foreach (var (key, value) in Advert(shown?.AdModule ?? AdModule.AD_MODULE_UNKNOWN)) told[key] = value?.DeepClone();
        Send(2000020, "ad_revenue", told);
    }

    static JsonObject Advert(AdModule module) => new() { ["user_tag"] = Adverts.GetAdInfo(module)?.userTag ?? "", ["ad_tap_id"] = (int)module };

    static void Send(int id, string name, JsonObject told) => Instance.diary.Tell(name, new() { ["eventId"] = id, ["extInfo"] = told });
}

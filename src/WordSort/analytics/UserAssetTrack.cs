using System.Runtime.CompilerServices;
using Kestrow;
using wordmsg;

namespace WordSort;

/// <summary>Tells how gold and tools come and go, each time once: after the change, for a record names what the player has then.</summary>
public static class UserAssetTrack
{
    public static void TrackPropsGain(PropParam prop, eTrackType kind, string what)
    {
        if (prop.PropId == PropId.GOLD) TrackGoldGain(prop.CountOrDuration, kind, what);
        else TrackProps(prop.PropId, prop.CountOrDuration, kind, what);
    }

    public static void TrackPropsGain(IEnumerable<PropParam> props, eTrackType kind, string what)
    {
        foreach (var prop in props) TrackPropsGain(prop, kind, what);
    }

    public static void TrackPropsGain(GoodsInfo goods, eTrackType kind, string what) => TrackPropsGain(new PropParam((PropId)goods.goodsId, goods.count), kind, what);

    // A list written in place means props.
    [OverloadResolutionPriority(-1)]
    public static void TrackPropsGain(IEnumerable<GoodsInfo> goods, eTrackType kind, string what)
    {
        foreach (var one in goods) TrackPropsGain(one, kind, what);
    }

    public static void TrackPropsCost(PropParam prop, eTrackType kind, string what)
    {
        if (prop.PropId == PropId.GOLD) TrackGoldCost(prop.CountOrDuration, kind, what);
        else TrackProps(prop.PropId, -prop.CountOrDuration, kind, what);
    }

    public static void TrackGoldGain(int amount, eTrackType kind, string what) => TrackGold(amount, kind, what);
    public static void TrackGoldCost(int amount, eTrackType kind, string what) => TrackGold(-amount, kind, what);

    static void TrackProps(PropId prop, int change, eTrackType kind, string what) => Record("props_flow", "400038", "asset_change", new()
    {
        ["prop_id"] = Number((int)prop), ["num"] = Number(change), ["after_num"] = Number(Count(prop)), ["is_unlimited"] = Number(0),
        ["flow_type"] = Number((int)kind), ["flow_type_info"] = new() { stringValue = what },
    });

    static void TrackGold(int change, eTrackType kind, string what)
    {
        var now = Count(PropId.GOLD);
        Record("coin_flow", "400039", "gold_change", new()
        {
            ["num"] = Number(change), ["before_num"] = Number(now - change), ["after_num"] = Number(now),
            ["flow_type"] = Number((int)kind), ["flow_type_info"] = new() { stringValue = what },
        });
    }

    /// <summary>Minutes that are left, of a prop that runs for a time.</summary>
    static long Count(PropId prop) => UserPropAsset.IsInfiniteProp(prop)
        ? (UserAssetHub.PropAsset.GetInfiniteLeftSeconds(prop) + 59) / 60
        : UserAssetHub.PropAsset.GetPropCount(prop);

    static AnyValue Number(long number) => new() { intValue = number };

    static void Record(string source, string id, string name, Dictionary<string, AnyValue> attributes)
    {
        if (ServiceCenter.Instance.IsStarted) ServiceCenter.GetGameTrackService()?.Record(source, id, name, EventType.Composite, attributes);
    }
}

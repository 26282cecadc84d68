using Kestrow;
using wordmsg;

namespace WordSort;

/// <summary>
/// Tells how gold and tools come and go. <see cref="UserAssetHub"/> calls it once for each change and after it, for the record names what
/// the player has then.
/// </summary>
public static partial class UserAssetTrack
{
    public static void TrackPropsGain(IEnumerable<PropParam> props, eTrackType kind, string what)
    {
        var all = props.ToList();
        foreach (var (index, prop) in all.Index())
        {
            // They are all there by now: what stands later in the list came later.
            var later = all.Skip(index + 1).Where(other => other.PropId == prop.PropId).Sum(other => other.CountOrDuration);
            Track(prop.PropId, prop.CountOrDuration, kind, what, later);
        }
    }

    public static void TrackPropsCost(PropParam prop, eTrackType kind, string what) => Track(prop.PropId, -prop.CountOrDuration, kind, what);
    public static void TrackGoldGain(int amount, eTrackType kind, string what) => Track(PropId.GOLD, amount, kind, what);
    public static void TrackGoldCost(int amount, eTrackType kind, string what) => Track(PropId.GOLD, -amount, kind, what);

    static void Track(PropId prop, int change, eTrackType kind, string what, int later = 0)
    {
        // Before the start, as in a picture of one screen, nobody counts.
        if (change == 0 || !ServiceCenter.Instance.IsStarted || ServiceCenter.GetGameTrackService() is not { } records) return;
        var now = Count(prop) - later;
        var (flow, info) = (Number((int)kind), new AnyValue { stringValue = what });
        if (prop == PropId.GOLD)
            records.Record("coin_flow", "400039", "gold_change", EventType.Composite, new()
            {
                ["num"] = Number(change), ["before_num"] = Number(now - change), ["after_num"] = Number(now), ["flow_type"] = flow, ["flow_type_info"] = info,
            });
        else
            records.Record("props_flow", "400038", "asset_change", EventType.Composite, new()
            {
                ["prop_id"] = Number((int)prop), ["num"] = Number(change), ["after_num"] = Number(now), ["is_unlimited"] = Number(0),
                ["flow_type"] = flow, ["flow_type_info"] = info,
            });
    }

    /// <summary>Minutes that are left, of a prop that runs for a time.</summary>
    static long Count(PropId prop) => UserPropAsset.IsInfiniteProp(prop)
        ? (UserAssetHub.PropAsset.GetInfiniteLeftSeconds(prop) + 59) / 60
        : UserAssetHub.PropAsset.GetPropCount(prop);

    static AnyValue Number(long number) => new() { intValue = number };
}

/*
 * Reports gains and losses of props and lives, and finished levels, to the game's tracking
 * service. Goods are turned into a PropParam by ToProp and go on to Track, while lives, levels and
 * props that are counted nowhere are put into a dictionary of AnyValue and go to Record. Record
 * passes them on only once the service center has started.
 */
using System.Runtime.CompilerServices;
using Kestrow;
using wordmsg;

namespace WordSort;

public static partial class UserAssetTrack
{
    public static void TrackPropsGain(PropParam prop, eTrackType kind, string what) => Track(prop.PropId, prop.CountOrDuration, kind, what);
    public static void TrackPropsGain(GoodsInfo goods, eTrackType kind, string what) => TrackPropsGain(ToProp(goods), kind, what);

    /// <summary>For what is counted nowhere: all of it has just come.</summary>
    public static void TrackProps(long propId, int count, eTrackType kind, string what) => Record("props_flow", "400038", "asset_change", new()
    {
        ["prop_id"] = Number(propId), ["num"] = Number(count), ["after_num"] = Number(count), ["is_unlimited"] = Number(0),
        ["flow_type"] = Number((int)kind), ["flow_type_info"] = new() { stringValue = what },
    });

    // A list written in place means props.
    [OverloadResolutionPriority(-1)]
    public static void TrackPropsGain(IEnumerable<GoodsInfo> goods, eTrackType kind, string what) => TrackPropsGain(goods.Select(ToProp), kind, what);

    /// <summary>
    /// The cast relies on goods and props sharing their numbers.
    /// </summary>
    static PropParam ToProp(GoodsInfo goods) => new((PropId)goods.goodsId, goods.count);

    /// <summary>
    /// A cost is told as a negative change: a count of 2 gives num -2, so callers pass a positive
    /// number.
    /// </summary>
    public static void TrackLifeCost(int count, eTrackType kind, string what) => TrackLives(-count, false, kind, what);
    public static void TrackLifeGain(int count, eTrackType kind, string what) => TrackLives(count, false, kind, what);
    /// <summary>
    /// The count stays positive and is_unlimited becomes 1, which alone sets it apart from a plain
    /// gain.
    /// </summary>
    public static void TrackLifeUnlimited(int count, eTrackType kind, string what) => TrackLives(count, true, kind, what);

    static void TrackLives(int change, bool isUnlimited, eTrackType kind, string what) => Record("lives_flow", "2000127", "lives_flow", new()
    {
        ["num"] = Number(change), ["is_unlimited"] = Number(isUnlimited ? 1 : 0), ["flow_type"] = Number((int)kind), ["flow_type_info"] = new() { stringValue = what },
    });

    /// <param name="duration">milliseconds</param>
    public static void TrackLevelFinish(int level, WordLevelType type, long duration, int scheme, bool isWin) => Record("level", "401028", "level_finish", new()
    {
        ["level_id"] = Number(level), ["level_type"] = Number((int)type), ["duration"] = Number(duration), ["scheme"] = Number(scheme), ["result_type"] = new() { boolValue = isWin },
    });

    static void Record(string source, string id, string name, Dictionary<string, AnyValue> told)
    {
        // Before the start, or without a track service, the event is dropped, not kept for later.
        if (ServiceCenter.Instance.IsStarted) ServiceCenter.GetGameTrackService()?.Record(source, id, name, EventType.Composite, told);
    }
}

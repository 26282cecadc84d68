using wordmsg;

namespace WordSort;

/// <summary>Reports how props and gold come and go.</summary>
public static class UserAssetTrack
{
    public static void TrackPropsGain(IReadOnlyList<PropParam> props, eTrackType kind, string what) => Unavailable.Note($"tracking of props, {kind}");
    public static void TrackPropsCost(PropParam prop, eTrackType kind, string what) => Unavailable.Note($"tracking of props, {kind}");
    public static void TrackGoldGain(int amount, eTrackType kind, string what) => Unavailable.Note($"tracking of gold, {kind}");
    public static void TrackGoldCost(int amount, eTrackType kind, string what) => Unavailable.Note($"tracking of gold, {kind}");
}

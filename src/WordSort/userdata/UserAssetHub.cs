using wordmsg;

namespace WordSort;

/// <summary>What the present player owns and has reached. It is there once the game's modules are.</summary>
public static class UserAssetHub
{
    public static UserLevelAsset LevelAsset => Module.LevelAsset;
    public static UserDailyLevelAsset DailyLevelAsset => Module.DailyLevelAsset;
    public static UserPropAsset PropAsset => Module.PropAsset;

    static UserAssetsModule Module => ModuleCenter.GetUserAssetsModule() ?? throw new InvalidOperationException("The game's modules have not started");

    // --- Gold and tools come and go, and the lobby is told what for: a kill leaves both or neither.

    /// <param name="what">more about it, for the lobby</param>
    /// <returns>what they are, also those from random boxes: whoever shows the reward shows that</returns>
    public static List<PropParam> GainGoods(IReadOnlyList<GoodsInfo>? goods, eTrackType kind, string what = "")
    {
        var props = PropAssetHelper.GoodsToProps(goods);
        // Only a later game has them.
        props.RemoveAll(static prop => !Enum.IsDefined(prop.PropId));
        GainProps(props, kind, what);
        return props;
    }

    public static void GainProps(IReadOnlyList<PropParam> props, eTrackType kind, string what = "")
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        PropAssetHelper.ToPropModifies(props);
        UserAssetTrack.TrackPropsGain(props, kind, what);
    }

    public static void GainGold(int amount, eTrackType kind)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        GoldMgr.Instance.AddGold(amount);
        UserAssetTrack.TrackGoldGain(amount, kind, "");
    }

    /// <summary>Nothing happens when it is not enough.</summary>
    public static void SpendGold(int amount, eTrackType kind)
    {
        if (!GoldMgr.Instance.CanAfford(amount)) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        GoldMgr.Instance.SpendGold(amount);
        UserAssetTrack.TrackGoldCost(amount, kind, "");
    }

    /// <inheritdoc cref="SpendGold"/>
    public static void SpendProp(PropId prop, int count, eTrackType kind)
    {
        if (PropAsset.GetPropCount(prop) < count) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        PropAsset.SpendProp(prop, count);
        UserAssetTrack.TrackPropsCost(new(prop, count), kind, "");
    }
}

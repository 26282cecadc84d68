namespace WordSort;

/// <summary>Turns the goods of tables into props and gives them to the player. Every reward of the game comes this way.</summary>
public static partial class PropAssetHelper
{
    public static bool IsGold(PropId id) => id == PropId.GOLD;
    public static bool IsRandomBox(PropId id) => id == PropId.RANDOMBOX;

    // --- Giving. The answer says what was in the random boxes: whoever shows the reward shows that.

    /// <summary>The player owns them at once.</summary>
    public static List<PropParam> ToPropParams(GoodsInfo? goods) => ToPropParams(goods == null ? null : [goods]);

    public static List<PropParam> ToPropParams(IReadOnlyList<GoodsInfo>? goods)
    {
        var props = GoodsToProps(goods);
        ToPropModifies(props);
        return props;
    }

    /// <summary>Adds them to what the player owns, all or, after a kill, none.</summary>
    public static void ToPropModifies(IReadOnlyList<PropParam> props)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        foreach (var prop in props) UserAssetHub.PropAsset.AddProp(prop.PropId, prop.CountOrDuration);
    }

    // --- Only looking

    /// <summary>Opens random boxes: another call finds something else in them.</summary>
    public static List<PropParam> GoodsToProps(IReadOnlyList<GoodsInfo>? goods) =>
        [.. (goods ?? []).SelectMany(each => IsRandomBox((PropId)each.goodsId) ? RandomBox.Open(each) : [ToProp(each)])];

    static PropParam ToProp(GoodsInfo goods) => new((PropId)goods.goodsId, goods.count, goods.expand);

    /// <summary>One entry for each prop, with gold that was not first put in front.</summary>
    public static List<PropParam> MergeGrantList(IEnumerable<PropParam> props)
    {
        var merged = new List<PropParam>();
        foreach (var prop in props)
        {
            var known = merged.FindIndex(other => other.PropId == prop.PropId);
            if (known >= 0) merged[known] = new(prop.PropId, merged[known].CountOrDuration + prop.CountOrDuration);
            else merged.Insert(IsGold(prop.PropId) ? 0 : merged.Count, prop);
        }
        return merged;
    }

    public static string CountLabel(int count) => $"x{count}";
}

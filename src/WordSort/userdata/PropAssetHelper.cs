namespace WordSort;

/// <summary>Turns the goods of tables into props and gives them to the player. Every reward of the game comes this way.</summary>
public static partial class PropAssetHelper
{
    public static bool IsGold(PropId id) => id == PropId.GOLD;
    public static bool IsRandomBox(PropId id) => id == PropId.RANDOMBOX;
    public static bool IsInLevelProp(PropId id) => id is PropId.HINTPROP or PropId.CONNECTPROP or PropId.PASSPROP;
    public static bool IsStartHint(PropId id) => id == PropId.MATCHSTARTHINTPROP;

    // --- Giving. The answer says what was in the random boxes: whoever shows the reward shows that.

    /// <summary>The player owns them at once.</summary>
    public static List<PropParam> ToPropParams(ItemPackInfo? pack) => ToPropParams(pack?.goodsInfos);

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

    /// <summary>Null when the shop has no such item. Boxes stay closed.</summary>
    public static List<PropParam>? MallItemToProps(long itemId) => ConfigHub.GetMallLoader().GetItemById(itemId) is { } item ? [.. item.goods.goodsInfos.Select(ToProp)] : null;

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

    // --- Labels

    public static string CountLabel(int count) => $"x{count}";

    /// <summary>"45m", "2h", "2.5h".</summary>
    public static string FormatMinutes(int minutes) => minutes < 60 ? $"{minutes}m" : minutes % 60 == 0 ? $"{minutes / 60}h" : $"{minutes / 60.0:F1}h";
}

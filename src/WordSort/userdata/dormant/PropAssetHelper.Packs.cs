/*
 * Turns shop packs and their goods into props, and gives the icons and labels to show them with.
 * The seeded path runs from ToPropParams through GoodsToProps to OpenRandomBox, which derives a
 * number from the text's MD5, so equal texts give equal numbers. A missing pack or list is
 * accepted by the conversions: lists of props come out empty, while lookups of a pack or its goods
 * answer null.
 */
using Engine;

namespace WordSort;

public static partial class PropAssetHelper
{
    public static ItemPackInfo? GetMallItemGoods(long itemId) => ConfigHub.GetMallLoader().GetItemById(itemId)?.goods;
    public static GoodsInfo? FirstGoods(ItemPackInfo? pack) => pack?.goodsInfos.FirstOrDefault();
    /// <summary>
    /// A pack that is null or has no goods gives the default PropParam, not null, so a caller can't
    /// tell the two apart by a null check.
    /// </summary>
    public static PropParam FirstGoodsAsProp(ItemPackInfo? pack) => FirstGoods(pack) is { } goods ? ToProp(goods) : default;

    /// <summary>Null when the pack has none.</summary>
    public static List<GoodsInfo>? CopyGoods(ItemPackInfo? pack) => pack is { goodsInfos.Count: > 0 } ? [.. pack.goodsInfos] : null;

    public static bool HasIcon(ItemPackInfo pack) => pack.iconName != "";

    /// <summary>All their goods in one.</summary>
    public static ItemPackInfo MergePacks(params IReadOnlyList<ItemPackInfo> packs) =>
        packs.Count == 1 ? packs[0] : new() { goodsInfos = [.. packs.SelectMany(pack => pack.goodsInfos)] };

    /// <summary>Null when the shop has no such item. Boxes stay closed.</summary>
    public static List<PropParam>? MallItemToProps(long itemId) => GetMallItemGoods(itemId) is { } goods ? [.. goods.goodsInfos.Select(ToProp)] : null;

    // --- By a text, which always finds the same in random boxes

    public static List<PropParam> ToPropParams(ItemPackInfo? pack, string seed) => ToPropParams(pack?.goodsInfos, seed);

    /// <summary>
    /// Boxes are opened first, so ToPropModifies works on the props that came out of them.
    /// </summary>
    public static List<PropParam> ToPropParams(IReadOnlyList<GoodsInfo>? goods, string seed)
    {
        var props = GoodsToProps(goods, seed);
        ToPropModifies(props);
        return props;
    }

    /// <summary>
    /// Keeps the order of the goods, with a box's contents in the box's place. Seven hex digits of
    /// the digest are at most 268435455, which fits an int; the added 1 keeps a text's number off
    /// 0, so "000000a" becomes 11.
    /// </summary>
    public static List<PropParam> GoodsToProps(IReadOnlyList<GoodsInfo>? goods, string seed) =>
        [.. (goods ?? []).SelectMany(each => IsRandomBox((PropId)each.goodsId) ? OpenRandomBox(each, seed) : [ToProp(each)])];

    /// <param name="seed">empty = another one each time</param>
    public static List<PropParam> OpenRandomBox(GoodsInfo box, string seed) =>
        RandomBox.Open(box, seed == "" ? 0 : 1 + Convert.ToInt32(EngineHelper.Md5Hex(seed)[..7], 16));

    /// <inheritdoc cref="TempPropHelp.AddTempProps"/>
    public static int AddTempProps(this TempPropHelp held, IReadOnlyList<GoodsInfo> goods) => held.AddTempProps(GoodsToProps(goods));

    // --- Pictures and counts

    /// <summary>Only gold has one here; <see cref="GoodsInfoHelper.GetGoodsIcon(PropId)"/> knows all.</summary>
    public static Sprite? GetIcon(PropId id)
    {
        if (IsGold(id)) return GetIconByName($"Goods_{(int)id}", GoodsInfoHelper.ElementLevel);
        Debuger.LogError($"GetIcon no this prop id:{(int)id}");
        return null;
    }

    public static Sprite? GetIconByName(string name, string atlas) => name == "" || atlas == "" ? null : ResourcesManager.Instance.LoadAltasSprite(atlas, name);
    /// <summary>
    /// The name is tested before "_o" is added, since "_o" alone would pass the test for an empty
    /// name in GetIconByName.
    /// </summary>
    public static Sprite? GetIconVariant(string name, string atlas) => name == "" ? null : GetIconByName(name + "_o", atlas);

    /// <summary>
    /// Drops the "∞" from the usual label and keeps the rest; null goods give an empty text.
    /// </summary>
    public static string CountLabelPlain(GoodsInfo? goods) => goods == null ? "" : CountLabel(goods.count).Replace("∞", "");

    /// <summary>None is, in this game.</summary>
    public static bool IsUnlimitedProp(PropId id) => false;

    public static bool IsInLevelProp(PropId id) => id is PropId.HINTPROP or PropId.CONNECTPROP or PropId.PASSPROP;
    public static bool IsStartHint(PropId id) => id == PropId.MATCHSTARTHINTPROP;

    /// <summary>"45m", "2h", "2.5h".</summary>
    public static string FormatMinutes(int minutes) => minutes < 60 ? $"{minutes}m" : minutes % 60 == 0 ? $"{minutes / 60}h" : $"{minutes / 60.0:F1}h";
}

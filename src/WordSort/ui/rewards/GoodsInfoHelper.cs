using Engine;

namespace WordSort;

/// <summary>How goods are shown: their pictures and how many there are.</summary>
public static partial class GoodsInfoHelper
{
    public const string AtlasName = "Lobby_New", ElementLevel = "ElementLevel";
    const int MinutesADay = 1440;

    public static bool IsGold(long propId) => PropAssetHelper.IsGold((PropId)propId);

    /// <summary>"150" gold, "x3" of others, "30d" without adverts; nothing for ever.</summary>
    /// <param name="duration">minutes, for what runs for a time</param>
    public static string GetCountText(long propId, int count, int duration) => (PropId)propId switch
    {
        PropId.REMOVEADPERMANENT => "",
        PropId.REMOVEADMONTH => duration < 2 ? "" : LangMgr.Instance.GetUIText("goods_days", duration / MinutesADay),
        PropId.GOLD => $"{count}",
        _ => count == -1 ? "?" : PropAssetHelper.CountLabel(count),
    };

    public static Sprite? GetGoodsIcon(long propId) => Find($"Goods_{propId}", $"propID:{propId}");
    public static Sprite? GetGoodsIcon(PropId propId) => GetGoodsIcon((long)propId);

    /// <param name="pile">from 1 to 4: how much it looks like</param>
    public static Sprite? GetPileIcon(long propId, int pile)
    {
        pile = Math.Clamp(pile, 1, 4);
        return Find($"Goods_{propId}_pile_{pile}", $"propID:{propId} pileNumber:{pile}");
    }

    /// <summary>Null when the pack names none.</summary>
    public static Sprite? GetPackIcon(ItemPackInfo pack) => HasPackIcon(pack) ? Find(pack.iconName, $"iconName:{pack.iconName}") : null;

    public static bool HasPackIcon(ItemPackInfo? pack) => !string.IsNullOrEmpty(pack?.iconName);

    public static GoodsInfo CreateGoodsInfo(long goodsId, int count) => new() { goodsId = (int)goodsId, count = count };

    static Sprite? Find(string name, string missing)
    {
        var atlases = ResourcesManager.Instance;
        if ((atlases.LoadAltasSprite(AtlasName, name) ?? atlases.LoadAltasSprite(ElementLevel, name)) is { } sprite) return sprite;
        Debug.LogError("道具图片暂未配置 " + missing);
        return atlases.LoadAltasSprite(ElementLevel, "Goods_Default");
    }
}

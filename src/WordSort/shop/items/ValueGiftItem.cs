/*
 * Draws a shop entry that sells gold and tools as one pack. Show fills the card from the entry's
 * first commodity item: its first goods go to the big number, the rest to the small places, each a
 * WordValueGiftPropItem that hides itself when nothing is left for it. The buy button is wired
 * once on activation and sells whatever entry was shown last.
 */
using Engine;

namespace WordSort;

/// <summary>Gold and tools together, for less than each of them.</summary>
public sealed class ValueGiftItem : WordMallItemBase
{
    const string Atlas = "Shop";

    public Image Bg1 = null!, icon = null!;
    public UIText txtNum = null!, txt_title = null!;
    public MallPriceButton BtnBuy = null!;
    public SceneObject best = null!;

    /// <summary>For all goods but the gold.</summary>
    public List<WordValueGiftPropItem> propItems = [];

    protected override void Activated()
    {
        base.Activated();
        // Reads cfg and expo_source at the press, not now, so one listener still fits after the
        // list reuses this entry for another pack.
        this.Listen(BtnBuy.button, () => Buy(cfg.commodityItem[0], expo_source));
    }

    public override void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        base.Show(entry, window, index, expoSource);
        // Sprite names count from 1: index 0 takes ValuePackBg1_1 and Goods_1001_box1.
        var (item, number) = (entry.commodityItem[0], entry.index + 1);
        Bg1.Sprite = ResourcesManager.Instance.LoadAltasSprite(Atlas, $"ValuePackBg{number}_1");
        icon.Sprite = ResourcesManager.Instance.LoadAltasSprite(Atlas, $"Goods_1001_box{number}");
        txtNum.Content = PropAssetHelper.CountLabel(item.goods.goodsInfos[0].count);
        BtnBuy.Show(MallPrice.Money, IAPUtils.Instance.GetPriceText(item));
        txt_title.Content = WordMallMgr.GetItemName(item.name);
        // Packs beyond the last style share it: with 3 styles, index 5 gets style 2.
        FontStyleCfg.ApplyStyle(txt_title, FontStyleCfg.mallValuePackConfig[Math.Min(entry.index, FontStyleCfg.mallValuePackConfig.Count - 1)]);
        best.ActiveSelf = item.tagType == ItemTagType.ITEM_TAG_TYPE_BEST;
        // Goods 0 is already in txtNum, so place 0 takes goods 1. With 3 goods, places 0 and 1 are
        // filled and later ones get null.
        foreach (var (place, prop) in propItems.Index()) prop.Refresh(item.goods.goodsInfos.ElementAtOrDefault(place + 1));
    }
}

public sealed class WordValueGiftPropItem : Component
{
    public Image img_icon = null!;
    public UIText txt_num = null!;

    /// <param name="goods">null for a place that stays free</param>
    public void Refresh(GoodsInfo? goods) => Refresh(goods == null ? null : new PropParam((PropId)goods.goodsId, goods.count));

    public void Refresh(PropParam? prop)
    {
        Owner.ActiveSelf = prop != null;
        if (prop is not { } shown) return;
        img_icon.Sprite = GoodsInfoHelper.GetGoodsIcon(shown.PropId);
        // An endless prop is labelled by its duration, and a permanent one without adverts has
        // nothing to count.
        txt_num.Content = UserPropAsset.IsInfiniteProp(shown.PropId) ? GoodsInfoHelper.GetCountText((long)shown.PropId, 0, shown.CountOrDuration)
            : shown.PropId == PropId.REMOVEADPERMANENT ? "" : PropAssetHelper.CountLabel(shown.CountOrDuration);
    }
}

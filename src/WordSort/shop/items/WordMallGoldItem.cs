/*
 * Fills a row of gold packs from one shop entry, one commodity item for each place. Each pack
 * keeps the item it was last given and sells that one through the shared Buy, so RefreshData has
 * to run before a press means anything.
 */
using Engine;

namespace WordSort;

/// <summary>Up to three packs of gold.</summary>
public sealed class WordMallGoldItem : WordMallItemBase
{
    public List<WordMallGoldPropItem> props = [];

    public override void Show(WordMallItemGoodsInfo entry, WordMallUI? window, int index, string expoSource)
    {
        base.Show(entry, window, index, expoSource);
        foreach (var (place, pack) in props.Index())
        {
            pack.Owner.ActiveSelf = place < entry.commodityItem.Count;
            // Assumes that earlier entries fill their rows: with 3 places, place 0 of entry 1 is
            // position 0 + 3 * 1 + 1 = 4.
            if (pack.Owner.ActiveSelf) pack.RefreshData(entry.commodityItem[place], place + props.Count * entry.index + 1);
        }
    }
}

public sealed class WordMallGoldPropItem : Component
{
    MallItem info = new();

    public UIText txt_num = null!;
    public MallFlag txt_discount = null!;
    public Image img_icon = null!;
    public MallPriceButton btn_buy = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btn_buy.button, () => WordMallItemBase.Buy(info, enterType: TrackEvent.MallEntranceType.HomeTop));
    }

    /// <param name="position">from 1 on, among all packs: the later, the larger it looks</param>
    public void RefreshData(MallItem item, int position)
    {
        // The listener from Activated reads this field at the press, so a reused pack sells its
        // new item.
        info = item;
        var goods = item.goods.goodsInfos[0];
        txt_num.Content = PropAssetHelper.CountLabel(goods.count);
        // The discount holds for a first purchase; otherwise 0 is passed.
        txt_discount.Show("shop_discount", WordMallMgr.Instance.IsFirstBuy(item) ? item.discount : 0);
        btn_buy.Show(MallPrice.Money, IAPUtils.Instance.GetPriceText(item));
        img_icon.Sprite = GoodsInfoHelper.GetPileIcon(goods.goodsId, position);
    }
}

using Engine;

namespace WordSort;

/// <summary>What is in a pack, and what it costs, wherever it is offered.</summary>
public sealed class GiftGoods : Component
{
    static readonly PropId[] order = [PropId.GOLD, PropId.PASSPROP, PropId.CONNECTPROP, PropId.HINTPROP];

    /// <summary>For gold, passes, connects and hints.</summary>
    public List<WordValueGiftPropItem> places = [];
    public MallPriceButton buyBtn = null!;

    /// <summary>None in some offers.</summary>
    public UIText? textDiscount;

    public void Show(MallItem item)
    {
        foreach (var (place, prop) in order.Index()) places[place].Refresh(item.goods.goodsInfos.Find(goods => goods.goodsId == (int)prop));
        buyBtn.Show(MallPrice.Money, IAPUtils.Instance.GetPriceText(item));
        if (textDiscount != null) textDiscount.Content = $"{item.discount}%";
    }
}

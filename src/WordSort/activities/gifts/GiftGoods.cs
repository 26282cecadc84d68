using Engine;

namespace WordSort;

/// <summary>A pack wherever it is offered: what is in it, what it costs, and the way to buy it.</summary>
public sealed class GiftGoods : Component
{
    static readonly PropId[] order = [PropId.GOLD, PropId.PASSPROP, PropId.CONNECTPROP, PropId.HINTPROP];

    /// <summary>For gold, passes, connects and hints.</summary>
    public List<WordValueGiftPropItem> places = [];
    public MallPriceButton buyBtn = null!;
    public UIText title = null!;

    /// <summary>None in some offers.</summary>
    public UIText? textDiscount;

    MallItem? shown;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(buyBtn.button, () => WordMallItemBase.Buy(new BuyParam { itemInfo = shown }));
        // The store knows the prices now.
        this.Listen(EventManager.Instance.IAPInitResult, _ => { if (shown != null) Show(shown); });
    }

    /// <param name="item">null when the shop hasn't got it any more: then all stays as it is</param>
    public void Show(MallItem? item)
    {
        if (item == null)
        {
            Debug.LogError("The shop doesn't sell this pack any more");
            return;
        }
        shown = item;
        title.Content = WordMallMgr.GetItemName(item.name);
        foreach (var (place, prop) in order.Index()) places[place].Refresh(item.goods.goodsInfos.Find(goods => goods.goodsId == (int)prop));
        buyBtn.Show(MallPrice.Money, IAPUtils.Instance.GetPriceText(item));
        if (textDiscount != null) textDiscount.Content = $"{item.discount}%";
    }
}

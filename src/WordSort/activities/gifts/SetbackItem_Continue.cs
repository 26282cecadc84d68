using Engine;

namespace WordSort;

/// <summary>"Second wind" above the question whether to go on.</summary>
public sealed class SetbackItem_Continue : Component
{
    public GiftGoods goods = null!;
    public UIText addStepText = null!, limitText = null!;

    static SetbackGiftData Gift => GameGiftHub.SetbackGift;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(goods.buyBtn.button, Gift.Buy);
    }

    public void Show(MallItem item)
    {
        goods.Show(item);
        (addStepText.Content, limitText.Content) = ($"+{Gift.AddLife}", Gift.LimitText);
    }
}

/// <summary>The welcome gift in the same place.</summary>
public sealed class NewUserItem_Continue : Component
{
    public GiftGoods goods = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(goods.buyBtn.button, GameGiftHub.NewUserGift.Buy);
    }

    public void Show(MallItem item) => goods.Show(item);
}

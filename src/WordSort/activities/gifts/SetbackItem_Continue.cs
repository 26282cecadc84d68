using Engine;

namespace WordSort;

/// <summary>"Second wind" above the question whether to go on.</summary>
public sealed class SetbackItem_Continue : Component
{
    public GiftGoods goods = null!;
    public UIText addStepText = null!, limitText = null!;

    static SetbackGiftData Gift => GameGiftHub.SetbackGift;

    public void Show(MallItem item)
    {
        goods.Show(item);
        (addStepText.Content, limitText.Content) = ($"+{Gift.AddLife}", Gift.LimitText);
    }
}

/*
 * Shows the welcome pack's mall item and closes itself on NewUserGiftBuy, which NewUserGiftData
 * raises once the purchase is saved.
 */
namespace WordSort;

/// <summary>The welcome gift, in a window of its own.</summary>
public sealed class NewUserGiftUI : PopupUIBase
{
    public GiftGoods goods = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(EventDefine.NewUserGiftBuy, CloseSelf);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        goods.Show(GameGiftHub.NewUserGift.GetMallItem());
    }
}

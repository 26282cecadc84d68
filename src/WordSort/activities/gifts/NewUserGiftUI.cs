using Engine;

namespace WordSort;

/// <summary>The welcome gift, in a window of its own.</summary>
public sealed class NewUserGiftUI : PopupUIBase
{
    public GiftGoods goods = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(goods.buyBtn.button, GameGiftHub.NewUserGift.Buy);
        this.Listen(EventDefine.NewUserGiftBuy, CloseSelf);
        // The store knows the prices now.
        this.Listen(EventManager.Instance.IAPInitResult, _ => RefreshGift());
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        RefreshGift();
        if (!m_isPreload) OfferPopUpData.NoteSeen(PopUpType.NewUserGift);
    }

    void RefreshGift()
    {
        if (GameGiftHub.NewUserGift.GetMallItem() is { } item) goods.Show(item);
        else GameGiftHub.NewUserGift.LogMissing();
    }
}

using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>The welcome gift, in a window of its own.</summary>
public sealed class NewUserGiftUI : PopupUIBase
{
    static readonly PerWorld<StrongBox<bool>> shown = new(static () => new());

    public GiftGoods goods = null!;

    /// <summary>The player has seen it in this run.</summary>
    public static bool isLoginShow { get => shown.Value.Value; private set => shown.Value.Value = value; }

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
        if (!m_isPreload) isLoginShow = true;
    }

    void RefreshGift()
    {
        if (GameGiftHub.NewUserGift.GetMallItem() is { } item) goods.Show(item);
    }
}

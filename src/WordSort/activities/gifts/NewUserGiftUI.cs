using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>The welcome gift, in a window of its own.</summary>
public sealed class NewUserGiftUI : PopupUIBase
{
    static readonly PerWorld<StrongBox<bool>> shown = new(static () => new());

    Action? endAction;

    public GiftGoods goods = null!;

    /// <summary>The player has seen it in this run.</summary>
    public static bool isLoginShow { get => shown.Value.Value; private set => shown.Value.Value = value; }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(goods.buyBtn.button, GameGiftHub.NewUserGift.Buy);
        this.Listen(EventDefine.NewUserGiftBuy, CloseSelf);
        this.Listen(EventManager.Instance.IAPInitResult, OnStoreReady);
    }

    /// <param name="arg">an action for when it is closed, or nothing</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        endAction = arg.ToObject() as Action;
        RefreshGift();
        if (!m_isPreload) isLoginShow = true;
    }

    /// <summary>It knows the prices now.</summary>
    void OnStoreReady(bool success) => RefreshGift();

    void RefreshGift()
    {
        if (GameGiftHub.NewUserGift.GetMallItem() is { } item) goods.Show(item);
    }

    protected override void ClearInfo()
    {
        base.ClearInfo();
        if (IsCovered || m_isPreload) return;
        var next = endAction;
        endAction = null;
        next?.Invoke();
    }
}

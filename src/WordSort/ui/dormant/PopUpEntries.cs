namespace WordSort;

// Popups that the home page could offer: nothing registers them.

/// <summary>Gold for who has updated the game.</summary>
public sealed class UpdateGiftPopUpData() : PopUpData(PopUpType.UpdateGift, PopUpId.UpdateGift, UIDataDefine.ClientUpdateGiftUI)
{
    public override bool CanPopUp() => LoginMgr.Instance.HasUnclaimedGlobalReward() && LoginMgr.Instance.FindOpenGlobalReward() != null;
}

/// <summary>One that is offered once, when somebody says so.</summary>
public abstract class OncePopUpData(PopUpType type, PopUpId id, UIData window) : PopUpData(type, id, window)
{
    public bool IsDue { get; set; }

    public override bool CanPopUp() => IsDue;

    public override void ShowPopUp(Action done)
    {
        IsDue = false;
        base.ShowPopUp(done);
    }
}

public sealed class SeasonStartPopUpData() : OncePopUpData(PopUpType.SeasonStart, PopUpId.SeasonStart, UIDataDefine.SeasonStartUI);
public sealed class SeasonEndPopUpData() : OncePopUpData(PopUpType.SeasonEnd, PopUpId.SeasonEnd, UIDataDefine.SeasonEndUI);

/// <summary>A round that ends without it was its only chance.</summary>
public sealed class SeasonBuyPopUpData() : OncePopUpData(PopUpType.SeasonBuy, PopUpId.SeasonBuy, UIDataDefine.SeasonBuyUI)
{
    public override void OnPopUpEnd()
    {
        base.OnPopUpEnd();
        IsDue = false;
    }
}

/// <summary>Cars that can be bought now.</summary>
public sealed class CarPreviewPopUpData() : PopUpData(PopUpType.CarPreview, PopUpId.CarPreview, UIDataDefine.BuyCarPreView)
{
    public override bool CanPopUp() => false;
}

/// <summary>A gift of <see cref="ActivityGiftMgr"/> that the home page may offer.</summary>
public interface IPopUpGift
{
    UIData PopUpWindow { get; }
    bool CanPopUp { get; }

    /// <summary>Just before its window opens.</summary>
    void PreparePopUp();
}

/// <summary>Whatever gift stands in the registry for its place in the round.</summary>
public sealed class CommonGiftPopUpData(PopUpType type, PopUpId id) : PopUpData(type, id, null)
{
    readonly ActivityGiftType m_giftType = GetGiftType(type);

    IPopUpGift? Gift => ActivityGiftMgr.Instance.GetGift(m_giftType) as IPopUpGift;

    public static ActivityGiftType GetGiftType(PopUpType type) => type switch
    {
        PopUpType.ValueGift => ActivityGiftType.ValueGift,
        PopUpType.LuckyGift => ActivityGiftType.LuckyGift,
        PopUpType.GuildGift => ActivityGiftType.GuildGift,
        _ => ActivityGiftType.None,
    };

    public override bool CanPopUp() => Gift is { CanPopUp: true };

    public override void ShowPopUp(Action done)
    {
        var gift = Gift;
        gift?.PreparePopUp();
        ShowPopUpWindow(gift?.PopUpWindow, done);
    }
}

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
public sealed class SeasonBuyPopUpData() : OncePopUpData(PopUpType.SeasonBuy, PopUpId.SeasonBuy, UIDataDefine.SeasonBuyUI);

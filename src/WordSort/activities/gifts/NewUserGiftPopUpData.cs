namespace WordSort;

/// <summary>The pack for new players, once in a run.</summary>
public sealed class NewUserGiftPopUpData() : PopUpData(PopUpType.NewUserGift, PopUpId.NewUserGift, UIDataDefine.NewUserGiftUI)
{
    public override bool CanPopUp() => !NewUserGiftUI.isLoginShow && GameGiftHub.NewUserGift.CanShow;
}

namespace WordSort;

/// <summary>The pack for new players.</summary>
public sealed class NewUserGiftPopUpData() : PopUpData(PopUpType.NewUserGift, PopUpId.NewUserGift, UIDataDefine.NewUserGiftUI)
{
    /// <summary>Not before there is something to show.</summary>
    public override bool CanPopUp() => false;
}

namespace WordSort;

/// <summary>The pack that ends the adverts.</summary>
public sealed class RemoveAdsGiftPopUpData() : PopUpData(PopUpType.RemoveAdsGift, PopUpId.RemoveAdsGift, UIDataDefine.RemoveAdsGiftUI)
{
    /// <summary>Not before there is something to show.</summary>
    public override bool CanPopUp() => false;
}

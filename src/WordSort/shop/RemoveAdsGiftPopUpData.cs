namespace WordSort;

/// <summary>The pack that ends the adverts, once in a run.</summary>
public sealed class RemoveAdsGiftPopUpData() : PopUpData(PopUpType.RemoveAdsGift, PopUpId.RemoveAdsGift, UIDataDefine.RemoveAdsGiftUI)
{
    public override bool CanPopUp() => !RemoveAdsGiftUI.isLoginShow && RemoveAdsGiftUI.IsOffered;
}

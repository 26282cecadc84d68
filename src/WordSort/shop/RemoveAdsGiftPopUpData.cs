namespace WordSort;

/// <summary>The pack that ends the adverts.</summary>
public sealed class RemoveAdsGiftPopUpData() : OfferPopUpData(PopUpType.RemoveAdsGift, PopUpId.RemoveAdsGift, UIDataDefine.RemoveAdsGiftUI)
{
    protected override bool IsOffered => RemoveAdsGiftUI.IsOffered;
}

namespace WordSort;

/// <summary>The way to the pack that ends the adverts.</summary>
public sealed class RemoveAdsButton()
    : HomeOffer(SidesType.Left, RefreshType.RemoveAds, "parts/icon-remove-ads", UIDataDefine.RemoveAdsGiftUI, PopUpType.RemoveAdsGift, PopUpId.RemoveAdsGift)
{
    public override bool IsOpen => RemoveAdsGiftUI.IsOffered;
    public override void Show(HomeBtnItem item) => item.SetTimeStr(LangMgr.Instance.GetUIText("Home_Btn_RemoveAds"));
}

namespace WordSort;

/// <summary>The way to the pack that ends the adverts.</summary>
public sealed class RemoveAdsButton() : HomeButton(SidesType.Left, RefreshType.RemoveAds, "parts/icon-remove-ads")
{
    public override bool IsOpen => RemoveAdsGiftUI.IsOffered;
    public override void OnClick() => UIManager.Instance.ShowUIForms(UIDataDefine.RemoveAdsGiftUI);
    public override void Show(HomeBtnItem item) => item.SetTimeStr(LangMgr.Instance.GetUIText("Home_Btn_RemoveAds"));
}

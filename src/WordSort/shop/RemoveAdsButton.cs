using Engine;

namespace WordSort;

/// <summary>The way to the pack that ends the adverts, for who has begun to see them.</summary>
public sealed class RemoveAdsButton() : HomeButton(SidesType.Left, RefreshType.RemoveAds, "parts/icon-remove-ads")
{
    /// <summary>Also while this build lacks the window, there is nothing to see.</summary>
    public override bool IsOpen => World.Current.Assets.Template(UIDataDefine.RemoveAdsGiftUI.path) != null
        && ConfigHub.GetAdsConfigLoader().GetConfig() is { advOnstate: true } table && UserAssetHub.LevelAsset.Level > table.advOpenLevel
        && !UserAssetHub.PropAsset.HasRemoveAds;

    public override void OnClick() => UIManager.Instance.ShowUIForms(UIDataDefine.RemoveAdsGiftUI);
    public override void Show(HomeBtnItem item) => item.SetTimeStr(LangMgr.Instance.GetUIText("Home_Btn_RemoveAds"));
}

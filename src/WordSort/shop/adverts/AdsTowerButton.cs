namespace WordSort;

/// <summary>The way to rewards for adverts, with how many are left today.</summary>
public sealed class AdsTowerButton() : HomeButton(SidesType.Right, RefreshType.AdsTower, "parts/icon-advert")
{
    static AdsTowerData? Tower => ModuleCenter.GetAdsModule()?.AdsTower;

    public override bool IsOpen => Tower is { IsOpen: true };

    public override void OnClick() => UIManager.Instance.ShowUIForms(UIDataDefine.AdsTowerUI);

    public override void Show(HomeBtnItem item) => item.SetGreen(Tower!.RemainingAds);
}

namespace WordSort;

/// <summary>Adverts, and what they give.</summary>
public sealed class AdsModule : IBaseModule
{
    /// <summary>The banner is at the bottom of the screen.</summary>
    public bool IsSuccessOpenBanner { get; set; }

    public AdsTowerData AdsTower { get; } = new();

    /// <summary>Who has not come so far sees no adverts and no offers to watch one.</summary>
    public bool IsAdLevelReached() =>
        ConfigHub.GetAdsConfigLoader().GetConfig() is { advOnstate: true } table && UserAssetHub.LevelAsset.Level >= table.advOpenLevel;

    /// <returns>whether one was ready</returns>
    public bool OpenBanner() => false;

    /// <summary>The player has bought adverts off.</summary>
    public void CloseBanner() => BillingMgr.Instance.HideBanner();

    /// <summary>The player leaves for a moment, and no advert shall greet him.</summary>
    public void SkipNextResumeAd() { }

    /// <summary>Hides an open banner for a while.</summary>
    public void SetBannerVisible(bool visible)
    {
        if (IsSuccessOpenBanner) Unavailable.Note("banner adverts");
    }

    /// <summary>A level was won: what follows waits until an advert, if one comes, has been seen.</summary>
    public void TryShowLevelEndAd(int level, Action? continuation) => continuation?.Invoke();

    /// <summary>Who has bought adverts off gets the reward at once.</summary>
    public void ShowRewardAd(BillingMgr.AdShowData request)
    {
        if (UserAssetHub.PropAsset.HasRemoveAds) request.AfterRewardCallback?.Invoke();
        else BillingMgr.Instance.PlayAd(request);
    }
}

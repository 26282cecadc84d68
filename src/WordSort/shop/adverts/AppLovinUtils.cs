namespace WordSort;

/// <summary>The way to the advert network, which starts once the player has been asked about it.</summary>
public sealed partial class AppLovinUtils : MonoSingleton<AppLovinUtils>
{
    bool _isInitialized, _isInitializing;
    AppLovinRewardAd _rewardAd = null!;
    AppLovinInterstitialAd _interstitialAd = null!;
    AppLovinBannerAd _bannerAd = null!;

    public void Init()
    {
        if (_isInitialized || _isInitializing) return;
        (_rewardAd, _interstitialAd, _bannerAd) = (Owner.GetOrAdd<AppLovinRewardAd>(), Owner.GetOrAdd<AppLovinInterstitialAd>(), Owner.GetOrAdd<AppLovinBannerAd>());
        _isInitializing = true;
        TestAdverts.Instance.Open(OnReady);
    }

    void OnReady()
    {
        (_isInitialized, _isInitializing) = (true, false);
        var units = GameDefine.Build.Adverts;
        _rewardAd.Initialize(units.Reward);
        _interstitialAd.Initialize(units.Interstitial);
        _bannerAd.Initialize(units.Banner);
    }

    public bool IsAdReady(eAdType type) => _isInitialized && type switch
    {
        eAdType.Reward => _rewardAd.IsReady,
        eAdType.Interstitial => _interstitialAd.IsReady,
        _ => _bannerAd.IsReady,
    };

    /// <summary>It is on the screen, or will be when it has loaded.</summary>
    public bool IsBannerWanted => _isInitialized && _bannerAd.IsWanted;

    /// <returns>false when none is seen now; who has asked for one has been told why</returns>
    public bool ShowAd(eAdType type, BillingMgr.AdShowData? request) => type switch
    {
        eAdType.Reward => ShowRewardAd(request),
        eAdType.Interstitial => ShowInterstitial(request),
        eAdType.Banner => ShowBannerAd(request),
        _ => false,
    };

    public bool ShowRewardAd(BillingMgr.AdShowData? request)
    {
        if (_isInitialized) return _rewardAd.ShowRewardAd(request);
        if (!AppLovinRewardAd.IsRefused()) AppLovinRewardAd.TellNotLoaded();
        return false;
    }

    public bool ShowInterstitial(BillingMgr.AdShowData? request) => _isInitialized && _interstitialAd.ShowInterstitial(request);
    public bool ShowBannerAd(BillingMgr.AdShowData? request) => _isInitialized && _bannerAd.ShowBannerAd();

    public void HidebannerAd()
    {
        if (_isInitialized) _bannerAd.HideBanner();
    }

    public void ReloadInterstitial()
    {
        if (_isInitialized) _interstitialAd.LoadInterstitial();
    }

    /// <summary>Test adverts are the same for everybody.</summary>
    public void SetUserId(string userId) { }

    /// <summary>The page on which a network shows what it has.</summary>
    public void ShowMediationDebugger() => Unavailable.Note("the advert network's own page");
}

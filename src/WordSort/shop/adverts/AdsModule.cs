using Engine;

namespace WordSort;

/// <summary>Decides whether an advert may come, and pays at once who has bought them off.</summary>
public sealed class AdsModule : IBaseModule
{
    /// <summary>The level at which one came last in this run; 0 = none yet.</summary>
    int lastPlayLevel;

    bool _ignoreNextResumeAd;

    /// <summary>Somebody has taken the banner away for a while, and will bring it back.</summary>
    bool isBannerHidden;

    /// <summary>That are open now and need its room.</summary>
    int screensWithoutBanner;

    /// <summary>The screens make room for a banner, though it may be hidden for a while.</summary>
    public bool IsSuccessOpenBanner { get; set; }

    /// <summary>What it takes of their height.</summary>
    public float BannerRoom => IsSuccessOpenBanner ? TestAdverts.BannerHeight : 0;

    public AdsTowerData AdsTower { get; } = new();

    public void Initialize()
    {
        EventManager.Instance.onApplicationResume.AddListener(OnAppResume);
        EventDefine.BannerLoadedAndShow.AddListener(OnBannerLoadedAndShown);
        EventManager.Instance.newDay.AddListener(AdsTower.OnNewDay);
    }

    public void ReloadCache()
    {
        AdsTower.Reload();
        AdsTower.CheckNewDay();
    }

    public void LoginCompleteQuery()
    {
        AdsTower.LoginCompleteQuery();
        // The places of adverts depend on them, and are asked for when they have come.
        UserMgr.Instance.QueryUserLabels();
    }

    public AdsConfig? GetAdsConfig() => ConfigHub.GetAdsConfigLoader().GetConfig();
    public bool HasRemoveAds() => UserAssetHub.PropAsset.HasRemoveAds;

    /// <summary>Who has not come so far sees no adverts and no offers to watch one.</summary>
    public bool IsAdLevelReached() => GetAdsConfig() is { advOnstate: true } table && UserAssetHub.LevelAsset.Level >= table.advOpenLevel;

    // --- The banner

    /// <summary>Who may have none now, as after a purchase on another computer, loses the one that stands there.</summary>
    /// <returns>whether one was ready; else it comes as soon as it is, and nothing needs its room</returns>
    public bool OpenBanner()
    {
        isBannerHidden = false;
        if (GetAdsConfig() is not { bannerOnState: true } || !IsAdLevelReached() || HasRemoveAds())
        {
            CloseBanner();
            return false;
        }
        if (screensWithoutBanner > 0)
        {
            isBannerHidden = true;
            return false;
        }
        if (!BillingMgr.Instance.ShowBanner()) return false;
        OnBannerLoadedAndShown();
        return true;
    }

    public void CloseBanner()
    {
        isBannerHidden = false;
        BillingMgr.Instance.HideBanner();
        SetRoom(false);
    }

    /// <summary>Hides the banner for a while, also one that is still loading, or brings back what was hidden.</summary>
    public void SetBannerVisible(bool visible)
    {
        if (visible && isBannerHidden) OpenBanner();
        if (visible || !AppLovinUtils.Instance.IsBannerWanted) return;
        isBannerHidden = true;
        BillingMgr.Instance.HideBanner();
    }

    /// <summary>No banner comes while a screen is seen that needs its room.</summary>
    public void HideBannerBehind(Component screen)
    {
        screensWithoutBanner++;
        SetBannerVisible(false);
        screen.TakeBack(() =>
        {
            screensWithoutBanner--;
            SetBannerVisible(true);
        });
    }

    public void OnBannerLoadedAndShown() => SetRoom(true);

    void SetRoom(bool isOpen)
    {
        IsSuccessOpenBanner = isOpen;
        EventDefine.BannerAdStateChange.Invoke();
    }

    // --- Adverts that come unasked

    /// <summary>A level was won: what follows waits until an advert, if one comes, is over. It runs once in any case.</summary>
    /// <param name="level">the last one that the player has passed</param>
    public void TryShowLevelEndAd(int level, Action? continuation)
    {
        if (IsTimeForLevelEndAd(level) && ShowLevelEndInterstitial(continuation)) lastPlayLevel = level;
        else continuation?.Invoke();
    }

    bool IsTimeForLevelEndAd(int level) =>
        GetAdsConfig() is { advEndOnstate: true } table && UserAssetHub.LevelAsset.Level >= table.advLevelEndOpenLevel
        && (lastPlayLevel == 0 || level - lastPlayLevel > table.advIntervalLevel) && HasLuck(table.advPlayRate);

    static bool HasLuck(float chance) => World.Current.Dice.Range(0f, 1f) < chance;

    /// <returns>false when none may come, or none is ready</returns>
    public bool ShowLevelEndInterstitial(Action? continuation)
    {
        if (HasRemoveAds() || !IsAdLevelReached()) return false;
        if (!AppLovinUtils.Instance.IsAdReady(eAdType.Interstitial))
        {
            AppLovinUtils.Instance.ReloadInterstitial();
            return false;
        }
        // The screen darkens, and the next ones have none.
        BillingMgr.Instance.HideBanner();
        Action play = () =>
        {
            // A late purchase may have arrived meanwhile.
            if (HasRemoveAds()) continuation?.Invoke();
            else BillingMgr.Instance.PlayAd(new() { AdModule = AdModule.AD_MODULE_UNKNOWN, AdType = eAdType.Interstitial, BeforeRewardCallback = continuation });
        };
        UIManager.Instance.ShowUIForms(UIDataDefine.InterstitialUI, SValue.FromObject(play));
        return true;
    }

    public void OnAppResume(int secondsAway) => TryShowResumeAd();

    public void TryShowResumeAd()
    {
        if (_ignoreNextResumeAd)
        {
            _ignoreNextResumeAd = false;
            return;
        }
        // Who comes back to an advert gets no second one over it.
        if (BillingMgr.Instance.SdkResDataList.Count > 0) return;
        if (HasRemoveAds() || !IsAdLevelReached() || GetAdsConfig() is not { advAppOnstate: true } table || !HasLuck(table.advAppPlayRate)) return;
        if (ModuleCenter.GetWordGameModule()?.GetCurrentLevel() is >= 1 and var level) lastPlayLevel = level;
        BillingMgr.Instance.PlayAd(new() { AdModule = AdModule.AD_MODULE_UNKNOWN, AdType = eAdType.Interstitial });
    }

    /// <summary>The player leaves for a moment, and no advert shall greet him.</summary>
    public void SkipNextResumeAd() => _ignoreNextResumeAd = true;

    // --- Adverts that the player asks for

    /// <summary>Who has bought adverts off gets the reward at once: what pays belongs into <see cref="BillingMgr.AdShowData.AfterRewardCallback"/>.</summary>
    public void ShowRewardAd(BillingMgr.AdShowData request)
    {
        if (HasRemoveAds()) request.AfterRewardCallback?.Invoke();
        else BillingMgr.Instance.PlayAd(request);
    }

    /// <inheritdoc cref="ShowRewardAd"/>
    /// <param name="reward">told whether the advert is one of today's: it counts for the day on which the player asked for it, which may be over</param>
    public void WatchFor(Action<bool> reward, AdModule place = AdModule.AD_MODULE_UNKNOWN)
    {
        var asked = TimeHelper.GetServerTimeMs();
        ShowRewardAd(new() { AdModule = place, AdType = eAdType.Reward, AfterRewardCallback = Pay });

        void Pay()
        {
            reward(!TimeHelper.IsNewDaySince(asked));
            PlayerPrefsUtils.ForceSoon();
        }
    }
}

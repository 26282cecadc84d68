namespace WordSort;

/// <summary>Adverts that players ask for, and that give them something when they are watched to their end.</summary>
public sealed class AppLovinRewardAd : AppLovinFilm
{
    const string NotLoaded = "ad_not_loaded";

    bool _hasReward;

    public override eAdType AdType => eAdType.Reward;
    protected override bool CanLoad => BillingMgr.Instance.CanLoadRewardAd();

    /// <returns>false when none comes: the player knows why</returns>
    public bool ShowRewardAd(BillingMgr.AdShowData? request)
    {
        if (IsRefused()) return false;
        if (!IsReady)
        {
            TellNotLoaded();
            LoadAnew();
            return false;
        }
        _hasReward = false;
        Show(request);
        return true;
    }

    /// <summary>Who isn't signed in gets none.</summary>
    internal static bool IsRefused()
    {
        if (LoginMgr.Instance.IsOnline()) return false;
        UIManager.GetInstance()?.ShowNoNetworkToast();
        return true;
    }

    internal static void TellNotLoaded() => UIManager.GetInstance()?.ShowToastForKey(NotLoaded);

    public override void OnDisplayFailed()
    {
        TellNotLoaded();
        base.OnDisplayFailed();
    }

    public override void OnRewardReceived() => _hasReward = true;

    public override void OnHidden()
    {
        Load();
        var isWhole = _hasReward;
        Raise(isWhole ? eAdState.CloseWithReward : eAdState.Close);
        if (isWhole) AdvertReports.Watched();
    }
}

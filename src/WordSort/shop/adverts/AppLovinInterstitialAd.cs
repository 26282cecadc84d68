using Engine;

namespace WordSort;

/// <summary>Adverts that come unasked, between two levels.</summary>
public sealed class AppLovinInterstitialAd : AppLovinFilm
{
    public override eAdType AdType => eAdType.Interstitial;

    /// <returns>false when none comes: nobody has asked for it, and nobody is told</returns>
    public bool ShowInterstitial(BillingMgr.AdShowData? request)
    {
        if (!World.Current.Device.Network.Available) return false;
        if (!IsReady)
        {
            LoadAnew();
            return false;
        }
        Show(request);
        return true;
    }

    public void LoadInterstitial() => LoadAnew();

    public override void OnHidden()
    {
        LoadAnew();
        Raise(eAdState.Close);
        AdvertReports.Watched();
    }
}

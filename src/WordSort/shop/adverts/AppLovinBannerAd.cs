using Engine;

namespace WordSort;

/// <summary>The quiet strip at the bottom of the screen.</summary>
public sealed partial class AppLovinBannerAd : AppLovinAd
{
    bool _isLoaded, _showState;

    /// <summary>The game wants it to be seen, as soon as there is one.</summary>
    public bool IsWanted => _showState;

    public override eAdType AdType => eAdType.Banner;
    public override bool IsReady => _isLoaded;

    /// <returns>whether it is seen now</returns>
    public bool ShowBannerAd()
    {
        _showState = true;
        if (!World.Current.Device.Network.Available) return false;
        if (!_isLoaded)
        {
            LoadAnew();
            return false;
        }
        Network.ShowBanner(this);
        return true;
    }

    public void HideBanner()
    {
        _showState = false;
        Network.HideBanner();
    }

    public override void OnLoaded()
    {
        base.OnLoaded();
        _isLoaded = true;
        if (!_showState) return;
        Network.ShowBanner(this);
        EventDefine.BannerLoadedAndShow.Invoke();
    }

    public override void OnLoadFailed()
    {
        _isLoaded = false;
        base.OnLoadFailed();
    }
}

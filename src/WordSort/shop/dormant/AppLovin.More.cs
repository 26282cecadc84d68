namespace WordSort;

public abstract partial class AppLovinFilm
{
    public void OnClicked() => Raise(eAdState.Clicked);
}

public sealed partial class AppLovinBannerAd
{
    public void LoadBanner() => LoadAnew();
    public string GetID() => AdUnitId;
}

public sealed partial class AppLovinUtils
{
    /// <summary>In pixels of the screen; 0 while there is no network.</summary>
    public float GetBannerHeightPx() => _isInitialized ? TestAdverts.BannerHeight : 0;
}

namespace WordSort;

/// <summary>Adverts, what they give, and the pack that ends them.</summary>
sealed class AdvertsFeature : Feature
{
    public override IBaseModule CreateModule() => new AdsModule();
    public override void LoadData(bool force) => BillingMgr.Instance.Initialize(force);
    public override IEnumerable<HomeButton> CreateHomeButtons() => [new AdsTowerButton(), new RemoveAdsButton()];
}

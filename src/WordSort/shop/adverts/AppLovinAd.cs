using Engine;

namespace WordSort;

/// <summary>One kind of advert: keeps one loaded, shows it when it is asked for, and tells the game what becomes of it.</summary>
public abstract class AppLovinAd : Component
{
    /// <summary>Loads that fail in a row are repeated so often, each after a longer wait.</summary>
    const int MostRetries = 3;

    int _retryAttempt;

    public string AdUnitId { get; private set; } = "";
    public abstract eAdType AdType { get; }

    protected static TestAdverts Network => TestAdverts.Instance;

    public virtual bool IsReady => Network.IsReady(this);

    string RetryTimer => "load advert " + AdUnitId;

    public void Initialize(string adUnitId)
    {
        if (AdUnitId != "") return;
        AdUnitId = adUnitId;
        Load();
    }

    protected virtual bool CanLoad => BillingMgr.Instance.CanLoadAd();

    protected void Load()
    {
        if (_retryAttempt <= MostRetries && CanLoad) Network.Load(this);
    }

    /// <summary>Somebody wants one: also a network that has failed again and again is asked.</summary>
    protected void LoadAnew()
    {
        _retryAttempt = 0;
        Load();
    }

    // --- What the network tells

    public virtual void OnLoaded() => _retryAttempt = 0;

    public virtual void OnLoadFailed()
    {
        _retryAttempt++;
        TimerUtil.Instance.RemoveEvent(RetryTimer);
        TimerUtil.Instance.AddOnce(RetryTimer, Math.Pow(2, Math.Min(MostRetries, _retryAttempt)), Load);
    }

    public virtual void OnRevenuePaid(AdRevenueInfo paid) => AdvertReports.Paid(paid);
}

/// <summary>An advert over the whole screen, which the player closes.</summary>
public abstract partial class AppLovinFilm : AppLovinAd
{
    protected BillingMgr.AdShowData? _curData;

    protected void Show(BillingMgr.AdShowData? request)
    {
        _curData = request;
        Network.Show(this);
    }

    public void OnDisplayed() => Raise(eAdState.DisplaySuccess);

    public virtual void OnDisplayFailed()
    {
        LoadAnew();
        Raise(eAdState.DisplayFail);
    }

    public virtual void OnRewardReceived() { }
    public abstract void OnHidden();

    public override void OnRevenuePaid(AdRevenueInfo paid)
    {
        base.OnRevenuePaid(paid);
        CustomLevelEventTracking.TrackAdRevenue(_curData, paid);
    }

    protected void Raise(eAdState state) => EventDefine.AdPlayCallBack.Invoke(state, _curData!);
}

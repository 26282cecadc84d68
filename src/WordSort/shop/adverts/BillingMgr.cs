namespace WordSort;

/// <summary>Passes requests for adverts on, and runs what each one promised: once, and only when the advert has earned it.</summary>
public sealed partial class BillingMgr : Singleton<BillingMgr>
{
    /// <summary>One request for an advert.</summary>
    public sealed class AdShowData
    {
        public string Guid = "";
        public AdModule AdModule;
        public eAdType AdType;

        /// <summary>Of the same place, today, before this one.</summary>
        public int Count;

        /// <summary>Run in this order: for a reward when it is earned, after a level however the advert went.</summary>
        public Action? BeforeRewardCallback, AfterRewardCallback;

        /// <summary>Run when an advert for a reward doesn't come or ends without it.</summary>
        public Action<eAdState>? FaildedCallBack;
    }

    /// <summary>Adverts whose end is awaited.</summary>
    public List<AdShowData> SdkResDataList { get; } = [];

    protected override void OnInitialize()
    {
        BillingCache.Reload();
        EventDefine.AdPlayCallBack.RemoveListener(OnAdPlayCallBack);
        EventDefine.AdPlayCallBack.AddListener(OnAdPlayCallBack);
    }

    public void PlayAd(AdShowData? request)
    {
        if (request == null) return;
        request.Guid = $"{(int)request.AdModule}_{TimeHelper.GetServerTimeMs()}";
        request.Count = GetPlayCount(request.AdModule);
        if (request.AdType != eAdType.Banner) SdkResDataList.Add(request);
        if (Show(request)) return;
        if (request.AdType == eAdType.Interstitial) CompleteAd(request);
        else FailAd(request, eAdState.DisplayFail);
    }

    /// <summary>A network that fails costs nobody the way on.</summary>
    static bool Show(AdShowData request)
    {
        try { return AppLovinUtils.Instance.ShowAd(request.AdType, request); }
        catch (Exception failure)
        {
            Debuger.LogError("SendSdkMsg error: " + failure);
            return false;
        }
    }

    public void OnAdPlayCallBack(eAdState state, AdShowData? request)
    {
        if (request == null) return;
        var isWhole = state == eAdState.CloseWithReward;
        var isOver = state is eAdState.Close or eAdState.DisplayFail;
        if (request.AdType == eAdType.Interstitial && state == eAdState.Close)
        {
            SetInInterstitialAd(false);
            isWhole = true;
        }
        if (isWhole || isOver && request.AdType == eAdType.Interstitial) CompleteAd(request);
        else if (isOver) FailAd(request, state);
        AdvertReports.Outcome(request, isWhole ? eAdState.CloseWithReward : state);
    }

    public void CompleteAd(AdShowData request)
    {
        // Its callbacks may ask for the next advert, and the network may tell its end twice.
        if (!SdkResDataList.Remove(request)) return;
        UIManager.GetInstance()?.CloseToast();
        Run(request.BeforeRewardCallback);
        Run(request.AfterRewardCallback);
    }

    void FailAd(AdShowData request, eAdState state)
    {
        if (SdkResDataList.Remove(request)) Run(() => request.FaildedCallBack?.Invoke(state));
    }

    /// <summary>One that fails costs nobody else his reward.</summary>
    static void Run(Action? callback)
    {
        try { callback?.Invoke(); }
        catch (Exception failure) { Debuger.LogError("HandleSdkMsg error: " + failure); }
    }

    // --- The banner

    public bool ShowBanner() => AppLovinUtils.Instance.ShowAd(eAdType.Banner, null);
    public void HideBanner() => AppLovinUtils.Instance.HidebannerAd();
}

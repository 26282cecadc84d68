namespace WordSort;

public enum eAdType { Reward, Interstitial, Banner }

public enum eAdState { None, DisplaySuccess, DisplayFail, Clicked, Close, CloseWithReward }

/// <summary>Rewards for adverts.</summary>
public sealed class BillingMgr : Singleton<BillingMgr>
{
    /// <summary>One showing of an advert.</summary>
    public sealed class AdShowData
    {
        public AdModule AdModule;
        public eAdType AdType;

        /// <summary>Run when the player has earned the reward. An advert that doesn't come, or is closed early, calls nobody.</summary>
        public Action? AfterRewardCallback;
    }

    public void PlayAd(AdShowData request)
    {
        Unavailable.Note($"advert {request.AdType}");
        UIManager.GetInstance()?.ShowToastForKey("ad_not_loaded");
    }

    public void HideBanner() { }
}

namespace WordSort;

public enum eAdState { None, DisplaySuccess, DisplayFail, Clicked, Close, CloseWithReward }

/// <summary>Rewards for adverts.</summary>
public sealed class BillingMgr : Singleton<BillingMgr>
{
    /// <summary>One showing of an advert.</summary>
    public sealed class AdShowData;
}

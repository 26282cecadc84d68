namespace WordSort;

/// <summary>Tells the services that count them of adverts.</summary>
static class AdvertReports
{
    /// <summary>How a request ended, or that its advert is seen now.</summary>
    public static void Outcome(BillingMgr.AdShowData request, eAdState state) => CustomLevelEventTracking.TrackAdState(0, request.AdModule, state);

    /// <summary>One was seen to its end.</summary>
    public static void Watched() => TrackSDK.CountAdReward();

    public static void Paid(AdRevenueInfo paid)
    {
        FirebaseUtils.Instance.LogAdRevenue(paid.AdUnitIdentifier, paid);
        AdjustUtils.Instance.TrackAdRevenue(paid.AdUnitIdentifier, paid);
    }
}

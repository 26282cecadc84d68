namespace WordSort;

/// <summary>Tells the services that count them of adverts.</summary>
static class AdvertReports
{
    /// <summary>How a request ended, or that its advert is seen now.</summary>
    public static void Outcome(BillingMgr.AdShowData request, eAdState state) => Unavailable.Note($"tracking of an advert, {request.AdModule} {state}");

    /// <summary>One was seen to its end.</summary>
    public static void Watched() => Unavailable.Note("attribution event of an advert");

    /// <param name="request">null for the banner</param>
    public static void Paid(AdImpression impression, BillingMgr.AdShowData? request) => Unavailable.Note($"tracking of {impression.Revenue} dollars for {impression.AdFormat}");
}

namespace WordSort;

/// <summary>Collects what happens in levels and sends it from time to time.</summary>
public sealed class CustomLevelEventTracking : Singleton<CustomLevelEventTracking>
{
    public const string Season_StoreMall = "StoreMall";

    /// <param name="action">0 = shown, 3 = left</param>
    public static void TrackRecommendedGift(string popup, int action, string info) => Unavailable.Note($"tracking event recommended_gift of {popup}");

    public void StartUploadTimer() => Unavailable.Note("the upload of level events");
}

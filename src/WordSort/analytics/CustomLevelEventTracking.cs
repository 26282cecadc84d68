namespace WordSort;

/// <summary>Collects what happens in levels and sends it from time to time.</summary>
public sealed class CustomLevelEventTracking : Singleton<CustomLevelEventTracking>
{
    public void StartUploadTimer() => Unavailable.Note("the upload of level events");
}

namespace WordSort;

/// <summary>Where uploads would begin to listen for something to send. None does.</summary>
public sealed class UploadManager : Singleton<UploadManager>
{
    public bool addListener { get; private set; }

    protected override void OnInitialize() => addListener = true;
}

namespace WordSort;

/// <summary>What players think of the game. A rating that could not leave this computer follows with the next sign-in.</summary>
public sealed partial class AppRatingMgr : Singleton<AppRatingMgr>
{
    readonly AppRatingUploader _uploader = new();

    /// <summary>For after a sign-in.</summary>
    public async Task FlushOfflineRecords()
    {
        if (_uploader.HasFiles) await _uploader.SyncData(isReqData: true);
    }
}

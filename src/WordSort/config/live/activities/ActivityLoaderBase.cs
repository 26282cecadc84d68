namespace WordSort;

/// <summary>
/// The table of an activity: its seasons and rewards. It comes from the lobby and belongs to it: whatever version is published last
/// replaces the device's copy, and a device that never had one knows of no season.
/// </summary>
public abstract class ActivityLoaderBase<T>(ActivityCfgType type, string tableName) : LoaderBase<T>((int)type, tableName) where T : class
{
    /// <summary>Null until the table has arrived.</summary>
    public T? config => GetConfig();

    public override string GetTag() => GetType().Name + "--->";

    internal override TableSet Tables => ActivityConfigHub.Tables;

    protected override string GetCacheDir() => PathDefine.CDNConfigs + "Activity/";
    protected override string GetDownloadUrl() => $"{GameDefine.GetFileCdnUrl()}Config/Activity/{GetTableName()}/";
    protected override eConfigResType GetResType() => CurVersion == 0 ? eConfigResType.OnlyCdn : eConfigResType.LocalAndCdn;
    protected override bool IsKept(long version) => version != 0;
    protected override bool Write(string folder, string name, string text) => Utils.WriteEncryptedFile(folder, name, text);

    public override void CheckConfig(long newVersion, long localVersion)
    {
        if (newVersion != localVersion || config == null) DownLoadCfg(newVersion);
    }
}

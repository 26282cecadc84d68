using System.Text.Json;

namespace WordSort;

/// <summary>A pack whose table is a file of its own, fetched when the lobby names a new one.</summary>
public abstract class PeriodGiftBase<TConfig> : GameGiftDataBase where TConfig : class
{
    /// <summary>Of the files, also at the server.</summary>
    protected abstract string FolderName { get; }

    protected abstract void OnDownloaded(string file, TConfig config);

    string Folder => $"{PathDefine.NoDelete}GameGiftConfigs/{PathDefine.PartOfFileName(LoginMgr.Instance.deviceId)}/{FolderName}/";

    protected void Download(string file, string version) => ConfigDownloadMgr.Instance.AddTask(new(
        FolderName, $"{GameDefine.GetFileCdnUrl()}Gift/{FolderName}/{file}?v={Uri.EscapeDataString(version)}", file, OnText,
        (status, text) => Debuger.LogError($"{FolderName} {file}: {status} {text}"), maxRetryTime: 0));

    void OnText(string text, string file)
    {
        Utils.WriteEncryptedFile(Folder, PathDefine.FileName(file), text);
        if (GetConfig(file) is { } config) OnDownloaded(file, config);
    }

    /// <summary>Null until it was downloaded.</summary>
    public TConfig? GetConfig(string file)
    {
        try { return Utils.ReadEncryptedFile(Folder + PathDefine.FileName(file)) is { Length: > 0 } text ? JsonConvertUtils.FromJson<TConfig>(text) : null; }
        catch (JsonException failure)
        {
            Debuger.LogError("GetConfig Error:" + failure.Message);
            return null;
        }
    }
}

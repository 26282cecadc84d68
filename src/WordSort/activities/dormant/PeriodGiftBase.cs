using System.Text.Json;

namespace WordSort;

public sealed partial class SetbackGiftUserData
{
    /// <summary>One more each day.</summary>
    public long version;

    public long serverVersion;

    partial void OnNewDay() => version++;
}

/// <summary>The shop's items behind the packs; 0 = it isn't sold.</summary>
public static class GiftPackIds
{
    public static long GiftPackId(this NewUserGiftData gift) => gift.GetMallItem()?.id ?? 0;
    public static long PackId(this SetbackGiftData gift) => gift.GetMallItem()?.id ?? 0;
    public static bool IsPackItem(this NewUserGiftData gift, long itemId) => itemId > 0 && itemId == gift.GiftPackId();
}

/// <summary>A pack whose table is a file of its own, fetched when the lobby names a new one.</summary>
public abstract class PeriodGiftBase<TConfig> : GameGiftDataBase where TConfig : class
{
    protected const int NotFoundCode = 404;

    /// <summary>Of the files, also at the server.</summary>
    protected abstract string FolderName { get; }

    protected abstract void OnDownloaded(string file, TConfig config);

    string Folder => $"{PathDefine.NoDelete}GameGiftConfigs/{PathDefine.PartOfFileName(LoginMgr.Instance.deviceId)}/{FolderName}/";

    protected void Download(string file, string version) => ConfigDownloadMgr.Instance.AddTask(new(
        FolderName, $"{GameDefine.GetFileCdnUrl()}Gift/{FolderName}/{file}?v={Uri.EscapeDataString(version)}", file, OnText,
        (status, text) => Debuger.LogError($"{FolderName} {file}: {status} {text}"), maxRetryTime: 0));

    void OnText(string text, string file)
    {
        Utils.WriteEncryptedFile(Folder, PathDefine.FileName(file), CryptoUtil.Decrypt(text));
        if (GetConfig(file) is { } config) OnDownloaded(file, config);
    }

    protected static string KeyOf(int number, long time) => $"{number}_{time}";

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

using System.Collections.Frozen;

namespace WordSort;

/// <summary>
/// Keeps requests that the lobby must not miss, one record a file, until it has taken them. The files belong to the identity that
/// wrote them: nobody else sends or deletes them.
/// </summary>
public abstract class BaseOfflineUploader<T> where T : BaseOfflineData, new()
{
    OfflineFileIndex? _offlineFileIndex;
    bool _inUploading;

    /// <summary>Names the folder and the files.</summary>
    protected abstract string Key { get; }

    /// <summary>The lobby's codes for what it will never take, or has already.</summary>
    protected virtual IReadOnlySet<int> IgnoredErrorCodes => FrozenSet<int>.Empty;

    /// <summary>Starts the sends of one record, each of its requests by itself and under its name. The record goes when all of them have ended well.</summary>
    protected abstract IEnumerable<(string Name, Task Send)> UploadData(T record);

    /// <summary>After a batch that was to bring new data, when no file is left.</summary>
    protected virtual void OnAllUploaded() { }

    public string FolderPath => $"{PathDefine.Events}{Key}/";
    public string FilePrefix => $"vornik.{Key}.{PathDefine.PartOfFileName(LoginMgr.Instance.deviceId)}";
    public string CurrentFilePath => $"{FolderPath}{FilePrefix}.{FileIndex.Value}";
    public OfflineFileIndex FileIndex => _offlineFileIndex ??= new OfflineFileIndex(GetType().Name + "_OfflineFileIndex");
    public bool HasFiles => Files().Count > 0;

    /// <returns>whether the record is kept now</returns>
    public bool WriteOfflineData(T record)
    {
        // The number may be older than the files: the game was killed between the two, or lost its preferences.
        while (File.Exists(CurrentFilePath)) FileIndex.Value++;
        if (!BaseOfflineData.WriteFile(CurrentFilePath, record)) return false;
        FileIndex.Value++;
        return true;
    }

    /// <summary>A new record where there is none, or only a damaged one.</summary>
    public T ReadOfflineData(string path) => BaseOfflineData.ReadFile<T>(path);

    /// <summary>Sends what waits, when the lobby can be reached.</summary>
    /// <param name="isReqData">asks for new data when all is delivered</param>
    /// <returns>whether it was tried</returns>
    public async Task<bool> SyncData(bool isReqData)
    {
        var login = LoginMgr.Instance;
        if (login.IsOffline() || login.isLogining) return false;
        try
        {
            await UploadFile(isReqData);
            return true;
        }
        catch (Exception failure)
        {
            Debuger.LogError($"{GetType().Name} SyncData, Exception: {failure}");
            return false;
        }
    }

    /// <summary>Sends all records, the oldest first, and ends with the last answer. Meanwhile no other batch starts.</summary>
    public async Task UploadFile(bool isReqData)
    {
        var files = Files();
        if (_inUploading || files.Count == 0) return;
        _inUploading = true;
        try
        {
            var delivered = await Task.WhenAll(files.Select(Upload));
            if (isReqData && delivered.Contains(true) && !HasFiles) OnAllUploaded();
        }
        finally { _inUploading = false; }
    }

    async Task<bool> Upload(string path)
    {
        try
        {
            var record = ReadOfflineData(path);
            var readable = record.timestamp != 0;
            if (readable && !await Deliver(record))
            {
                Debuger.LogError($"{GetType().Name} UploadFile, 上报离线文件失败，停止本次上报: {path}");
                return false;
            }
            File.Delete(path);
            return readable;
        }
        catch (Exception failure)
        {
            Debuger.LogError($"{GetType().Name} UploadFile, Exception: {failure}");
            return false;
        }
    }

    async Task<bool> Deliver(T record)
    {
        var delivered = true;
        foreach (var (name, send) in UploadData(record).ToList())
        {
            try { await send; }
            catch (Exception failure) when (ExplainException(failure)) { }
            catch (Exception failure)
            {
                Debug.LogError($"UploadData {name} Error:{failure}");
                delivered = false;
            }
        }
        return delivered;
    }

    /// <summary>Whether the lobby's refusal counts as delivered.</summary>
    public bool ExplainException(Exception error) => error is LobbyFailure { Error: { } told } && IgnoredErrorCodes.Contains(told.Code);

    List<string> Files()
    {
        if (!Directory.Exists(FolderPath)) return [];
        var start = FilePrefix + ".";
        return [.. Directory.EnumerateFiles(FolderPath, start + "*").Where(path => Number(path) >= 0).OrderBy(Number)];

        // A file that is being written has no number at its end.
        long Number(string path) => long.TryParse(Path.GetFileName(path).AsSpan(start.Length), out var number) ? number : -1;
    }
}

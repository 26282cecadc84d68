using System.Collections;

namespace WordSort;

/// <summary>The tables that the lobby publishes in one list, and the versions of the copies that the device holds.</summary>
/// <param name="tag">begins every line that is logged about them</param>
/// <param name="versionFile">keeps the versions, beside the tables</param>
/// <param name="enciphered">the file of the versions is</param>
sealed class TableSet(string tag, string versionFile, bool enciphered)
{
    /// <summary>As the lobby's message has it; the first message of a process takes too long for the start.</summary>
    readonly record struct Known(int fileType, long publishVersion);

    readonly OrderedDictionary<int, ILoader> loaders = [];
    readonly Dictionary<int, long> versions = [];
    int read;

    /// <summary>How many tables have been read, from 0 to 1.</summary>
    public float LoadedPart => (float)read / loaders.Count;

    /// <returns>false when there is one of that number already</returns>
    public bool Register(ILoader loader) => loaders.TryAdd(loader.GetFileType(), loader);

    /// <summary>With its table read.</summary>
    public ILoader? Get(int fileType)
    {
        var loader = loaders.GetValueOrDefault(fileType);
        loader?.EnsureLoaded();
        return loader;
    }

    /// <summary>Reads one table a frame, so that none has to read them all.</summary>
    public IEnumerator Load()
    {
        ReadVersions();
        foreach (var (type, loader) in loaders) loader.Initialize(versions.GetValueOrDefault(type));
        foreach (var loader in loaders.Values)
        {
            CoroutineMgr.Instance.Invoke(Load(loader));
            yield return null;
        }
    }

    IEnumerator Load(ILoader loader)
    {
        try { yield return loader.Load(); }
        finally { read++; }
    }

    /// <summary>Fetches what is published in another version than the device holds.</summary>
    public void Check(int fileType, long published)
    {
        if (loaders.TryGetValue(fileType, out var loader)) loader.CheckConfig(published, versions.GetValueOrDefault(fileType));
    }

    void ReadVersions()
    {
        try
        {
            if (Utils.ReadEncryptedFile(PathDefine.CDNConfigs + versionFile) is not { } text) return;
            foreach (var known in JsonConvertUtils.FromJson<Known[]>(text) ?? []) versions[known.fileType] = known.publishVersion;
        }
        catch (Exception failure) { LogError("加载配置版本号文件失败 Error:" + failure.Message); }
    }

    /// <returns>whether the next start will know it</returns>
    public bool SaveVersion(int fileType, long version)
    {
        versions[fileType] = version;
        var text = JsonConvertUtils.ToJson(versions.Select(known => new Known(known.Key, known.Value)));
        return enciphered
            ? Utils.WriteEncryptedFile(PathDefine.CDNConfigs, versionFile, text)
            : Utils.WriteTextFile(PathDefine.CDNConfigs, versionFile, text);
    }

    public void LogError(string text) => Debuger.LogError(tag + text);
}

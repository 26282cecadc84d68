using System.Collections;
using wordmsg.game;

namespace WordSort.Config;

/// <summary>The tables that the lobby publishes in one list, and the versions of the copies that the device holds.</summary>
/// <param name="tag">begins every line that is logged about them</param>
/// <param name="versionFile">keeps the versions, beside the tables</param>
sealed class TableSet(string tag, string versionFile)
{
    readonly OrderedDictionary<int, ILoader> loaders = [];
    readonly Dictionary<int, long> versions = [];
    int ended;

    /// <summary>How many tables have been read, from 0 to 1.</summary>
    public float LoadedPart => loaders.Count == 0 ? 1 : (float)ended / loaders.Count;

    public IEnumerable<ILoader> Loaders => loaders.Values;

    /// <returns>false when there is one of that number already</returns>
    public bool Register(ILoader loader) => loaders.TryAdd(loader.GetFileType(), loader);

    /// <summary>With its table read.</summary>
    public ILoader? Get(int fileType)
    {
        var loader = loaders.GetValueOrDefault(fileType);
        loader?.EnsureLoaded();
        return loader;
    }

    /// <summary>Reads one table after the other, so that no frame has to read them all.</summary>
    /// <param name="pause">what to wait for in between</param>
    public IEnumerator Load(Func<object?> pause)
    {
        ReadVersions();
        foreach (var (type, loader) in loaders) loader.Initialize(versions.GetValueOrDefault(type));
        foreach (var loader in loaders.Values)
        {
            Load(loader);
            yield return pause();
        }
    }

    async void Load(ILoader loader)
    {
        try { await loader.Load(); }
        catch (Exception failure) { LogError("Load Error:" + failure); }
        ended++;
    }

    /// <summary>Fetches every table of which the lobby has published another version than the device holds.</summary>
    public void Check(int fileType, long published)
    {
        if (loaders.TryGetValue(fileType, out var loader)) loader.CheckConfig(published, versions.GetValueOrDefault(fileType));
    }

    void ReadVersions()
    {
        versions.Clear();
        try
        {
            if (Utils.ReadEncryptedFile(PathDefine.CDNConfigs + versionFile) is not { } text) return;
            foreach (var known in JsonConvertUtils.FromJson<FileConfigInfo[]>(text) ?? []) versions[known.fileType] = known.publishVersion;
        }
        catch (Exception failure) { LogError("加载配置版本号文件失败 Error:" + failure.Message); }
    }

    /// <returns>whether a restart will know it</returns>
    public bool SaveVersion(int fileType, long version)
    {
        versions[fileType] = version;
        var all = versions.Select(known => new FileConfigInfo { fileType = known.Key, publishVersion = known.Value }).ToArray();
        return Utils.WriteEncryptedFile(PathDefine.CDNConfigs, versionFile, JsonConvertUtils.ToJson(all));
    }

    public void LogError(string text) => Debuger.LogError(tag + text);
}

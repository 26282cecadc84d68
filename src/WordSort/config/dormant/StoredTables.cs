namespace WordSort;

// Newer copies of built-in tables, which the next start reads.
public abstract partial class BaseConfigLoader<T1, T2>
{
    public void SaveUpdate(T2 table)
    {
        if (Utils.WriteEncryptedFile(PathDefine.Configs, GetConfigName(), JsonConvertUtils.ToJson(table))) ConfigLoadMgr.Instance.SetVersion(GetConfigName());
    }

    public string GetName() => GetConfigName();
    public bool IsUpdateEmpty() => updateCfgs.Count == 0;

    /// <summary>Tells in the log when the built-in table can't be written as a copy.</summary>
    public void CheckSerialize()
    {
        try { JsonConvertUtils.ToJson(nativeCfgs); }
        catch (Exception failure) { Debuger.LogError($"nativeCfgs Serialize Error:{GetConfigName()}\n{failure}"); }
    }
}

public sealed partial class ConfigLoadMgr
{
    /// <summary>Files that no start deletes, however new the game is.</summary>
    public IEnumerable<string> excludeConfigs => VersionInfo.Where(known => known.Value == int.MaxValue).Select(known => known.Key);

    public void Exclude(string fileName) => SetVersion(fileName, int.MaxValue);

    /// <summary>Called for a copy that was stored just now.</summary>
    public void SetVersion(string fileName) => SetVersion(fileName, GameDefine.IntVersion);

    void SetVersion(string fileName, int version)
    {
        if (VersionInfo.Count == 0) Step(nameof(InitInsideVersionFile), InitInsideVersionFile);
        if (VersionInfo.GetValueOrDefault(fileName) >= version) return;
        var versions = new Dictionary<string, int>(VersionInfo) { [fileName] = version };
        if (Utils.WriteEncryptedFile(PathDefine.Configs, PathDefine.ConfigVersionInfo, JsonConvertUtils.ToJson(versions))) VersionInfo = versions;
        else Debuger.LogError($"{Tag}SetVersion Failed fileName:{fileName}  version:{version}");
    }
}

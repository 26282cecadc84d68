namespace WordSort;

// Newer copies of built-in tables, which the next start reads.
public abstract partial class BaseConfigLoader<T1, T2>
{
    public void SaveUpdate(T2 table)
    {
        if (Utils.WriteEncryptedFile(PathDefine.Configs, GetConfigName(), JsonConvertUtils.ToJson(table))) ConfigLoadMgr.Instance.SetVersion(GetConfigName());
    }
}

public sealed partial class ConfigLoadMgr
{
    /// <summary>Called for a copy that was stored just now.</summary>
    public void SetVersion(string fileName)
    {
        if (VersionInfo.Count == 0) Step(nameof(InitInsideVersionFile), InitInsideVersionFile);
        if (VersionInfo.GetValueOrDefault(fileName) == GameDefine.IntVersion) return;
        var versions = new Dictionary<string, int>(VersionInfo) { [fileName] = GameDefine.IntVersion };
        if (Utils.WriteEncryptedFile(PathDefine.Configs, PathDefine.ConfigVersionInfo, JsonConvertUtils.ToJson(versions))) VersionInfo = versions;
        else Debuger.LogError($"{Tag}SetVersion Failed fileName:{fileName}  version:{GameDefine.IntVersion}");
    }
}

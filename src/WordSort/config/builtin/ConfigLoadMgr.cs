using System.Collections;

namespace WordSort;

/// <summary>The tables that come with the game, and the versions of their copies on the device.</summary>
public sealed class ConfigLoadMgr : Singleton<ConfigLoadMgr>
{
    const string Tag = "Config--->";

    bool isInit;

    /// <summary>The version of the game that stored a copy, by the copy's file name.</summary>
    public IReadOnlyDictionary<string, int> VersionInfo { get; private set; } = new Dictionary<string, int>();

    public void Init()
    {
        Step(nameof(InitInsideVersionFile), InitInsideVersionFile);
        Step(nameof(CheckLocalAllCfg), CheckLocalAllCfg);
    }

    /// <summary>Called for a copy that was stored just now.</summary>
    public void SetVersion(string fileName)
    {
        if (!isInit) InitInsideVersionFile();
        if (VersionInfo.GetValueOrDefault(fileName) == GameDefine.IntVersion) return;
        var versions = new Dictionary<string, int>(VersionInfo) { [fileName] = GameDefine.IntVersion };
        if (Utils.WriteEncryptedFile(PathDefine.Configs, PathDefine.ConfigVersionInfo, JsonConvertUtils.ToJson(versions))) VersionInfo = versions;
        else Debuger.LogError($"{Tag}SetVersion Failed fileName:{fileName}  version:{GameDefine.IntVersion}");
    }

    /// <summary>Reads one table a frame, so that the splash keeps moving.</summary>
    public IEnumerator LoadInsideConfigs()
    {
        TrackCfgLoader.Instance.Init();
        yield return null;
        GuildLogoCfgLoader.Instance.Init();
        yield return null;
        HeadCfgLoader.Instance.Init();
        yield return null;
        HeadBgCfgLoader.Instance.Init();
        yield return null;
        NameFacadeCfgLoader.Instance.Init();
    }

    void InitInsideVersionFile()
    {
        isInit = true;
        if (Utils.ReadEncryptedFile(PathDefine.Configs + PathDefine.ConfigVersionInfo) is { Length: > 0 } text)
            VersionInfo = JsonConvertUtils.FromJson<Dictionary<string, int>>(text) ?? [];
    }

    /// <summary>The tables of a newer game go before copies that an older one stored.</summary>
    void CheckLocalAllCfg()
    {
        FileUtil.CreateDirectories(PathDefine.Configs);
        foreach (var file in Directory.EnumerateFiles(PathDefine.Configs))
        {
            var name = Path.GetFileName(file);
            if (name != PathDefine.ConfigVersionInfo && VersionInfo.GetValueOrDefault(name) < GameDefine.IntVersion) File.Delete(file);
        }
    }

    static void Step(string name, Action step)
    {
        TimeBreakPoint.Begin(name);
        try { step(); }
        catch (Exception failure) { Debuger.LogError($"{Tag}{name} Failed:{failure}"); }
        TimeBreakPoint.End(name);
    }
}

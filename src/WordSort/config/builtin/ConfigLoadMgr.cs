using System.Collections;

namespace WordSort;

/// <summary>The tables that come with the game, and the versions of their copies on the device.</summary>
public sealed partial class ConfigLoadMgr : Singleton<ConfigLoadMgr>
{
    const string Tag = "Config--->";

    /// <summary>The version of the game that stored a copy, by the copy's file name.</summary>
    public IReadOnlyDictionary<string, int> VersionInfo { get; private set; } = new Dictionary<string, int>();

    public void Init()
    {
        Step(nameof(InitInsideVersionFile), InitInsideVersionFile);
        Step(nameof(CheckLocalAllCfg), CheckLocalAllCfg);
    }

    /// <summary>Reads one table a frame, so that the splash keeps moving.</summary>
    public IEnumerator LoadInsideConfigs()
    {
        TrackCfgLoader.Instance.Init();
        yield return null;
        HeadCfgLoader.Instance.Init();
        yield return null;
        HeadBgCfgLoader.Instance.Init();
        yield return null;
        NameFacadeCfgLoader.Instance.Init();
    }

    void InitInsideVersionFile()
    {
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

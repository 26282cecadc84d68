using Engine;
using wordmsg.game;

namespace WordSort.Config;

/// <summary>The tables of live settings: there from the start on, and renewed after each sign-in.</summary>
public sealed class ConfigMgr : Singleton<ConfigMgr>
{
    /// <summary>Where the built-in copies lie.</summary>
    public const string ResourcesPath = "CDNConfig/";

    const string LastVersionKey = "ConfigLastVersionKey";
    const float SecondsForEach = 0.02f;

    internal TableSet Tables { get; } = new("ConfigMgr--->", "CfgVersionInfo");

    /// <summary>How many tables are read, from 0 to 1.</summary>
    public float LoadedPart => Tables.LoadedPart;

    protected override void OnInitialize()
    {
        RegisterLoader(new NewUserConfigLoader());
        RegisterLoader(new AdsConfigLoader());
        RegisterLoader(new MallLoader());
        RegisterLoader(new AdsTowerConfigLoader());
        RegisterLoader(new WiningStreakConfigLoader());
        RegisterLoader(new DailyChallengeConfigLoader());
        RegisterLoader(new LevelConfigLoader());
        RegisterLoader(new SystemConfigLoader());
        RegisterLoader(new RankingLoader());
        RegisterLoader(new SetbackGiftLoader());
        RegisterLoader(new LevelInfoLoader());
        RegisterLoader(new DailyLevelInfoLoader());
        RegisterLoader(new NewUserGiftLoader());
        ForgetCopiesOfOtherVersion();
        CoroutineMgr.Instance.Invoke(Tables.Load(() => Wait.Seconds(SecondsForEach)));
    }

    public void RegisterLoader<T>(T loader) where T : ILoader
    {
        if (!Tables.Register(loader)) LogError("ConfigLoadModule RegisterLoader Failed: " + loader.GetFileType());
    }

    /// <summary>With its table read. Null when there is none of that number and kind.</summary>
    public T? GetLoader<T>(int fileType) where T : class, ILoader
    {
        if (Tables.Get(fileType) is T loader) return loader;
        LogError("ConfigLoadModule GetLoader Not Found Type: " + fileType);
        return null;
    }

    /// <summary>Copies may lack what a newer game needs.</summary>
    static void ForgetCopiesOfOtherVersion()
    {
        if (PlayerPrefsUtils.GetInt(LastVersionKey) == GameDefine.IntVersion) return;
        if (!FileUtil.Try("ConfigMgr--->", () => FileUtil.DeleteDirectory(PathDefine.CDNConfigs))) return;
        PlayerPrefsUtils.SetInt(LastVersionKey, GameDefine.IntVersion);
        PlayerPrefsUtils.Save();
    }

    /// <summary>Asks the lobby which versions are published and fetches what is another one here.</summary>
    public void CheckServerVersions()
    {
        if (LoginMgr.Instance.IsOffline()) return;
        CheckGameConfigVersion().Forget("");
        CheckGiftConfigVersion().Forget("");
    }

    async Task CheckGameConfigVersion()
    {
        try { CheckVersions((await LobbyApi.GetCfg()).FileConfigInfos); }
        catch (Exception failure) { LogError("CheckGameConfigVersion Error:" + failure); }
    }

    async Task CheckGiftConfigVersion()
    {
        try
        {
            foreach (var pack in (await LobbyApi.GetGiftPackCfg()).GiftPackConfigInfos ?? []) Tables.Check(pack.fileType, pack.publishVersion);
        }
        catch (Exception failure) { LogError("CheckGiftConfigVersion Error:" + failure); }
    }

    internal void CheckVersions(IEnumerable<FileConfigInfo>? published)
    {
        foreach (var table in published ?? []) Tables.Check(table.fileType, table.publishVersion);
    }

    void LogError(string text) => Tables.LogError(text);
}

using Engine;

namespace WordSort;

/// <summary>The tables of live settings: there from the start on, and renewed after each sign-in.</summary>
public sealed class ConfigMgr : Singleton<ConfigMgr>
{
    /// <summary>Where the built-in copies lie.</summary>
    public const string ResourcesPath = "CDNConfig/";

    const string LastVersionKey = PPDefine.ConfigLastVersionKey;

    internal TableSet Tables { get; } = new("ConfigMgr--->", "CfgVersionInfo", enciphered: true);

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
        CoroutineMgr.Instance.Invoke(Tables.Load());
    }

    public void RegisterLoader<T>(T loader) where T : ILoader
    {
        if (!Tables.Register(loader)) LogError("ConfigLoadModule RegisterLoader Failed: " + loader.GetFileType());
    }

    /// <summary>With its table read. Null when there is none of that number and kind.</summary>
    public T? GetLoader<T>(int fileType) where T : class, ILoader
    {
        var known = Tables.Get(fileType);
        if (known is T loader) return loader;
        if (known != null) LogError("ConfigLoadModule GetLoader Type Mismatch: " + fileType);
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

    /// <summary>After a sign-in: asks the lobby which versions are published, and fetches what the device holds in another one.</summary>
    public void CheckServerVersions()
    {
        if (LoginMgr.Instance.IsOffline()) return;
        CheckGameConfigVersion().Forget(nameof(CheckGameConfigVersion));
        CheckGiftConfigVersion().Forget(nameof(CheckGiftConfigVersion));
    }

    async Task CheckGameConfigVersion()
    {
        foreach (var table in (await LobbyApi.GetCfg().ToTask()).FileConfigInfos ?? []) CheckVersion(table.fileType, table.publishVersion);
    }

    async Task CheckGiftConfigVersion()
    {
        foreach (var table in (await LobbyApi.GetGiftPackCfg().ToTask()).GiftPackConfigInfos ?? []) CheckVersion(table.fileType, table.publishVersion);
    }

    public void CheckVersion(int fileType, long published) => Tables.Check(fileType, published);

    void LogError(string text) => Tables.LogError(text);
}

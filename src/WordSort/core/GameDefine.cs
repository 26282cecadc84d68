namespace WordSort;

public enum VersionType { TEST, DEV, PRE, RELEASE }

/// <summary>What was decided when the program was built.</summary>
/// <param name="Environment">the servers that it talks to</param>
/// <param name="Development">for people at work on the game: logs and tools that players don't get</param>
/// <param name="Servers">other addresses than the environment's: servers on this computer</param>
public sealed record BuildSettings(VersionType Environment = VersionType.RELEASE, bool Development = false, IGameDefine? Servers = null)
{
    /// <summary>The game's name among all that support answers.</summary>
    public string SourceCode { get; init; } = "wordsort";

    public AdvertSettings Adverts { get; init; } = new();
}

/// <summary>The build and its server environment.</summary>
public static partial class GameDefine
{
    public const string InsideVersion = "1.0.0.0";

    /// <summary>When the package was built, in milliseconds since 1970.</summary>
    public const long PkgTimestamp = 1774965187914;

    sealed class State
    {
        public BuildSettings Build = new();
        public IGameDefine? Environment;
        public int RecoveryMillSeconds = 30 * 60 * 1000;
    }

    static readonly PerWorld<State> state = new(() => new State());

    /// <summary>Set before the game starts; then it stays.</summary>
    public static BuildSettings Build
    {
        get => state.Value.Build;
        set => state.Value.Build = state.Value.Environment == null ? value : throw new InvalidOperationException("The game has started");
    }

    public static VersionType VersionType => Build.Environment;
    public static bool LogEnabled => Build.Development;
    public static int IntVersion { get; } = GetIntVersion(InsideVersion);

    // --- Constants of the game

    /// <summary>The last level of the campaign.</summary>
    public const int InsideLevelCount = 2000;

    public const int InsideDailyLevelCount = 100;

    /// <summary>Who has passed every level plays those from here on again.</summary>
    public const int RoundLevelStart = 1000;

    /// <summary>The time for one life, until the life table says it.</summary>
    public static int RecoveryMillSeconds { get => state.Value.RecoveryMillSeconds; set => state.Value.RecoveryMillSeconds = value; }

    public const int DefaultLevelScheme = 1;

    /// <summary>Whether the level loaders ask the lobby for newer levels.</summary>
    public static bool EnableLevelConfigUpdate => true;

    // --- Endpoints

    public static string GetApiBaseUrl() => Environment.GetApiBaseUrl();
    public static string GetFileCdnUrl() => Environment.GetFileCdnUrl();

    /// <inheritdoc cref="IGameDefine.GetHeadThumbnailQuery"/>
    public static string GetHeadThumbnailQuery() => Environment.GetHeadThumbnailQuery();

    public static string GetMessageBoxSocketUrl() => Environment.GetMessageBoxSocketUrl();
    public static string GetTrackGatewayUrl() => Environment.GetTrackGatewayUrl();
    public static string GetCustomerServiceUrl() => Environment.GetCustomerServiceUrl();
    public static string GetPrivacyPolicyUrl() => Environment.GetPrivacyPolicyUrl();
    public static string GetServiceTermsUrl() => Environment.GetServiceTermsUrl();

    /// <summary>In the player's language.</summary>
    public static string GetAccountDeletionUrl() => $"{Environment.GetAccountDeletionUrl()}?language={(int)LangMgr.Instance.CurLang}";

    public static string GetRequestSignSalt() => Environment.GetRequestSignSalt();

    static IGameDefine Environment => state.Value.Environment ?? throw new InvalidOperationException("GameDefine.Init has not run");

    // --- Start

    /// <summary>Before anything reads stored data: those of another environment are cleared here.</summary>
    public static void Init()
    {
        if (state.Value.Environment != null) return;
        state.Value.Environment = Build.Servers ?? VersionType switch
        {
            VersionType.TEST => new GameDefineTest(),
            VersionType.DEV => new GameDefineDev(),
            VersionType.PRE => new GameDefinePre(),
            VersionType.RELEASE => new GameDefineRelease(),
            _ => throw new InvalidOperationException("No GameDefine Impl"),
        };
        var stored = PlayerPrefsUtils.GetInt(PPDefine.int_Env, -1);
        if (stored != (int)VersionType)
        {
            if (stored != -1)
            {
                Debug.LogError("检测到包体服务器环境不同，缓存数据做清空处理");
                ClearLocalData();
            }
            PlayerPrefsUtils.SetInt(PPDefine.int_Env, (int)VersionType);
        }
        if (PlayerPrefsUtils.GetInt(PPDefine.int_Ver, -1) < IntVersion) PlayerPrefsUtils.SetInt(PPDefine.int_Ver, IntVersion);
        // Only now: a start that is killed while clearing begins again.
        PlayerPrefsUtils.Save();
    }

    /// <summary>Forgets everything that belongs to a player or to the servers. What was paid for and is on its way belongs to neither.</summary>
    public static void ClearLocalData()
    {
        var purchases = PlayerPrefsUtils.GetString(PPDefine.StorePurchases);
        PlayerPrefsUtils.DeleteAll();
        if (purchases != "") PlayerPrefsUtils.SetString(PPDefine.StorePurchases, purchases);
        string[] folders =
        [
            PathDefine.Events, PathDefine.Configs, PathDefine.Levels, PathDefine.Tracks,
            PathDefine.Cache, PathDefine.CarPhoto, PathDefine.Rank, PathDefine.Cards,
        ];
        foreach (var folder in folders) FileUtil.Try("GameDefine.ClearLocalData failed. exception = ", () => FileUtil.DeleteDirectory(folder));
    }

    /// <summary>"1.0.0.0" is 1000; 0 for a text without four numbers.</summary>
    public static int GetIntVersion(string text)
    {
        if (text.Split('.') is { Length: 4 } parts && int.TryParse(string.Concat(parts), out var number)) return number;
        Debuger.LogError("版本号格式错误 GameDefine GetIntVersion(" + text + ")");
        return 0;
    }

    /// <summary>"yyMMdd", with the time "yyMMdd-HHmm", by the server's clock.</summary>
    public static string GetBuildTimeText(bool withTime = false) => TimeHelper.FormatServerTime(PkgTimestamp, withTime ? "yyMMdd-HHmm" : "yyMMdd");
}

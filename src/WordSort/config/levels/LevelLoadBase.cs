using System.Text.Json;
using Engine;
using wordmsg.game;

namespace WordSort;

/// <summary>
/// The maps of one kind of level: those that came with the game, and newer ones that the lobby has published since. A map and its
/// version change together, for a level that was broken off goes on only with the words that it began with.
/// </summary>
/// <param name="versionFile">keeps the versions of the newer maps</param>
/// <param name="folder">"" or ends in "/"</param>
public abstract class LevelLoadBase(GameCfgType type, string tableName, WordLevelType levelType, string versionFile, string folder)
    : LoaderBase<LevelsVersionCfg>((int)type, tableName)
{
    const int MaxRetryTime = 3, LongestVersion = 64;

    readonly HashSet<string> downloadingLevelSet = [];
    Dictionary<int, string> builtInVersions = [];
    Dictionary<int, string>? localLevelVersionDic;

    string LevelFolder => PathDefine.Levels + folder;

    protected override string GetCacheDir() => PathDefine.CDNConfigs + "Level/";
    protected override string GetDownloadUrl() => GameDefine.GetFileCdnUrl() + "Level/";
    protected override eConfigResType GetResType() => eConfigResType.OnlyLocal;

    protected override void OnParsed() => builtInVersions = Config!.levelVersionInfos.ToDictionary(level => level.levelIndex, level => level.version);

    /// <summary>The table tells of the maps that came with this game, so no other one can take its place.</summary>
    public override void CheckConfig(long newVersion, long localVersion) { }

    // --- Maps

    /// <summary>Null when there is no such level.</summary>
    public virtual WordMapData? GetLevelMap(int level)
    {
        var map = ReadNewer(level) ?? ReadBuiltIn("WordGameLevel", level) ?? ReadBuiltIn($"LevelScheme{GameDefine.DefaultLevelScheme}", level);
        if (map == null) Debuger.LogError($"默认关卡方案：level:{level}的关卡配置{level}.json不存在！！！");
        return map;
    }

    /// <summary>Of the map that <see cref="GetLevelMap"/> gives; empty when it has none.</summary>
    public string GetLocalLevelVersion(int level) =>
        ReadNewer(level) != null ? Versions[level] : builtInVersions.GetValueOrDefault(level, "");

    WordMapData? ReadBuiltIn(string scheme, int level) =>
        ResourcesManager.Instance.LoadConfig($"Level/{scheme}/{folder}{level}") is { } text ? Parse(level, text) : null;

    /// <summary>A copy that is gone or damaged is forgotten: the built-in map counts again, and the next look-out fetches the newer one.</summary>
    WordMapData? ReadNewer(int level)
    {
        if (!Versions.ContainsKey(level)) return null;
        WordMapData? map = null;
        try { map = Utils.ReadEncryptedFile(LevelFolder + FileName(level)) is { } text ? Parse(level, text) : null; }
        catch (Exception failure) { LogError($"{level}: {failure.Message}"); }
        if (map == null) Record(level, null);
        else if (levelType == WordLevelType.Normal) map.scheme = UserAssetHub.LevelAsset.LevelScheme;
        return map;
    }

    /// <summary>Null when nobody could play it.</summary>
    static WordMapData? Parse(int level, string text)
    {
        try
        {
            var map = JsonConvertUtils.FromJson<WordMapData>(text);
            if (map is not { r: > 0, g.Count: > 0 } || !map.g.All(IsWhole)) throw new JsonException("There is no whole level in it");
            map.Level = level;
            return map;
        }
        catch (JsonException failure)
        {
            Debug.LogError($"关卡文件加载出错{failure.Message}，使用包内默认方案{GameDefine.DefaultLevelScheme}");
            return null;
        }
    }

    static bool IsWhole(WordGroup? group) =>
        group is { n: not null, ws.Count: WordGameDefine.SubmitWordsCount } && !group.ws.Any(string.IsNullOrEmpty);

    // --- Versions of newer maps

    Dictionary<int, string> Versions => localLevelVersionDic ??= ReadVersions();

    /// <summary>Without them nothing tells whether a kept map is newer than the built-in one. An update of the game removes them.</summary>
    Dictionary<int, string> ReadVersions()
    {
        try
        {
            if (Utils.ReadEncryptedFile(GetCacheDir() + versionFile) is { } text)
            {
                var known = JsonConvertUtils.FromJson<Dictionary<int, string>>(text);
                return known?.Values.All(IsVersion) == true ? known : throw new JsonException("There are no versions in it");
            }
        }
        catch (Exception failure) { LogError("初始化初始关卡版本失败 Error:" + failure.Message); }
        FileUtil.Try(GetTag(), () =>
        {
            if (!Directory.Exists(LevelFolder)) return;
            foreach (var map in Directory.GetFiles(LevelFolder)) File.Delete(map);
        });
        return [];
    }

    /// <param name="version">null: no newer map is kept</param>
    /// <returns>whether the next start will know it; otherwise all stays as it was</returns>
    bool Record(int level, string? version)
    {
        var versions = new Dictionary<int, string>(Versions);
        if (version == null) versions.Remove(level);
        else versions[level] = version;
        if (!Utils.WriteEncryptedFile(GetCacheDir(), versionFile, JsonConvertUtils.ToJson(versions))) return false;
        localLevelVersionDic = versions;
        return true;
    }

    // --- Newer maps

    /// <summary>Has the map at hand that comes next, and fetches ahead what is published for those after it.</summary>
    public void PrepareLevel()
    {
        PreLoadLevel();
        if (!GameDefine.EnableLevelConfigUpdate || LoginMgr.Instance.IsOffline()) return;
        if (GetUpcoming() is var (start, end)) GameLevelQuery(start, end).Forget(nameof(GameLevelQuery));
    }

    public void PreLoadLevel()
    {
        try { GetLevelMap(GetNext()); }
        catch (Exception failure) { Debuger.LogError("PreLoadLevel Exception: " + failure); }
    }

    protected abstract int GetNext();

    /// <summary>The first and the last that may be played soon; null when there is none.</summary>
    public abstract (int Start, int End)? GetUpcoming();

    async Task GameLevelQuery(int start, int end)
    {
        var kind = levelType == WordLevelType.Daily ? LevelResourceType.DailyLevelResourceType : LevelResourceType.RoutineLevelResourceType;
        try { TakePublished(await LobbyApi.QueryLevelResource(new() { levelResourceType = kind, startLevel = start, endLevel = end }).ToTask()); }
        catch (Exception failure) { Debug.LogError("GameLevelQuery Fail:" + failure); }
    }

    /// <summary>Fetches the maps that the device holds in another version.</summary>
    public virtual void TakePublished(LevelResourceResp published)
    {
        foreach (var map in published.data ?? [])
        {
            if (map.level <= 0 || map.md5Code == GetLocalLevelVersion(map.level)) continue;
            if (IsVersion(map.md5Code)) Fetch(map.level, map.md5Code);
            else LogError($"{map.level}: the lobby names no version");
        }
    }

    /// <summary>It becomes a part of an address.</summary>
    static bool IsVersion(string? text) => text is { Length: > 0 and <= LongestVersion } && text.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');

    void Fetch(int level, string version)
    {
        var url = $"{GameDefine.GetFileCdnUrl()}level/{version}.json";
        if (!downloadingLevelSet.Add(version))
        {
            Debug.LogError("关卡已在下载中.url path:" + LobbyRoute.PathOf(url));
            return;
        }
        ConfigDownloadMgr.Instance.AddTask(new ConfigDownLoadTask($"{GetTag()}--->{level}--->", url, version,
            (text, _) => Store(level, version, text), OnDownloadFail, MaxRetryTime, (_, _) => downloadingLevelSet.Remove(version)));
    }

    void Store(int level, string version, string text)
    {
        // Nobody's words change under his hands; the map comes again with a later look-out.
        if (IsPlayed(level) || Parse(level, text) == null) return;
        var old = Versions.GetValueOrDefault(level);
        // No version ever stands for another file's words, wherever the game is killed.
        if (old != null && !Record(level, null)) return;
        Record(level, Utils.WriteEncryptedFile(LevelFolder, FileName(level), text) ? version : old);
        OnStored(level);
    }

    /// <summary>The level may have another map than before.</summary>
    protected virtual void OnStored(int level) { }

    bool IsPlayed(int level) => ModuleCenter.GetWordGameModule() is { } game
        && game.IsPlaying() && game.GetCurrentLevelType() == levelType && game.GetCurrentLevel() == level;

    static string FileName(int level) => level + ".json";
}

/*
 * Reads level maps and their version strings from bundled resources, one folder and one version
 * table for each of the two loaders. Maps are parsed anew at each call, the version table only
 * once.
 */
namespace WordSort.Config;

/// <summary>The campaign's levels.</summary>
public sealed class LevelInfoLoader() : LevelLoader("LevelsVersionCfg", "Level/WordGameLevel/");

/// <summary>The levels of each day.</summary>
public sealed class DailyLevelInfoLoader() : LevelLoader("DailyLevelsVersionCfg", "Level/WordGameLevel/Daily/");

public abstract class LevelLoader(string table, string folder)
{
    sealed record LevelsVersionCfg(List<LevelVersionInfo> levelVersionInfos);
    sealed record LevelVersionInfo(int levelIndex, string version);

    Dictionary<int, string>? versions;

    /// <summary>
    /// Level 12 of the campaign is read from "Level/WordGameLevel/12". Null when no text is found.
    /// </summary>
    public WordMapData? GetLevelMap(int level) =>
        ResourcesManager.Instance.LoadConfig(folder + level) is { } text ? JsonConvertUtils.FromJson<WordMapData>(text) : null;

    /// <summary>
    /// The first call builds the dictionary, and a level listed twice makes it throw. An unlisted
    /// level gives "".
    /// </summary>
    public string GetLocalLevelVersion(int level) => (versions ??= JsonConvertUtils
        .FromJson<LevelsVersionCfg>(ResourcesManager.Instance.LoadConfig(ConfigMgr.ResourcesPath + table)!)!.levelVersionInfos
        .ToDictionary(level => level.levelIndex, level => level.version)).GetValueOrDefault(level, "");

    public void PrepareLevel() { }
}

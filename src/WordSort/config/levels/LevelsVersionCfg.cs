namespace WordSort;

/// <summary>The versions of the maps that come with the game.</summary>
public sealed class LevelsVersionCfg
{
    public List<LevelVersionInfo> levelVersionInfos { get; set; } = [];
}

/// <param name="levelIndex">the level's number; of a daily level its date as yyyyMMdd</param>
public sealed record LevelVersionInfo(int levelIndex, string version);

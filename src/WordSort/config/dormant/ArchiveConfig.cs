/*
 * Holds archive entries in memory. ArchiveConfigService copies them from the cache reader's value
 * when LoadConfigs is called, so GetConfig gives an empty list before that.
 */
namespace WordSort;

/// <summary>An entry in the archive of what a player has achieved.</summary>
public sealed class ArchiveConfig
{
    const int PerLevel = 100;

    public int id, type;
    public List<int> reward = [];
    public string name = "", icon = "";

    /// <summary>
    /// Grows in equal steps: level 3 gives 300, level 0 gives 0.
    /// </summary>
    public int GetLevelValue(int level) => level * PerLevel;
}

public sealed class ArchiveConfigInfo
{
    public List<ArchiveConfig> configs = [];
}

public sealed class ArchiveConfigCacheReader : CacheWithKey<ArchiveConfigInfo>
{
    protected override string RawKey => PPDefine.ArchiveConfigInfo;
}

public abstract class ArchiveBaseService : IDisposable
{
    public virtual void Dispose() { }
}

/// <summary>The archive's entries, from the device.</summary>
public sealed class ArchiveConfigService(ArchiveConfigCacheReader cacheReader) : ArchiveBaseService
{
    readonly List<ArchiveConfig> configs = [];

    public bool IsConfigAvailable { get; set; } = true;

    public void LoadConfigs() => configs.AddRange(cacheReader.Value.configs);
    /// <summary>
    /// Hands out the service's own list, so a caller's change to it stays.
    /// </summary>
    public List<ArchiveConfig> GetConfig() => configs;
}

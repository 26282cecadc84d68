/*
 * Adds small queries to loaders and configs that are defined elsewhere, and plain records for
 * recommended and pushed items.
 */
namespace WordSort;

public abstract partial class LoaderBase<T>
{
    /// <summary>
    /// Version 0 counts as having none.
    /// </summary>
    public bool HasCdnVersion => CurVersion != 0;
}

public sealed partial class DailyLevelInfoLoader
{
    public WordMapData? GetLevelMap(DateTime date) => GetLevelMap(Key(date));
}

public sealed partial class MallLoader
{
    /// <summary>
    /// A new empty list at each call, so a caller may change it freely.
    /// </summary>
    public List<RecommendItem> GetRecommendItems() => [];
}

public sealed record RecommendItem
{
    public long itemId { get; set; }
    public int sort { get; set; }
}

public sealed record ItemPushInfo
{
    public long id { get; set; }
    public bool openRecommend { get; set; }
    public int recommendPosition { get; set; }
    public bool openLabel { get; set; }
    public List<string> labelCode { get; set; } = [];
    public int sort { get; set; }
}

public sealed partial record RankUnlockConfig
{
    public bool IsOpen() => isOpen;
    /// <summary>
    /// The bound is included: version 12 of the game reaches a required 12.
    /// </summary>
    public bool IsVersionReached() => GameDefine.IntVersion >= version;
}

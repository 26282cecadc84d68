namespace WordSort;

public sealed partial class DailyLevelInfoLoader
{
    public WordMapData? GetLevelMap(DateTime date) => GetLevelMap(Key(date));
}

public sealed partial class MallLoader
{
    public List<RecommendItem> GetRecommendItems() => [];
}

public sealed record RecommendItem
{
    public long itemId { get; set; }
    public int sort { get; set; }
}

public sealed partial record RankUnlockConfig
{
    public bool IsOpen() => isOpen;
    public bool IsVersionReached() => GameDefine.IntVersion >= version;
}

namespace WordSort;

/// <summary>The lives of the player.</summary>
public sealed class LifeMgr : Singleton<LifeMgr>
{
    public readonly CacheGiftLife giftLife = new();
}

/// <summary>Lives that others gave.</summary>
public sealed class CacheGiftLife
{
    public GameQueryInfo.VitalityGiftInfo? Value { get; set; }
}

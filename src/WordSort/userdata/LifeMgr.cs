namespace WordSort;

/// <summary>Lives and the time in which they come back.</summary>
public sealed class LifeMgr : Singleton<LifeMgr>
{
    public readonly CacheGiftLife giftLife = new();
}

/// <summary>Lives that others gave.</summary>
public sealed class CacheGiftLife : CacheWithKey<GameQueryInfo.VitalityGiftInfo>
{
    protected override string RawKey => PPDefine.GiftLife;
}

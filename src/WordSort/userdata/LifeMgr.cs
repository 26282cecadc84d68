namespace WordSort;

/// <summary>Lives: one goes with each level lost, and they come back one by one up to a cap. Rewards may go above it.</summary>
public sealed partial class LifeMgr : Singleton<LifeMgr>
{
    /// <summary>Since when the next life is on its way, in milliseconds of the server's clock; 0 while there are enough.</summary>
    public sealed class CacheLifeRecovery : CacheWithKey<long>
    {
        protected override string RawKey => PPDefine.LifeRecovery;
        protected override string DefaultJson => "0";
    }

    public sealed class CacheWatchADLife : CacheWithKey<WatchADGetLifeData>
    {
        protected override string RawKey => PPDefine.WatchADGetLife;
    }

    /// <summary>Lives that friends have sent.</summary>
    public sealed class CacheGiftLife : CacheWithKey<GameQueryInfo.VitalityGiftInfo>
    {
        protected override string RawKey => PPDefine.GiftLife;
    }

    public readonly CacheLifeRecovery lifeRecovery = new();
    public readonly CacheWatchADLife watchAdGetLife = new();
    public readonly CacheGiftLife giftLife = new();

    /// <summary>The cap.</summary>
    public int DefaultMaxLife { get; private set; } = 5;

    public int Lives => UserAssetHub.PropAsset.GetPropCount(PropId.LIFE);
    public bool HasLives => Lives > 0;
    public bool IsFull => Lives >= DefaultMaxLife;
    public bool IsOneShort => DefaultMaxLife - Lives == 1;

    static int Interval => GameDefine.RecoveryMillSeconds;

    protected override void OnInitialize()
    {
        if (ConfigHub.GetSystemConfigLoader().GetConfig() is { lifeCap: > 0, recoveryTime: > 0 } table)
        {
            DefaultMaxLife = table.lifeCap;
            GameDefine.RecoveryMillSeconds = table.recoveryTime * 60_000;
        }
        RefillAdLives();
        var events = EventManager.Instance;
        events.newDay.RemoveListener(RefillAdLives);
        events.newDay.AddListener(RefillAdLives);
        events.languageChanged.RemoveListener(TranslateNotice);
        events.languageChanged.AddListener(TranslateNotice);
    }

    /// <summary>One that waits was written in the language before.</summary>
    void TranslateNotice(eLanguageType language)
    {
        if (NotificationMgr.Instance.HasLifeFull) ScheduleFullNotification();
    }

    // --- They come back

    /// <summary>Adds the lives that have come back.</summary>
    /// <returns>milliseconds to the next one; 0 when there are enough, or when the wait begins only now</returns>
    public long RecoverLives()
    {
        if (IsFull) return 0;
        var now = TimeHelper.GetServerTimeMs();
        var since = lifeRecovery.Value;
        if (since <= 0)
        {
            lifeRecovery.Value = now;
            return 0;
        }
        // Only a clock that was set right in between leads to a time to come.
        if (since > now) lifeRecovery.Value = since = now;
        var (gained, rest) = Math.DivRem(now - since, Interval);
        if (gained == 0) return Interval - rest;
        using var piece = PlayerPrefsUtils.InOnePiece();
        lifeRecovery.Value = now - rest;
        AddLives(VitalityOperateType.VITALITY_OPERATE_TYPE_ADD_RESUME, (int)Math.Min(gained, DefaultMaxLife));
        return IsFull ? 0 : Interval - rest;
    }

    /// <summary>For countdowns: adds the lives that have come back, and tells of the next one.</summary>
    /// <returns>whole seconds, rounded up so that nobody reads 00:00 while it is on its way, and how much of the wait is over</returns>
    public (long Seconds, float Share) WatchNextLife()
    {
        var left = RecoverLives();
        return ((left + 999) / 1000, 1 - (float)left / Interval);
    }

    /// <summary>Up to the cap; who buys gets all that are missing.</summary>
    public void AddLives(VitalityOperateType kind, int count)
    {
        if (count <= 0 || IsFull) return;
        var missing = DefaultMaxLife - Lives;
        using var piece = PlayerPrefsUtils.InOnePiece();
        UserAssetHub.PropAsset.AddProp(PropId.LIFE, kind == VitalityOperateType.VITALITY_OPERATE_TYPE_ADD_BUY ? missing : Math.Min(count, missing));
        if (IsFull) lifeRecovery.Value = 0;
        ScheduleFullNotification();
    }

    /// <summary>A level was lost.</summary>
    public void ConsumeLife()
    {
        if (!HasLives) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        if (IsFull) lifeRecovery.Value = TimeHelper.GetServerTimeMs();
        UserAssetHub.PropAsset.SpendProp(PropId.LIFE, 1);
        ScheduleFullNotification();
    }

    /// <summary>Tells the desktop when all lives will be back. For less than a minute an earlier notice stays as it is.</summary>
    public void ScheduleFullNotification()
    {
        var next = RecoverLives();
        if (IsFull)
        {
            NotificationMgr.Instance.CancelLifeFull();
            return;
        }
        if (next < 1000) next = Interval;
        var seconds = (next + (DefaultMaxLife - Lives - 1L) * Interval) / 1000;
        if (seconds > 60) NotificationMgr.Instance.ScheduleLifeFull(seconds);
    }

    // --- Some for adverts, each day

    public int AdLivesLeft => watchAdGetLife.Value.leftCount;

    public void UseAdLifeChance()
    {
        watchAdGetLife.Value.leftCount--;
        watchAdGetLife.Save();
    }

    void RefillAdLives()
    {
        var adverts = watchAdGetLife.Value;
        if (!DayMgr.Renew(ref adverts.timestamp, () => adverts.leftCount = ConfigHub.GetSystemConfigLoader().GetConfig()?.maxWatchAd ?? 0)) return;
        watchAdGetLife.Save();
        EventManager.Instance.RefreshWatchADGetLeft.Invoke();
    }
}

public sealed class WatchADGetLifeData
{
    /// <summary>The day for which they were given, as <see cref="DayMgr.Renew"/> keeps it.</summary>
    public long timestamp;

    /// <summary>Today's.</summary>
    public int leftCount;
}

namespace WordSort;

/// <summary>Loads what every manager keeps on the device, in an order in which each finds those that it builds on.</summary>
public sealed class CacheLoadMgr : Singleton<CacheLoadMgr>
{
    /// <param name="force">load again what is loaded: another player is here</param>
    public void InitAll(bool force)
    {
        TrackSDK.Init();
        LevelMgr.Instance.Initialize(force);
        LifeMgr.Instance.Initialize(force);
        GoldMgr.Instance.Initialize(force);
        ActivityMgr.Instance.Initialize(force);
        ActivityGiftMgr.Instance.Initialize(force);
        HomeMgr.Instance.Initialize(force);
        WordMallMgr.Instance.Initialize(force);
        Timed("RankActivityMgr.Initialize", () => RankActivityMgr.Instance.Initialize(force));
        Timed("RankingV2Mgr.Initialize", () => RankingV2Mgr.Instance.Initialize(force));
        GMMgr.Instance.Initialize(force);
        LocalGuideMgr.Instance.Init();
        BillingMgr.Instance.Initialize(force);
        CustomLevelEventTracking.Instance.Initialize(force);
        WordPlayerDataMgr.Instance.Initialize(force);
        DailyChallengeMgr.Instance.Initialize(force);
    }

    static void Timed(string name, Action step)
    {
        TimeBreakPoint.Begin(name);
        step();
        TimeBreakPoint.End(name);
    }
}

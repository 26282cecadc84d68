using Engine;

namespace WordSort;

/// <summary>The activities that run for a time, as a group.</summary>
public sealed partial class ActivityMgr : Singleton<ActivityMgr>
{
    const string Tag = "Activity--->";

    /// <summary>In the order of their kinds.</summary>
    public List<IActivity> All { get; } = [.. Features.All.Select(feature => feature.Activity).OfType<IActivity>().OrderBy(activity => activity.Kind)];

    protected override void OnInitialize()
    {
        foreach (var activity in All) activity.ReloadCache();
        RefreshAll();
    }

    public IActivity? Find(ActivityCfgType kind) => All.FirstOrDefault(activity => activity.Kind == kind);

    // --- Questions to the lobby

    /// <summary>It would answer with what the player had before: they are sent first.</summary>
    public bool HasPendingRewardFiles => All.Exists(activity => activity.HasPendingRewardFiles);

    /// <param name="except">those that know already</param>
    public void QueryActivities(IReadOnlyCollection<ActivityCfgType>? except = null)
    {
        foreach (var activity in All)
            if (except?.Contains(activity.Kind) != true) activity.Query().Forget($"asking for {activity.Kind}");
    }

    public Task QueryActivity(ActivityCfgType kind) => Find(kind)?.Query() ?? Task.CompletedTask;

    // --- What happens to all of them. One that fails does not stop the others.

    public void RefreshAll() => Each("refreshing", static activity => activity.Refresh());

    public void MakeReady() => Each("making ready", static activity => activity.MakeReady());

    public void LoginCheckAll(bool reset) => Each("checking after the sign-in", activity => activity.LoginCheck(reset));

    public void OnLevelResult(LevelCompleteData result)
    {
        if (result.isWin) CollectLevelGold(result.gold);
        Each("counting a level", activity => activity.OnLevelResult(result));
    }

    public void OnLevelWinResult(LevelCompleteData result) => Each("counting a win", activity => activity.OnLevelWin(result.isWin));

    public static void LogError(string text) => Debuger.LogError(Tag + text);

    void Each(string doing, Action<IActivity> step)
    {
        foreach (var activity in All)
        {
            try { step(activity); }
            catch (Exception failure) { LogError($"{doing}, {activity.Kind}: {failure}"); }
        }
    }

    // --- Shares of a won level

    /// <summary>The bank fills when the player has seen it.</summary>
    static void CollectLevelGold(int gold)
    {
        var bank = PiggyBankMgr.Instance;
        if (bank.IsAvailable()) HomeMgr.Instance.AddHeldActivity(NewCollectData(bank.ActivityId, bank.Kind, gold * bank.GoldMagnification, isDouble: false));
    }

    public static ActivityCollectData NewCollectData(long activityId, ActivityCfgType kind, int collectNum, bool isDouble)
    {
        var (levels, all) = (UserAssetHub.LevelAsset, LevelMgr.Instance.IsAllLevelsPassed());
        return new()
        {
            level = all ? levels.NextLevel() : levels.Level,
            rankLevel = all ? LevelMgr.Instance.GetNextRankLevel() : 0,
            activityId = activityId,
            activityType = kind,
            collectNum = collectNum,
            isDouble = isDouble,
        };
    }

    public void OnCollect(ActivityCollectData share) => Find(share.activityType)?.Collect(share);
}

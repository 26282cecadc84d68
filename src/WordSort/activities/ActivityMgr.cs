namespace WordSort;

/// <summary>The activities that run for a time.</summary>
public sealed class ActivityMgr : Singleton<ActivityMgr>
{
    public void QueryActivities() => Unavailable.Note("activities");

    public Task QueryActivity(ActivityCfgType type) => Task.CompletedTask;
}

namespace WordSort;

// Other rewards in place of an activity's own. No route of the lobby tells them: a kind that has some keeps them itself.
public abstract partial class SharedActivityMgr<T>
{
    protected bool _inReplaceReward { get; set; }

    protected virtual bool IsReplaceDone => true;
    protected virtual List<ActivityRewardInfo> CachedReplaceRewards => [];
    protected virtual void RestoreReplaceRewards() { }
    protected virtual void SaveReplaceRewards(List<ActivityRewardInfo> rewards) { }
    protected virtual void OnReplaceRewards(bool apply, List<ActivityRewardInfo> rewards, List<ActivityRewardInfo> replacement) { }

    /// <param name="recover">back to the activity's own</param>
    /// <param name="onlyCache">change nothing that isn't changed already</param>
    /// <returns>whether the rewards are as they were asked for</returns>
    public bool QueryReplaceReward(bool recover, bool onlyCache)
    {
        if (_inReplaceReward) return false;
        if (recover && IsReplaceDone)
        {
            RestoreReplaceRewards();
            return true;
        }
        if (recover && !onlyCache) return false;
        if (IsReplaceDone || onlyCache || Info is not { } info || CachedReplaceRewards is not { Count: > 0 } known) return false;
        OnReplaceRewards(true, info.reward, known);
        SaveReplaceRewards(known);
        return true;
    }
}

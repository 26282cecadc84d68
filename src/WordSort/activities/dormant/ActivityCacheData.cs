namespace WordSort;

/// <summary>The player has seen what an activity's red dot tells, or not.</summary>
public sealed record ActivityTempRedData(long activityId, ActivityCfgType activityType, bool isShow);

/// <summary>An activity has shown itself, or not.</summary>
public sealed record ActivityPopupData(long activityId, ActivityCfgType activityType, bool isPopup)
{
    public string batchId = "";
    public bool isEnd;
    public long timeStamp;

    /// <summary>What has come of it starts over.</summary>
    public ActivityPopupData Renew() => new(activityId, activityType, isPopup);
}

/// <summary>Other rewards in place of an activity's own, for one period. Of each the first list that is told stays.</summary>
public sealed record ActivityReplaceRewardData(long activityId, ActivityCfgType activityType, ActivityTypeBg activityTypeBg, int period, bool hasReplaceReward)
{
    public List<ActivityRewardInfo>? replaceReward { get; private set; }
    public List<ActivityRewardInfo>? originalReward { get; private set; }

    /// <param name="rewards">null = none any more</param>
    public void SetReplaceReward(List<ActivityRewardInfo>? rewards) => replaceReward = rewards == null ? null : replaceReward ?? rewards;

    /// <inheritdoc cref="SetReplaceReward"/>
    public void SetOriginalReward(List<ActivityRewardInfo>? rewards) => originalReward = rewards == null ? null : originalReward ?? rewards;

    public ActivityReplaceRewardData Renew() => new(activityId, activityType, activityTypeBg, period, hasReplaceReward);
}

/// <summary>What a device can keep of any activity.</summary>
public sealed record ActivityCacheDataBase(
    UserActivityInfo? activityData = null, ActivityTempRedData? redInfo = null, ActivityPopupData? resultInfo = null, ActivityPopupData? startInfo = null,
    ActivityReplaceRewardData? replaceRewardInfo = null)
{
    /// <summary>Shares the activity, and nothing else.</summary>
    public ActivityCacheDataBase Copy() => new(activityData, redInfo == null ? null : redInfo with { }, resultInfo?.Renew(), startInfo?.Renew(), replaceRewardInfo?.Renew());
}

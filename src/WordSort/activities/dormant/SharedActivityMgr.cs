using Engine;
using ProtoBuf;
using wordmsg;
using WinMultiple = ActivityInfo.WinningMultiplesConfigInfo;

namespace WordSort;

/// <summary>What the lobby must hear of each activity of a kind.</summary>
[ProtoContract]
public sealed class ActivityProgress : BaseOfflineData
{
    [ProtoMember(1)] public List<SyncRewardReq> requests = [];
}

/// <summary>An activity without routes of its own: its data, progress and rewards go the way that all kinds share.</summary>
public abstract partial class SharedActivityMgr<T> : ActivityMgrBase<T> where T : SharedActivityMgr<T>, new()
{
    protected abstract ActivityCfgType activityType { get; }
    protected abstract eTrackType TrackType { get; }

    /// <summary>The activity and the records of its players, as the lobby told them last.</summary>
    public UserActivityInfo? activityData { get; protected set; }

    ActivityInfo? Info => activityData?.activityInfo;

    // --- How it stands

    static ActivityUserRecord? OwnRecordOf(UserActivityInfo? data) => data?.record.Find(static record => record.userId == LoginMgr.Instance.LoginInfo.Value.userId);

    protected static long EndTimeOf(UserActivityInfo data) => data.activityInfo?.endTime ?? 0;

    public ActivityUserRecord? OwnRecord => OwnRecordOf(activityData);
    public long ActivityId => Info?.activityId ?? 0;
    public int Period => Info?.period ?? -1;
    public ActivityTypeBg TypeBg => Info?.activityTypeBg ?? default;
    public int WinStreak => OwnRecord?.winStreak ?? 0;
    public bool HasRecord => activityData is { record.Count: > 0 };
    public bool NeedsSignUp => activityData is { hasRecord: false };
    public bool IsEnded => Info is { } info && info.endTime < TimeHelper.GetServerTimeMs();
    public bool IsRunning => Info is { } info && !IsEnded && info.startTime <= TimeHelper.GetServerTimeMs();
    public bool IsRecordExpired => OwnRecord != null && EndTimeOf(activityData!) < activityData!.accessDetailTime;
    public bool IsLevelReached => Info is { } info && UserAssetHub.LevelAsset.Level >= info.level;
    public bool CanJoin => IsLevelReached && !UserMgr.Instance.IsBlack;
    public virtual IReadOnlyList<WinMultiple> WinMultiplesConfig => [];

    public int WinMultiplier(int wins) => WinMultiplesConfig.LastOrDefault(entry => entry.index <= wins)?.num ?? 1;
    public bool IsRewardClaimed(long id) => OwnRecord?.rewardId.Contains(id) == true;
    public bool IsGuildRewardClaimed(long id) => OwnRecord?.guildRewardId.Contains(id) == true;
    public List<ActivityRewardInfo> RewardsOfType(int type) => Info is { } info ? [.. RewardList(info).Where(reward => reward.rewardType == type)] : [];

    // --- For a kind to say

    public virtual bool IsOpen => false;
    public virtual bool IsEnabled => false;
    public virtual bool IsAvailable => IsEnabled;
    public virtual bool IsCompleted => false;
    public virtual bool CanClaim => false;
    public virtual bool HasResult => false;
    protected virtual List<ActivityRewardInfo> RewardList(ActivityInfo info) => info.reward;
    protected virtual List<GoodsInfo> RewardGoods(ActivityRewardInfo reward) => [GoodsInfoHelper.CreateGoodsInfo(reward.goodsId, reward.goodsNum)];

    // --- From the lobby

    protected override bool AsksOnWeakNet => true;

    protected override async Task QueryActivityData()
    {
        var reply = await LobbyApi.QueryUserActivity(new() { activityType = activityType }).ToTask();
        var told = reply.success ? reply.result : null;
        told?.activityInfo?.reward.Sort(static (one, other) => one.level.CompareTo(other.level));
        if (told?.activityInfo is { } info && info.startTime > TimeHelper.GetServerTimeMs())
        {
            ActivityHelper.ScheduleTask(typeof(T).Name, info.startTime, () => Query().Forget("asking for an activity that begins"));
            told = null;
        }
        OnActivityData(told);
    }

    /// <param name="told">null while there is none</param>
    protected virtual void OnActivityData(UserActivityInfo? told)
    {
        if (told != null)
        {
            SubscribeNoticeTopic();
            if (IsLocalAhead(activityData, told, checkAccess: false) || !MergeRecords(activityData, told)) return;
        }
        activityData = told;
        SaveCache();
    }

    /// <summary>The player has claimed or collected more than the lobby knows of.</summary>
    /// <param name="checkAccess">not when the activity was over at his last visit</param>
    protected static bool IsLocalAhead(UserActivityInfo? local, UserActivityInfo? told, bool checkAccess) =>
        local?.activityInfo?.activityId == told?.activityInfo?.activityId && (OwnRecordOf(local), OwnRecordOf(told)) is ({ } mine, { } theirs)
            && !(checkAccess && EndTimeOf(told!) < told!.accessDetailTime)
            && (mine.rewardId.Count > theirs.rewardId.Count || theirs.currentNum < mine.currentNum);

    /// <returns>whether the lobby's copy takes the place of the one here: not while it hasn't heard of a claim</returns>
    protected bool MergeRecords(UserActivityInfo? local, UserActivityInfo? told)
    {
        if (local?.activityInfo == null || local.activityInfo.activityId != told?.activityInfo?.activityId) return true;
        if (HasClosedPendingReward) return false;
        return (OwnRecordOf(local), OwnRecordOf(told)) is not ({ } mine, { } theirs) || theirs.rewardId.Count >= mine.rewardId.Count;
    }

    /// <summary>In place of the one of the same player and batch.</summary>
    public void ReplaceRecord(ActivityUserRecord record)
    {
        var at = activityData?.record.FindIndex(each => each.userId == record.userId && each.batchId == record.batchId) ?? -1;
        if (at >= 0) activityData!.record[at] = record;
    }

    /// <summary>Once: from now on the lobby may send notices about activities.</summary>
    static void SubscribeNoticeTopic()
    {
        if (PlayerPrefsUtils.GetInt(PPDefine.int_topic) == 1) return;
        PlayerPrefsUtils.SetInt(PPDefine.int_topic, 1);
        LobbyApi.ChangeNotice(new() { push = LoginHelper.IsPushEnabled, push_token = FirebaseUtils.Instance.PushToken, subscribe = true })
            .Catch(static failure => Debuger.LogError("ChangeNotice Exception:" + failure.Message));
    }

    /// <summary>The chat gets to know the others who take part.</summary>
    public static void ForwardRecordUsers(UserActivityInfo told)
    {
        foreach (var each in told.record)
            if (each.userId != UserMgr.Instance.UserId) UserMgr.Instance.SendImUserInfo(each.userId, each.avatarType, each.avatar, each.userName);
    }

    protected override void OnQueryFailed(LobbyFailure failure) => Debuger.LogError($"ReqActivityData ActivityCfgType:{activityType} Exception:{failure}");

    public override void ClearData() => OnActivityData(null);
    protected override void OnDataChanged() { }

    /// <summary>For a kind that outlives the game.</summary>
    protected virtual void SaveCache() { }
}

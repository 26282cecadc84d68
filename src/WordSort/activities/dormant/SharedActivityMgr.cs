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

/// <summary>What became of a claim.</summary>
public enum ClaimResult { Granted, Closed, Received = 3, NoRecord }

/// <summary>An activity without routes of its own: its data, progress and rewards go the way that all kinds share.</summary>
public abstract class SharedActivityMgr<T> : ActivityMgrBase<T> where T : SharedActivityMgr<T>, new()
{
    /// <summary>Activities that the player is just joining.</summary>
    readonly HashSet<long> startReqTag = [];

    protected abstract ActivityCfgType activityType { get; }
    protected abstract eTrackType TrackType { get; }

    /// <summary>The activity and the records of its players, as the lobby told them last.</summary>
    public UserActivityInfo? activityData { get; protected set; }

    ActivityFiles<ActivityProgress> Files => field ??= new(activityType, record => Task.WhenAll(record.requests.Select(request => LobbyApi.SyncActivityReward(request).ToTask())));
    ActivityInfo? Info => activityData?.activityInfo;

    // --- How it stands

    static ActivityUserRecord? OwnRecordOf(UserActivityInfo? data) => data?.record.Find(static record => record.userId == LoginMgr.Instance.LoginInfo.Value.userId);

    public ActivityUserRecord? OwnRecord => OwnRecordOf(activityData);
    public long ActivityId => Info?.activityId ?? 0;
    public int Period => Info?.period ?? -1;
    public ActivityTypeBg TypeBg => Info?.activityTypeBg ?? default;
    public int WinStreak => OwnRecord?.winStreak ?? 0;
    public bool NeedsSignUp => activityData is { hasRecord: false };
    public bool IsEnded => Info is { } info && info.endTime < TimeHelper.GetServerTimeMs();
    public bool IsRunning => Info is { } info && !IsEnded && info.startTime <= TimeHelper.GetServerTimeMs();
    public bool IsRecordExpired => OwnRecord != null && Info!.endTime < activityData!.accessDetailTime;
    public bool IsLevelReached => Info is { } info && UserAssetHub.LevelAsset.Level >= info.level;
    public bool CanJoin => IsLevelReached && !UserMgr.Instance.IsBlack;
    public virtual bool IsAvailable => false;
    public virtual IReadOnlyList<WinMultiple> WinMultiplesConfig => [];

    public int WinMultiplier(int wins) => WinMultiplesConfig.LastOrDefault(entry => entry.index <= wins)?.num ?? 1;
    public bool IsRewardClaimed(long id) => OwnRecord?.rewardId.Contains(id) == true;
    public bool IsGuildRewardClaimed(long id) => OwnRecord?.guildRewardId.Contains(id) == true;
    public List<ActivityRewardInfo> RewardsOfType(int type) => Info?.reward.FindAll(reward => reward.rewardType == type) ?? [];

    // --- From the lobby

    protected override Task<bool> SyncOfflineRecord() => Files.SyncOfflineRecords();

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
        if (told != null && IsLocalAhead(activityData, told)) return;
        activityData = told;
        SaveCache();
    }

    /// <summary>The player has claimed or collected more than the lobby knows of.</summary>
    static bool IsLocalAhead(UserActivityInfo? local, UserActivityInfo told) =>
        local?.activityInfo?.activityId == told.activityInfo?.activityId && (OwnRecordOf(local), OwnRecordOf(told)) is ({ } mine, { } theirs)
            && (mine.rewardId.Count > theirs.rewardId.Count || theirs.currentNum < mine.currentNum);

    protected override void OnQueryFailed(LobbyFailure failure) => Debuger.LogError($"ReqActivityData ActivityCfgType:{activityType} Exception:{failure}");

    public override void ClearData() => OnActivityData(null);
    protected override void OnDataChanged() { }

    /// <summary>For a kind that outlives the game.</summary>
    protected virtual void SaveCache() { }

    // --- Joining

    /// <returns>whether the player has joined; false also while another try is on its way</returns>
    public async Task<bool> StartActivity()
    {
        if (Info is not { } info || LoginMgr.Instance.IsOffline() || !startReqTag.Add(info.activityId)) return false;
        try
        {
            var request = new ActivityReq { activityId = info.activityId, activityType = activityType };
            request.reward.AddRange(info.startReward.Select(static gift => new UserRewardInfo { rewardId = gift.rewardId, goodsId = gift.goodsId, goodsNum = gift.goodsNum, duration = gift.duration }));
            var reply = await LobbyApi.StartActivity(request).ToTask();
            if (reply.success) Grant(reply.result.Select(static gift => GoodsInfoHelper.CreateGoodsInfo((int)gift.goodsId, gift.goodsNum)));
            return reply.success;
        }
        catch (Exception failure)
        {
            Debuger.LogError($"ActivityStart ActivityCfgType:{activityType} Exception:{failure.Message}");
            return false;
        }
        finally { startReqTag.Remove(info.activityId); }
    }

    IReadOnlyList<PropParam> Grant(IEnumerable<GoodsInfo> goods)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        var props = PropAssetHelper.ToPropParams([.. goods]);
        UserAssetTrack.TrackPropsGain(props, TrackType, "");
        return props;
    }

    // --- Playing

    public void Collect(ActivityCollectData collected)
    {
        if (!IsAvailable || collected.activityId != ActivityId || OwnRecord is not { } record) return;
        record.currentNum += collected.isDouble ? 2 * collected.collectNum : collected.collectNum;
        Tell(record);
    }

    /// <summary>Wins wait for the next thing to tell.</summary>
    public void OnLevelWin(bool isWin)
    {
        if (!IsAvailable || OwnRecord is not { } record || !isWin && record.winStreak == 0) return;
        record.winStreak = isWin ? record.winStreak + 1 : 0;
        if (isWin) SaveCache();
        else Tell(record);
    }

    /// <summary>The level in which the last run was left is lost.</summary>
    public void LoginCheck(bool reset)
    {
        if (reset && OwnRecord is { received: 0 }) OnLevelWin(isWin: false);
    }

    /// <summary>Ends the player's record, with its reward when he has earned one.</summary>
    /// <param name="needed">the least that he must have collected</param>
    public ClaimResult ClaimReward(int needed, out IReadOnlyList<PropParam> goods)
    {
        goods = [];
        if (OwnRecord is not { index: > 0 } record) return ClaimResult.NoRecord;
        if (record.received != 0) return ClaimResult.Received;
        var reward = record.currentNum >= needed ? Info!.reward.ElementAtOrDefault(record.index - 1) : null;
        using (PlayerPrefsUtils.InOnePiece())
        {
            record.received = 1;
            if (reward != null)
            {
                goods = Grant([GoodsInfoHelper.CreateGoodsInfo((int)reward.goodsId, reward.goodsNum)]);
                record.rewardId.Add(reward.rewardId);
            }
            Tell(record, reward);
        }
        if (reward == null) return ClaimResult.Closed;
        TrackEvent.TrackActivityReward(ActivityId, activityType, [reward.rewardId], 2, TrackEvent.ActivityMainPage);
        return ClaimResult.Granted;
    }

    /// <summary>Keeps how the record stands until the lobby knows it.</summary>
    void Tell(ActivityUserRecord record, ActivityRewardInfo? reward = null)
    {
        SaveCache();
        // Whoever is told of a reward finds it paid.
        PlayerPrefsUtils.OnceSaved(() => Write(record, reward));
        OnDataChanged();
    }

    void Write(ActivityUserRecord record, ActivityRewardInfo? reward)
    {
        var waiting = Files.ReadOfflineData();
        if (waiting.requests.Find(request => request.activityId == ActivityId && request.batchId == record.batchId) is not { } told)
            waiting.requests.Add(told = new() { activityId = ActivityId, activityType = activityType, batchId = record.batchId });
        (told.collectNum, told.winStreak, told.isClosed) = (record.currentNum, record.received == 0 ? record.winStreak : 0, record.received != 0);
        if (reward != null) told.reward.Add(new() { rewardId = reward.rewardId, goodsId = reward.goodsId, goodsNum = reward.goodsNum, duration = reward.duration });
        Files.WriteOfflineData(waiting);
        SyncOfflineRecord().Forget("telling of an activity");
    }
}

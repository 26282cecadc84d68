using Engine;

namespace WordSort;

/// <summary>What became of a claim.</summary>
public enum ClaimResult { Granted, Closed, Received = 3, NoRecord }

// Joining, playing and claiming, and how the lobby hears of it.
public abstract partial class SharedActivityMgr<T>
{
    /// <summary>Milliseconds after which one may try again to join, also without an answer.</summary>
    const int JoinWait = 5000;

    /// <summary>Activities that the player is just joining.</summary>
    readonly HashSet<long> startReqTag = [];

    ActivityFiles<ActivityProgress> Files => field ??= new(activityType, SendEach);

    // --- Joining

    public bool HasStartTag(long id) => startReqTag.Contains(id);

    /// <returns>whether the player has joined; false also while another try is on its way</returns>
    public Task<bool> StartActivity() => Info is not { } info || LoginMgr.Instance.IsOffline() ? Task.FromResult(false)
        : StartActivity(info.activityId, activityType, info.startReward.Select(static gift => NewReward(gift.rewardId, gift.goodsId, gift.goodsNum, gift.duration)));

    /// <inheritdoc cref="StartActivity()"/>
    public async Task<bool> StartActivity(long id, ActivityCfgType kind, IEnumerable<UserRewardInfo> startRewards)
    {
        if (!startReqTag.Add(id)) return false;
        var waiting = $"delayReqCtrTime{id}{kind}";
        ActivityHelper.ScheduleTask(waiting, TimeHelper.GetServerTimeMs() + JoinWait, () => startReqTag.Remove(id));
        try
        {
            var request = new ActivityReq { activityId = id, activityType = kind };
            request.reward.AddRange(startRewards);
            var reply = await LobbyApi.StartActivity(request).ToTask();
            if (reply.success) Grant(reply.result.Select(static gift => GoodsInfoHelper.CreateGoodsInfo(gift.goodsId, gift.goodsNum)));
            return reply.success;
        }
        catch (Exception failure)
        {
            Debuger.LogError($"ActivityStart ActivityCfgType:{kind} Exception:{failure.Message}");
            return false;
        }
        finally
        {
            ActivityHelper.CancelTask(waiting);
            startReqTag.Remove(id);
        }
    }

    static UserRewardInfo NewReward(long id, long goods, int count, int duration) => new() { rewardId = id, goodsId = goods, goodsNum = count, duration = duration };

    IReadOnlyList<PropParam> Grant(IEnumerable<GoodsInfo> goods) => UserAssetHub.GainGoods([.. goods], TrackType);

    // --- Playing

    public void Collect(ActivityCollectData collected)
    {
        if (!IsAvailable || collected.activityId != ActivityId || OwnRecord is not { } record) return;
        record.currentNum += collected.isDouble ? 2 * collected.collectNum : collected.collectNum;
        Tell(record, thenAsk: true);
        OnDataChanged();
    }

    /// <summary>Wins wait for the next thing to tell.</summary>
    public void OnLevelWin(bool isWin)
    {
        if (!IsAvailable || OwnRecord is not { } record || !isWin && record.winStreak == 0) return;
        record.winStreak = isWin ? record.winStreak + 1 : 0;
        if (isWin) SaveCache();
        else Tell(record);
    }

    /// <summary>The level in which the last run was left is lost. The lobby hears of it with the next thing to tell.</summary>
    public void LoginCheck(bool reset)
    {
        if (!reset || !IsAvailable || OwnRecord is not { received: 0, winStreak: not 0 } record) return;
        record.winStreak = 0;
        SaveCache();
        UpdatePendingCounters(record);
    }

    /// <summary>Ends the player's record, with its reward when he has earned one.</summary>
    /// <param name="needed">the least that he must have collected</param>
    public ClaimResult ClaimReward(int needed, out IReadOnlyList<PropParam> goods)
    {
        var result = Claim(needed, out goods, atOnce: false);
        OnDataChanged();
        return result;
    }

    /// <summary>The same, and who calls hears it when the lobby can't be told of it.</summary>
    /// <exception cref="IOException">The claim is the player's, but isn't kept for the lobby.</exception>
    public ClaimResult ClaimRewardDirect(int needed, out IReadOnlyList<PropParam> goods)
    {
        var result = Claim(needed, out goods, atOnce: true);
        OnDataChanged();
        return result;
    }

    ClaimResult Claim(int needed, out IReadOnlyList<PropParam> goods, bool atOnce)
    {
        goods = [];
        if (OwnRecord is not { index: > 0 } record) return ClaimResult.NoRecord;
        if (record.received != 0) return ClaimResult.Received;
        var reward = record.currentNum >= needed ? RewardList(Info!).ElementAtOrDefault(record.index - 1) : null;
        using (PlayerPrefsUtils.InOnePiece())
        {
            record.received = 1;
            if (reward != null)
            {
                goods = Grant(RewardGoods(reward));
                record.rewardId.Add(reward.rewardId);
            }
            UserRewardInfo[] told = reward == null ? [] : [NewReward(reward.rewardId, reward.goodsId, reward.goodsNum, reward.duration)];
            if (!atOnce) Tell(record, told);
            else if (!UpdatePendingCounters(record, told)) throw new IOException("The claim can't be kept for the lobby");
        }
        if (atOnce) Send(thenAsk: false).Forget("telling of an activity");
        if (reward == null) return ClaimResult.Closed;
        TrackEvent.TrackActivityReward(ActivityId, activityType, [reward.rewardId], 2, TrackEvent.ActivityMainPage);
        return ClaimResult.Granted;
    }

    // --- The lobby hears of it

    /// <summary>It hasn't heard yet that a record is closed.</summary>
    protected bool HasClosedPendingReward => Files.ReadOfflineData().requests.Exists(static request => request.isClosed);

    /// <summary>Keeps how the record stands until the lobby knows it.</summary>
    /// <param name="thenAsk">for what it makes of that</param>
    protected void Tell(ActivityUserRecord record, IReadOnlyList<UserRewardInfo>? rewards = null, bool thenAsk = false)
    {
        SaveCache();
        // Whoever is told of a reward finds it paid.
        PlayerPrefsUtils.OnceSaved(() =>
        {
            UpdatePendingCounters(record, rewards);
            Send(thenAsk).Forget("telling of an activity");
        });
    }

    async Task Send(bool thenAsk)
    {
        if (await SyncOfflineRecord() && thenAsk) await Query();
    }

    /// <returns>whether it is kept</returns>
    protected bool UpdatePendingCounters(ActivityUserRecord record, IReadOnlyList<UserRewardInfo>? rewards = null)
    {
        var waiting = Files.ReadOfflineData();
        if (waiting.requests.Find(request => request.activityId == ActivityId && request.batchId == record.batchId) is not { } told)
            waiting.requests.Add(told = new() { activityId = ActivityId, activityType = activityType, batchId = record.batchId });
        (told.collectNum, told.winStreak, told.isClosed) = (record.currentNum, record.received == 0 ? record.winStreak : 0, record.received != 0);
        told.reward.AddRange(rewards ?? []);
        return Files.WriteOfflineData(waiting);
    }

    protected override Task<bool> SyncOfflineRecord() => Files.SyncOfflineRecords();

    /// <summary>One after the other: what the lobby has taken isn't sent again when it refuses the next.</summary>
    async Task SendEach(ActivityProgress record)
    {
        foreach (var request in record.requests)
        {
            var sent = JsonConvertUtils.ToJson(request);
            await LobbyApi.SyncActivityReward(request).ToTask();
            var waiting = Files.ReadOfflineData();
            // What has changed meanwhile is still to be told.
            if (waiting.requests.RemoveAll(each => JsonConvertUtils.ToJson(each) == sent) > 0) Files.WriteOfflineData(waiting);
        }
    }
}

using Engine;
using Messages;
using wordmsg.activity;

namespace WordSort;

/// <summary>
/// The design contest: who wins all its levels in a row before the day is over shares a pool of gold with those of the field who are left.
/// A level counts when it ends, whether or not the player comes back; the board shows it afterwards.
/// </summary>
public sealed partial class DesignerMgr : ActivityMgrBase<DesignerMgr>, IActivity
{
    /// <summary>Which one has to wait after a climb was lost, in milliseconds.</summary>
    public const long CoolingTime = 1_800_000;

    /// <summary>The board has so many landings above the lowest.</summary>
    const int MostLevels = 7;

    const int MostPlayers = 100;

    readonly CacheDesignerInfo cacheData = new();

    readonly ActivityFiles<DesignerOfflineData> files = new(ActivityCfgType.ActivityDesigner, record => record.syncData is { period: not 0 } report ? ActivityApi.SyncDesignerReward(report).ToTask() : null)
    {
        RefusedForGood = new HashSet<int> { ErrorCode.ContestReportRefused },
    };

    /// <summary>The token of the sign-in after which the lobby has told of a climb: before each the player may have been at another computer.</summary>
    string? askedWith;

    public ActivityCfgType Kind => ActivityCfgType.ActivityDesigner;
    public long ActivityId => 1;

    protected override void OnInitialize() => ReloadCache();

    public void ReloadCache()
    {
        tempRecord = null;
        cacheData.Reload();
    }

    // --- What the lobby's table says

    static DesignerConfig? Config => ActivityConfigHub.GetDesignerLoader().GetConfig();

    public int Period => Config?.period ?? 1;

    /// <summary>The lobby has begun another contest: what was closed or lost in the last one stands in nobody's way.</summary>
    bool IsNewPeriod => Data.period != 0 && Data.period != Period;

    /// <summary>To be won in a row.</summary>
    public int LevelCount => Math.Clamp(Config?.levelCount ?? MostLevels, 1, MostLevels);

    public int MaxPlayers => Config?.peopleNum ?? MostPlayers;

    /// <summary>The gold that is shared.</summary>
    public int Pool => Config?.reward.goodsInfos.FirstOrDefault()?.count ?? 0;

    /// <inheritdoc cref="Pool"/>
    public string PoolText => WordMallMgr.FormatNumber(Pool);

    static bool IsLevelReached => Config is { } config && !UserMgr.Instance.IsBlack && UserAssetHub.LevelAsset.Level >= config.sMLevel;

    // --- How things stand

    public DesignerData Data => cacheData.Value;

    static long Now => TimeHelper.GetServerTimeMs();

    /// <summary>The player's own place in the field; null while he is in none.</summary>
    public DesignerUserRecord? OwnRecord => Own(Data.data?.record);

    static DesignerUserRecord? Own(List<DesignerUserRecord>? field) => field?.Find(static record => record.userId == UserMgr.Instance.UserId);

    /// <summary>The field of a climb that has just ended without a prize, until the player has seen that.</summary>
    public List<DesignerUserRecord>? tempRecord { get; private set; }

    public DesignerUserRecord? LostRecord => Own(tempRecord);

    /// <summary>Whether the lobby was ever asked.</summary>
    public bool HasQueried() => Data.hasQueryed;

    public bool IsOpen() => IsLevelReached && Config!.sMOnstate && HasQueried();

    /// <summary>The next level counts.</summary>
    public bool IsRunning => IsLevelReached && OwnRecord is { received: 0 } own && own.currentNum < LevelCount && Now <= own.finishedTime;

    /// <summary>A prize waits.</summary>
    public bool IsCompleted => OwnRecord is { received: 0 } own && own.currentNum >= LevelCount;

    /// <summary>The day has ended before the levels were won, and the player hasn't seen it.</summary>
    public bool IsExpired => OwnRecord is { received: 0 } own && own.currentNum < LevelCount && Now > own.finishedTime;

    /// <summary>The end of the climb or, without one, of the day on which one may join.</summary>
    public long FinishedTime => OwnRecord?.finishedTime ?? TimeHelper.GetNextDayStartMs();

    /// <summary>When one may join again. From the last half hour of that day on nobody has to wait.</summary>
    public long CooledDownAt => Math.Min(Data.failTime + CoolingTime, TimeHelper.GetNextDayStartMs(Data.failTime, 1) - CoolingTime);

    public bool IsCoolingDown => OwnRecord == null && Now < CooledDownAt;

    /// <summary>Something waits for the player behind the button.</summary>
    public bool HasResult => tempRecord != null || (OwnRecord == null ? !IsCoolingDown && !Data.isSeen : IsCompleted || IsExpired);

    public int RemainingPlayers(int levels, DesignerUserRecord record) => DesignerField.RemainingPlayers(record, MaxPlayers, levels);

    // --- The invitation

    /// <summary>Once a day.</summary>
    public bool ShouldPopUp => IsOpen() && OwnRecord == null && !IsCoolingDown && Data.invitedOn != TimeHelper.GetDayStartMs(Now);

    public void MarkPopupShown()
    {
        Data.invitedOn = TimeHelper.GetDayStartMs(Now);
        cacheData.Save();
    }

    /// <summary>The player has seen that he can join.</summary>
    public void ClearRedDot()
    {
        if (Data.isSeen || IsCoolingDown) return;
        Data.isSeen = true;
        cacheData.Save();
    }

    // --- Joining

    public enum SignUpResult { Joined, Over, NoNetwork }

    public async Task<SignUpResult> SignUp()
    {
        if (!await SyncOfflineRecord()) return SignUpResult.NoNetwork;
        try { await Ask(ActivityApi.StartDesigner(new() { period = Period })); }
        catch (LobbyFailure failure) { return failure.Error?.Code == ErrorCode.ContestOver ? SignUpResult.Over : SignUpResult.NoNetwork; }
        (Data.curAniPro, Data.isSeen, Data.failTime) = (-1, false, 0);
        cacheData.Save();
        await Query();
        // Without the answer the player has joined and doesn't know with whom: joining again asks once more.
        return OwnRecord == null ? SignUpResult.NoNetwork : SignUpResult.Joined;
    }

    // --- A level ends

    /// <summary>Part of all that changes with the end of a level, and saved with it.</summary>
    public void OnLevelEnd(bool isWin, int level)
    {
        tempRecord = null;
        if (!IsRunning) return;
        var own = OwnRecord!;
        if (isWin)
        {
            own.passLevel.Add(level);
            own.currentNum++;
            LobbyTrack.TrackMatch100Step(own.currentNum);
            Report(own);
            return;
        }
        tempRecord = [.. Data.data!.record];
        LobbyTrack.TrackMatch100Failure(own.currentNum);
        // Who lost at once, or is on the next day already, may try again at once.
        Data.failTime = own.currentNum == 0 || TimeHelper.IsNewDaySince(own.signUpTime) ? 0 : Now;
        (Data.curAniPro, Data.isSeen) = (-1, false);
        Data.data.record.Clear();
        Report(new() { isFail = true });
    }

    public void OnLevelResult(LevelCompleteData result)
    {
        SyncOfflineRecord().Forget("reporting to the contest");
        OnDataChanged();
    }

    /// <summary>The level in which the last run was left is lost.</summary>
    public void LoginCheck(bool reset)
    {
        if (!reset) return;
        OnLevelEnd(isWin: false, 0);
        tempRecord = null;
    }

    public void MakeReady()
    {
        if (OwnRecord is { received: 0 }) UIManager.Instance.PreloadUIFormsAsync(UIDataDefine.DesignerUI).Forget("readying the contest's board");
    }

    public bool ShowAfterLevel(Action closed)
    {
        if (tempRecord == null && !(OwnRecord is { received: 0 } && IsLevelReached)) return false;
        UIManager.Instance.ShowUIForms(UIDataDefine.DesignerUI, SValue.FromObject(closed));
        return true;
    }

    // --- The end

    /// <summary>Takes the player's share, which is his from now on. Null when there is none.</summary>
    public DesignerRewardData? ClaimReward()
    {
        if (!IsCompleted) return null;
        var own = OwnRecord!;
        var (players, field) = (RemainingPlayers(LevelCount, own), Data.data!.record);
        var gold = DesignerField.ShareOf(Pool, players);
        using (PlayerPrefsUtils.InOnePiece())
        {
            own.received = 1;
            Report(own, new() { rewardId = Config?.reward.rewardId ?? 0, goldNum = gold });
            UserAssetHub.GainGold(gold, wordmsg.eTrackType.DESIGNER_SEASON_REWARD);
        }
        LobbyTrack.TrackMatch100Rewards(gold);
        var held = gold == 0 ? 0 : TempPropHelp.Instance.AddTempProps([new(PropId.GOLD, gold)]);
        SyncOfflineRecord().Forget("reporting to the contest");
        // Its day may be over: then the next climb can begin.
        Refresh();
        OnDataChanged();
        return new(gold, players, held, field);
    }

    /// <summary>The player has seen the end of a climb that brought nothing.</summary>
    public void Close()
    {
        tempRecord = null;
        if (!IsExpired) return;
        var own = OwnRecord!;
        own.received = 1;
        Report(own);
        SyncOfflineRecord().Forget("reporting to the contest");
        // The day of that climb is over, so there is nothing to wait for.
        Refresh();
    }

    /// <summary>The board shows the climb as it is now.</summary>
    public void MarkShown(int levels)
    {
        if (Data.curAniPro == levels) return;
        Data.curAniPro = levels;
        cacheData.Save();
    }

    /// <summary>A climb that is closed is forgotten with its day.</summary>
    public void Refresh()
    {
        if (Data.failTime > Now)
        {
            // The clock was ahead, and was set right.
            Data.failTime = Now;
            cacheData.Save();
        }
        if (OwnRecord is { received: not 0 } own && (IsNewPeriod || TimeHelper.IsNewDaySince(own.signUpTime))) ClearData();
    }

    public override void ClearData()
    {
        (Data.data, Data.failTime, Data.curAniPro, Data.isSeen) = (null, 0, -1, false);
        cacheData.Save();
    }

    // --- The lobby

    public bool HasPendingRewardFiles => Data.unsent != null || files.HasOfflineFiles;

    void Report(DesignerUserRecord own, UserDesignerRewardInfo? reward = null)
    {
        var report = new SyncDesignerRewardReq { collectNum = own.currentNum, isClosed = own.received != 0, reward = reward };
        report.passLevel.AddRange(own.passLevel);
        Report(report);
    }

    /// <summary>Saves the change together with the report of it. Each one tells all, so only the latest is needed.</summary>
    void Report(SyncDesignerRewardReq report)
    {
        (report.period, report.version) = (Period, ++Data.version);
        Data.unsent = report;
        cacheData.Save();
    }

    protected override Task<bool> SyncOfflineRecord()
    {
        // Nothing of his counts any more.
        if (UserMgr.Instance.IsBlack) Data.unsent = null;
        if (Data.unsent is { } report && files.WriteOfflineData(new() { syncData = report }))
        {
            Data.unsent = null;
            cacheData.Save();
        }
        return files.SyncOfflineRecords();
    }

    /// <summary>Nobody else changes a climb before its end, as long as the player is here.</summary>
    protected override bool KnowsBest => IsRunning && askedWith == HttpRequestMgr.Instance.token;

    protected override async Task QueryActivityData()
    {
        if (!IsLevelReached) return;
        if (!HasQueried())
        {
            Data.hasQueryed = true;
            cacheData.Save();
        }
        var answer = (await Ask(ActivityApi.QueryUserDesigner(new() { period = 1 }))).result;
        askedWith = HttpRequestMgr.Instance.token;
        if (answer == null)
        {
            ClearData();
            return;
        }
        if (IsNewPeriod) Data.failTime = 0;
        Data.period = Period;
        // What the player did meanwhile is newer.
        if (Data.data != null && answer.version < Data.version) return;
        // A climb that another computer began: its past isn't shown again.
        if (Data.data == null && Own(answer.record) is { currentNum: > 0 } own) Data.curAniPro = own.currentNum;
        answer.record.Sort(static (a, b) => a.userId.CompareTo(b.userId));
        (Data.data, Data.version) = (answer, answer.version);
        cacheData.Save();
    }

    protected override void OnQueryFailed(LobbyFailure failure)
    {
        if (failure.Error is not { } refusal) Debug.LogError($"asking for the contest: {failure.Message}");
        // The rest after a lost climb lasts on, and a prize is the player's whatever the lobby has forgotten.
        else if (refusal.Code == ErrorCode.ContestNotJoined && Data.data != null && !IsCompleted && (Data.failTime == 0 || IsNewPeriod || TimeHelper.IsNewDaySince(Data.failTime))) ClearData();
    }

    protected override void OnDataChanged()
    {
        MainNavBar.RefreshHome(RefreshType.Designer);
        PopUpMgr.Instance.AddPopUp(PopUpType.Designer);
    }
}

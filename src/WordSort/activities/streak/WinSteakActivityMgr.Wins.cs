using Engine;

namespace WordSort;

// Wins count on the device at once. The lobby hears of each run when it can.
public sealed partial class WinSteakActivityMgr
{
    /// <summary>Seconds between two questions for the run that the lobby knows.</summary>
    const double SyncPause = 10;

    readonly ActivityFiles<UploadOfflineData> files = new(ActivityCfgType.WinningStreakRankActivityType,
        record => record.syncReward is { activityId: > 0 } run ? RankNetApi.SyncWinSteak(run).ToTask() : null)
    {
        RefusedForGood = new HashSet<int> { (int)wordmsg.HttpCode.ActivityWinSteakSyncError },
    };

    double m_reqSyncWinSteakTime;

    /// <summary>A level of the campaign is over.</summary>
    /// <param name="keepWinCount">a loss that doesn't break the run</param>
    public void UploadLevelResult(bool isWin, bool keepWinCount)
    {
        LoadSeasonConfig();
        UpdateSeasonCounters();
        if (!UserMgr.Instance.IsBlack && FindSeasonConfig(Data.recordPeriodId) is { } season && season.startTime <= Now && (isWin || !keepWinCount))
        {
            Count(isWin);
            KeepForLobby(season.period);
            cacheData.Save();
        }
        QueryUserInfo(isLoginEnter: false).Forget("telling of the run of wins");
    }

    void Count(bool isWin)
    {
        Data.seasonSteakWin = isWin ? Data.seasonSteakWin + 1 : 0;
        Data.seasonMaxSteakWin = Math.Max(Data.seasonMaxSteakWin, Data.seasonSteakWin);
        if (isWin || cacheSync.Value.syncValue >= 0) return;
        // The run that the lobby knows is over, too.
        cacheSync.Value.syncValue = 0;
        cacheSync.Save();
    }

    /// <summary>A longer run takes the place of what waits. Nothing else does: the best one would be lost with the next defeat.</summary>
    void KeepForLobby(int season)
    {
        if (files.ReadOfflineData(Data.writeIndex).syncReward is { } waiting
            && (waiting.activityId != season || waiting.winSteakNum > Data.seasonSteakWin)) Data.NextWriteIndex();
        files.WriteOfflineData(new() { syncReward = new() { activityId = season, winSteakNum = Data.seasonSteakWin } }, Data.writeIndex);
    }

    /// <returns>whether the lobby knows everything now</returns>
    public Task<bool> SyncOfflineRecords() => files.SyncOfflineRecords();

    /// <summary>When its season is over, the count begins anew.</summary>
    void UpdateSeasonCounters()
    {
        var (season, next) = (FindSeasonConfig(Data.recordPeriodId), CurrentOrNext?.period ?? NoSeason);
        if (next == Data.recordPeriodId) return;
        (Data.endSeasonSteakWin, Data.endSeasonMaxSteakWin) = season == null ? (0, 0) : (Data.seasonSteakWin, Data.seasonMaxSteakWin);
        (Data.seasonSteakWin, Data.seasonMaxSteakWin, Data.recordPeriodId) = (0, 0, next);
        cacheData.Save();
    }

    /// <summary>A device that is new to the player goes on with the run that the lobby knows.</summary>
    public async Task SyncStreakIfPending()
    {
        var (period, now) = (Data.recordPeriodId, World.Current.Clock.RealTime);
        if (cacheSync.Value.syncValue >= 0 || period <= 0 || now < m_reqSyncWinSteakTime || LoginMgr.Instance.IsOffline()) return;
        m_reqSyncWinSteakTime = now + SyncPause;
        if ((await Ask(RankNetApi.QueryCurrentWinSteak(new() { activityId = period })))?.result is not { } known
            || Data.recordPeriodId != period || cacheSync.Value.syncValue >= 0) return;
        Data.seasonSteakWin = Math.Max(Data.seasonSteakWin, known.currentWinSteakNum);
        Data.seasonMaxSteakWin = Math.Max(Data.seasonMaxSteakWin, known.maxWinSteakNum);
        cacheSync.Value.syncValue = known.currentWinSteakNum;
        using var piece = PlayerPrefsUtils.InOnePiece();
        cacheData.Save();
        cacheSync.Save();
    }

    /// <returns>null when there is no answer, or when another player is here by then</returns>
    static async Task<T?> Ask<T>(Promise<T> asked) where T : class
    {
        var player = LoginMgr.Instance.deviceId;
        try
        {
            var answer = await asked.ToTask();
            return player == LoginMgr.Instance.deviceId ? answer : null;
        }
        catch (LobbyFailure failure)
        {
            Debuger.LogError($"{Tag}{typeof(T).Name} Error: {failure.Message}");
            return null;
        }
    }
}

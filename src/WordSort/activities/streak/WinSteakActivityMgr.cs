using wordmsg;

namespace WordSort;

/// <summary>
/// The race for the most wins in a row, a new one each week. Wins count in the season that is on; the player sees it too, but stays with the
/// last one until its prize is his.
/// </summary>
public sealed partial class WinSteakActivityMgr : Singleton<WinSteakActivityMgr>
{
    const string Tag = "WinSteakSeasonRank--->";
    const int NoSeason = -1;

    readonly WinSteakInfoCache cacheData = new();
    readonly WinSteakSyncCache cacheSync = new();

    /// <summary>Which list the page shows: that of the season, or that of all time.</summary>
    public WinSteakRankType LastRankType { get; set; } = WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON;

    CacheData Data => cacheData.Value;
    RecordReceiveInfo? Record => Data.curRecord;
    static long Now => TimeHelper.GetServerTimeMs();

    // --- The season that the player sees

    /// <summary>0 for none.</summary>
    public int CurrentPeriodId() => Math.Max(0, Record?.periodId ?? 0);

    /// <summary>The player can see it: it is on, or was the last.</summary>
    public bool IsOpen() => UserAssetHub.LevelAsset.Level >= Data.unlockLevel && (IsRunning() || IsEnded());

    public bool IsRunning() => FindSeasonConfig(CurrentPeriodId()) is { } season && season.startTime <= Now && Now <= season.endTime;
    public bool IsEnded() => FindSeasonConfig(CurrentPeriodId()) is { } season && season.endTime < Now;

    /// <summary>In milliseconds since 1970; 0 without a season.</summary>
    public long SeasonEndTime() => FindSeasonConfig(CurrentPeriodId())?.endTime ?? 0;

    /// <summary>The lobby has told how it ended.</summary>
    public bool IsSeasonFinal() => Record is { periodId: > 0, serverIsFinal: true };

    /// <summary>The most wins in a row of this season.</summary>
    public int CurrentStreak() => Record switch
    {
        null => Data.endSeasonMaxSteakWin,
        { periodId: NoSeason } or { serverIsFinal: true } => Record.serverSteakWin,
        var record => Math.Max(record.serverSteakWin, record.periodId == Data.recordPeriodId ? Data.seasonMaxSteakWin : Data.endSeasonMaxSteakWin),
    };

    // --- The seasons

    IEnumerable<WinSteakRankConfigInfo> Seasons => new[] { Data.oldUserInfo, Data.preUserInfo, Data.curUserInfo, Data.nextUserInfo }.OfType<WinSteakRankConfigInfo>().Where(season => season.period > 0);

    WinSteakRankConfigInfo? FindSeasonConfig(int period) => Seasons.FirstOrDefault(season => season.period == period);

    /// <summary>The one that is on, or else the next. A clock that was ahead may have left later ones.</summary>
    WinSteakRankConfigInfo? CurrentOrNext => Seasons.Where(static season => season.endTime >= Now).MinBy(static season => season.period);

    /// <summary>Without the lobby the known ones stay.</summary>
    void LoadSeasonConfig()
    {
        if (UserMgr.Instance.IsBlack)
        {
            ActivityFolder.DeleteOfflineFiles();
            if (cacheData.Exists) cacheData.Delete();
            return;
        }
        if (LoginMgr.Instance.IsOffline() || ActivityConfigHub.GetWiningStreakRankLoader().config is not { } table || table.current != null && ReferenceEquals(table.current, Data.curUserInfo)) return;
        Data.oldUserInfo = FindSeasonConfig(CurrentPeriodId());
        (Data.unlockLevel, Data.preUserInfo, Data.curUserInfo, Data.nextUserInfo) = (table.unlockLevel, table.previous, table.current, table.next);
        cacheData.Save();
    }

    /// <summary>Loads what belongs to the present player. What the lobby said of a prize is asked anew: he may have another computer.</summary>
    public void Reload()
    {
        cacheData.Reload();
        cacheSync.Reload();
        if (Record is { hasReward: true } record) record.serverIsFinal = false;
    }

    /// <summary>The page is gone.</summary>
    public void ResetRankView() => (LastRankType, IsListShown) = (WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON, false);

    /// <summary>Brings everything up to date: tells the lobby what it doesn't know, and learns how the last season ended.</summary>
    public async Task QueryUserInfo(bool isLoginEnter)
    {
        LoadSeasonConfig();
        UpdateSeasonCounters();
        if (UserMgr.Instance.IsBlack) return;
        await SyncStreakIfPending();
        await SyncOfflineRecords();
        await SendClaim();
        // Another computer may have had a better run.
        if (isLoginEnter && IsRunning()) await QueryOwnSeasonIndex(CurrentPeriodId());
        await FollowSeason();
    }
}

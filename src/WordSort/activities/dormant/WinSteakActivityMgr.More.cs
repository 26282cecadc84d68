using wordmsg.activity;

namespace WordSort;

/// <summary>An activity with seasons, for who shows it.</summary>
public interface IActivityShowInfo
{
    long ActivityId { get; }
    int SeasonPeriodId { get; }
    bool CanClaimSeasonReward { get; }
    bool IsRunning();
    bool IsEnded();
    bool IsOpen();
    long SeasonEndTime();
}

public sealed partial class WinSteakActivityMgr : IActivityShowInfo
{
    public long ActivityId => CurrentPeriodId();
    public int SeasonPeriodId => CurrentPeriodId();
    public bool CanClaimSeasonReward => HasPendingSeasonReward();

    /// <summary>The season after another one is still to come or to end, as far as is known.</summary>
    public bool IsFollowingSeasonOpen(int period) => Seasons.FirstOrDefault(season => season.period > period) is not { endTime: > 0 } next || next.endTime >= Now;

    /// <summary>The lobby tells how the player stands, without having been asked.</summary>
    public void ApplyUserIndex(WinSteakQueryUserIndexInfo told)
    {
        if (Record is not { serverIsFinal: false } record || record.periodId != told.activityId) return;
        (record.lastRank, record.serverSteakWin, record.accessDetailTime) = (told.index, Math.Max(record.serverSteakWin, told.maxWinSteakNum), told.accessDetailTime);
        if (Data.recordPeriodId == told.activityId && FindSeasonConfig(told.activityId) is { } season && season.startTime <= told.accessDetailTime && told.accessDetailTime <= season.endTime)
            Data.seasonMaxSteakWin = Math.Max(Data.seasonMaxSteakWin, told.maxWinSteakNum);
        cacheData.Save();
    }
}

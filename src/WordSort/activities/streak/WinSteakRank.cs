/*
 * Two ranking lists share one row type here: the race of the current season and the longest runs
 * of all time. The abstract class turns the lobby's reply into an Answer, builds the page request
 * and makes the player's own row, while the two sealed classes supply the cache key, the own
 * score, the availability and the request itself. Each Ask awaits the sending of local results
 * before it requests a page, and FollowSeason makes the season's list load again when the season
 * has changed or ended.
 */
using Engine;
using wordmsg;
using wordmsg.activity;

namespace WordSort;

/// <summary>Players by their most wins in a row.</summary>
public abstract class WinSteakRank : RankingDataV2Base<UserWinSteakRankRecordPage>
{
    public override RankingTab GetRankingTab() => RankingTab.WinSteak;

    /// <summary>
    /// A failed reply, or one without a result, becomes an empty answer with own place 0 and total
    /// 0. A missing pageInfo costs only the total; the rows still count.
    /// </summary>
    protected static Answer Read(WinSteakRankPageResponse reply) =>
        reply is { success: true, result: { } page } ? new(page.record, page.userPageIndex, reply.pageInfo?.total ?? 0) : new([], 0, 0);

    protected static PageRequest Page(int page) => new() { page = page, count = RankingV2Mgr.PageMaxCount };

    protected override (long User, int Place) Describe(UserWinSteakRankRecordPage row) => (row.userId, row.index);

    /// <summary>
    /// Made from local values, SelfScore and SelfRank(), so the player has a row even when no
    /// loaded page contains him.
    /// </summary>
    public override UserWinSteakRankRecordPage BuildSelfRow()
    {
        UserMgr.Instance.GetLocalHead(out var avatar, out _);
        return new() { userId = UserMgr.Instance.UserId, userName = UserMgr.Instance.GetNickname(), winSteakNum = SelfScore, index = SelfRank(), avatar = avatar };
    }
}

/// <summary>The race that the player sees. With another season it begins anew.</summary>
public sealed class WinSteakSeasonRank : WinSteakRank
{
    static WinSteakActivityMgr Race => WinSteakActivityMgr.Instance;

    public override RankingType GetRankingType() => RankingType.Season;
    protected override string CacheKey => PPDefine.WinSteakSeasonRankInfo;
    protected override string LogTag => "WinSteakSeasonRank--->";
    protected override string Subject => $"{Race.CurrentPeriodId()}";
    protected override int SelfScore => Race.CurrentStreak();

    /// <summary>
    /// The period id goes into the request as activityId, so without a positive one there is no
    /// season to ask for.
    /// </summary>
    public override bool IsRankAvailable() => base.IsRankAvailable() && Race.CurrentPeriodId() > 0;

    protected override async Task<Answer> Ask(int page)
    {
        // The lobby must know the last run before it tells where the player stands.
        await Race.SyncOfflineRecords();
        return Read(await RankV2API.ReqWinSteakRankPage(new() { page = Page(page), activityId = Race.CurrentPeriodId() }).ToTask());
    }

    /// <summary>The player sees another season, or how this one has ended.</summary>
    public void FollowSeason()
    {
        // Another season redraws the list and loads it; the same season loads again only once it
        // has ended, and while it still runs nothing happens.
        if (ForgetOtherSubject()) EventDefine.OnRankPageRefresh.Invoke(GetRankingTab(), GetRankingType(), true);
        else if (!Race.IsEnded()) return;
        ResetRefreshTime();
        MarkPagesForRetry();
        RequestPage(1, force: false).Forget("asking for the season's ranking");
    }
}

/// <summary>The longest runs ever.</summary>
public sealed class WinSteakTotalRank : WinSteakRank
{
    public override RankingType GetRankingType() => RankingType.History;
    protected override string CacheKey => PPDefine.WinSteakTotalRankInfo;
    protected override string LogTag => "WinSteakTotalRank--->";
    protected override int SelfScore => UserAssetHub.LevelAsset.MaxStreak;

    public override bool IsRankAvailable() => base.IsRankAvailable() && RankActivityMgr.Instance.IsRankUnlocked(RankType.RANK_Winning_Streak_Total);

    protected override async Task<Answer> Ask(int page)
    {
        // SelfScore comes from this same asset, so its changes go out before the lobby is asked
        // for places.
        await UserAssetHub.LevelAsset.SendChanges();
        return Read(await RankV2API.ReqWinSteakAllRankPage(new() { page = Page(page) }).ToTask());
    }
}

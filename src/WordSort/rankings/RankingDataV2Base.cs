using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>
/// A ranking, as far as the player has seen it: pages from the first on, kept so that the last list is there at once. The lobby's pages
/// come at different times, but the own row always stands at the own place, and only there.
/// </summary>
/// <typeparam name="T">a row, as the lobby sends it</typeparam>
public abstract partial class RankingDataV2Base<T> where T : class
{
    public sealed class PageData
    {
        /// <summary>From 1.</summary>
        public long page { get; set; }
        public List<T> rankData { get; set; } = [];

        /// <summary>It may be out of date: it is asked for anew when the player comes near.</summary>
        public bool retry { get; set; }

        /// <summary>In milliseconds since 1970; 0 = never again.</summary>
        public long lastReqTime { get; set; }
    }

    /// <summary>What is kept beside the pages.</summary>
    public sealed class State
    {
        /// <summary>Of which season, or which region.</summary>
        public string subject { get; set; } = "";
        public int total { get; set; }
        public int selfIndex { get; set; } = NoPlace;
        public int pages { get; set; }
    }

    sealed class Cache<TRecord>(string key) : CacheWithKey<TRecord> where TRecord : notnull
    {
        protected override string RawKey => key;
    }

    /// <summary>What the lobby tells with a page.</summary>
    /// <param name="Place">the own one; 0 for none</param>
    /// <param name="Total">rows of the whole ranking</param>
    protected readonly record struct Answer(List<T> Rows, int Place, int Total);

    /// <summary>Between two requests of one page, and between two looks at the first one, in milliseconds.</summary>
    protected const int PageRequestInterval = 2000, RefreshInterval = 300_000;

    const int PageSize = RankingV2Mgr.PageMaxCount, NoPlace = -1;

    readonly Cache<State> kept;

    /// <summary>Each has its own record: to keep one costs the same at the end of a long list.</summary>
    readonly List<Cache<PageData>> keptPages = [];

    long lastReqTime;
    bool isReqRankData, isForceReq;

    /// <summary>With which the own place was asked for last.</summary>
    int scoreThen;

    /// <summary>Answers to questions of an earlier player are not for this one.</summary>
    int beginnings;

    List<PageData> RankData { get; set; } = [];

    /// <summary>Rows of the whole ranking; 0 while nothing is known.</summary>
    public int total { get; private set; }

    /// <summary>The own place; 0 or less for none.</summary>
    public int selfIndex { get; private set; } = NoPlace;

    protected RankingDataV2Base() => kept = new(CacheKey);

    /// <summary>Under which it is kept.</summary>
    protected abstract string CacheKey { get; }

    /// <summary>What is known of another one is of no use.</summary>
    protected virtual string Subject => "";

    public abstract RankingTab GetRankingTab();
    public abstract RankingType GetRankingType();
    protected abstract string LogTag { get; }

    protected abstract Task<Answer> Ask(int page);
    protected abstract (long User, int Place) Describe(T row);

    /// <summary>The own row as it is now, whatever the lobby knows of it.</summary>
    public abstract T BuildSelfRow();

    /// <summary>By which the player stands where he stands.</summary>
    protected abstract int SelfScore { get; }

    bool IsSelf(T row) => Describe(row).User == UserMgr.Instance.UserId;

    // --- What lists show

    public int LoadedRowCount() => RankData.Sum(page => page.rankData.Count);

    /// <param name="place">from 1</param>
    /// <returns>null while its page isn't loaded</returns>
    public T? GetRow(int place)
    {
        if (place < 1 || place > LoadedRowCount()) return null;
        return place == selfIndex ? BuildSelfRow() : RankData[(place - 1) / PageSize].rankData[(place - 1) % PageSize];
    }

    /// <summary>9999 for who is not among those that are shown.</summary>
    public int SelfRank() => selfIndex is >= 1 and <= RankingV2Mgr.MaxRanking ? selfIndex : 9999;

    // --- When to ask

    public virtual bool IsRankAvailable() =>
        !UserMgr.Instance.IsBlack && LoginMgr.Instance.IsOnline() && RankActivityMgr.Instance.IsAnyRankUnlocked();

    /// <summary>The player has come to a place: asks for the next page before it is seen.</summary>
    public void Prefetch(int place, bool scrollingDown)
    {
        if (place < 1 || place > total) return;
        var (page, on) = (PageOf(place), (place - 1) % PageSize + 1);
        if (!scrollingDown && page > 1 && on <= RankingV2Mgr.AheadCount) RequestPageIfDue(page - 1);
        if (scrollingDown && page < PageOf(total) && on >= PageSize - RankingV2Mgr.AheadCount) RequestPageIfDue(page + 1);
    }

    public void RequestNextPage()
    {
        if (LoadedRowCount() is var loaded && loaded < total) RequestPageOnce(PageOf(loaded + 1)).Forget("asking for the next page of a ranking");
    }

    public static int PageOf(int place) => (place + PageSize - 1) / PageSize;

    public void RequestPageIfDue(int page)
    {
        if (RankData.Find(known => known.page == page) is not { } known) RequestNextPage();
        else if (known.retry && Now - known.lastReqTime > PageRequestInterval)
        {
            known.lastReqTime = Now;
            RequestPage(page, force: true).Forget("asking again for a page of a ranking");
        }
    }

    /// <summary>One at a time.</summary>
    async Task RequestPageOnce(int page)
    {
        if (isForceReq || !IsRankAvailable()) return;
        isForceReq = true;
        var mine = beginnings;
        try { await RequestPage(page, force: true); }
        finally
        {
            if (mine == beginnings) isForceReq = false;
        }
    }

    /// <summary>Each loaded page is asked for once more when the player comes near.</summary>
    public void MarkPagesForRetry()
    {
        foreach (var page in RankData) page.retry = true;
    }

    /// <summary>The next look asks the lobby.</summary>
    public void ResetRefreshTime() => lastReqTime = 0;

    /// <param name="force">Also when the player has looked a moment ago. Without it, only after five minutes, or when his score has changed.</param>
    public async Task RequestPage(int page, bool force)
    {
        if (!IsRankAvailable()) return;
        ForgetOtherSubject();
        if (!force)
        {
            if (isReqRankData || Now - lastReqTime <= RefreshInterval && SelfScore == scoreThen) return;
            (isReqRankData, lastReqTime, scoreThen) = (true, Now, SelfScore);
        }
        var (mine, succeeded) = (beginnings, false);
        try
        {
            page = Math.Max(page, 1);
            var answer = await Ask(page);
            if (mine != beginnings) return;
            if (answer.Rows.Count > PageSize) answer.Rows.RemoveRange(PageSize, answer.Rows.Count - PageSize);
            if (answer.Rows.Count > 0) Apply(page, answer);
            succeeded = true;
        }
        catch (Exception failure)
        {
            if (failure is not LobbyFailure) Log.Exception(failure, $"asking for page {page} of {CacheKey}");
            if (mine != beginnings) return;
            ResetRefreshTime();
        }
        if (!force) isReqRankData = false;
        EventDefine.OnRankPageRefresh.Invoke(GetRankingTab(), GetRankingType(), succeeded);
        // The player has won something since, and was told to wait for this answer.
        if (!force && succeeded && SelfScore != scoreThen) await RequestPage(1, force: false);
    }

    static long Now => TimeHelper.GetServerTimeMs();

    // --- What the lobby tells

    void Apply(int page, Answer answer)
    {
        total = answer.Total;
        var place = answer.Place;
        foreach (var (at, row) in answer.Rows.Index())
        {
            var (user, stands) = Describe(row);
            // The own row at another place, or another's at the own one.
            if (IsSelf(row) == (stands == place)) continue;
            RankingV2Mgr.Log(LogTag, string.Format(CultureInfo.InvariantCulture,
                "page:{0}用户数据异常 当前用户userId:{1} 当前用户名次:{2} rankData用户Id:{3}  rankData名次:{4}", page, UserMgr.Instance.UserId, place, user, stands));
            if (IsSelf(row)) place = (page - 1) * PageSize + at + 1;
        }
        var changed = MoveSelf(place);
        AddPageData(new() { page = page, rankData = answer.Rows });
        Keep(changed ? 0 : page - 1, changed ? RankData.Count : page);
    }

    /// <summary>Between the old and the new place all others move on by one.</summary>
    /// <returns>whether rows have moved</returns>
    bool MoveSelf(int place)
    {
        var before = selfIndex;
        selfIndex = place;
        if (place == before) return false;
        var rows = RankData.SelectMany(page => page.rankData).ToList();
        var (count, was) = (rows.Count, rows.RemoveAll(IsSelf) > 0);
        if (place >= 1 && place <= count) rows.Insert(place - 1, BuildSelfRow());
        else if (!was) return false;
        foreach (var (index, page) in RankData.Index())
        {
            page.rankData = [.. rows.Skip(index * PageSize).Take(Math.Min(PageSize, count - index * PageSize))];
            page.retry = true;
        }
        RankData.RemoveAll(page => page.rankData.Count == 0);
        return true;
    }

    void AddPageData(PageData data)
    {
        var known = RankData.FindIndex(page => page.page == data.page);
        var expected = Math.Min(PageSize, total - (data.page - 1) * PageSize);
        if (known >= 0 && data.rankData.Count < RankData[known].rankData.Count && data.rankData.Count < expected)
            RankingV2Mgr.Log(LogTag, $"AddPageData Error page:{data.page}  当前页服务端返回数据量小于本地数据量，数据丢弃");
        else if (known >= 0)
        {
            RankData[known] = data;
            // It has become the last one: the ranking is shorter than before.
            if (data.rankData.Count < PageSize) RankData.RemoveRange(known + 1, RankData.Count - known - 1);
        }
        // Only behind a whole page: places are counted through.
        else if (data.page == RankData.Count + 1 && LoadedRowCount() == RankData.Count * PageSize) RankData.Add(data);
    }

    // --- What is kept

    /// <summary>Begins with what the player saw last.</summary>
    public void Init()
    {
        ResetData();
        kept.Reload();
        var state = kept.Value;
        if (state.subject != Subject) return;
        for (var number = 1; number <= state.pages; number++)
        {
            var page = PageCache(number).Value;
            if (page.page != number || page.rankData.Count is 0 or > PageSize) break;
            page.lastReqTime = 0;
            RankData.Add(page);
        }
        if (RankData.Count == state.pages) (total, selfIndex) = (state.total, state.selfIndex);
        else RankData = [];
    }

    /// <returns>whether another one was known</returns>
    protected bool ForgetOtherSubject()
    {
        if (kept.Value.subject == Subject) return false;
        ResetData();
        Keep(0, 0);
        return true;
    }

    /// <summary>Nothing is known.</summary>
    void ResetData()
    {
        beginnings++;
        (lastReqTime, isReqRankData, isForceReq) = (0, false, false);
        (RankData, total, selfIndex) = ([], 0, NoPlace);
    }

    Cache<PageData> PageCache(int number)
    {
        while (keptPages.Count < number) keptPages.Add(new($"{CacheKey}_{keptPages.Count + 1}"));
        return keptPages[number - 1];
    }

    /// <summary>Keeps the pages that have changed.</summary>
    void Keep(int from, int to)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        for (var index = from; index < Math.Min(to, RankData.Count); index++) PageCache(index + 1).Value = RankData[index];
        kept.Value = new() { subject = Subject, total = total, selfIndex = selfIndex, pages = RankData.Count };
    }
}

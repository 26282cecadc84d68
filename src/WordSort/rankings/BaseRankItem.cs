using Engine;

namespace WordSort;

/// <summary>
/// A ranking that comes page by page while the player scrolls. Whoever is faster than the lobby sees a row of raw clay at the end, until
/// the next page is there.
/// </summary>
public abstract class BaseRankItem<TData, TItem> : RankTabBase<TData, TItem> where TData : class where TItem : RankListItemBase<TData>
{
    /// <summary>The waiting row; higher where the own row lies over it.</summary>
    const float WaitHeightMin = 120, WaitHeightMax = 300;

    /// <summary>Free space behind the last row, and with the words that end the list.</summary>
    const float Rest = 45, RestWithWords = 167;

    /// <summary>In seconds: until waiting is given up, from then on without asking, and after a failure.</summary>
    const float WaitTime = 8, WaitPause = 0.75f, RetryTime = 2.1f;

    Tween? patience, retry;
    bool _isReqing, enable_WaitAnim = true;
    float lastOffset;

    public SceneObject _reqWaiting = null!;

    /// <summary>Closes the list; its words are only said behind the last place that there is.</summary>
    public SceneObject _end = null!, _endWords = null!;

    /// <summary>Rows of raw clay while nothing is known, and why.</summary>
    public SceneObject _unknown = null!, _noNetworkGo = null!;

    static bool CanRequest => !UserMgr.Instance.IsBlack && LoginMgr.Instance.IsOnline();

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.OnRankPageRefresh, OnRankPageRefresh);
        TakeBack(HideWaitRow);
    }

    /// <summary>Shows the chosen ranking from its top.</summary>
    protected void ShowAll()
    {
        HideWaitRow();
        HideJumpButton();
        var source = GetRankData();
        source.MarkPagesForRetry();
        ShowUnknown(failed: false);
        lastOffset = 0;
        SetTrailing();
        scrollList.SetRowAddAni(source.LoadedRowCount(), toTop: true);
        UpdateSelfRow(animate: true);
        Refresh();
    }

    void Refresh() => GetRankData().RequestPage(1, force: false).Forget("refreshing a ranking");

    void ShowUnknown(bool failed)
    {
        _unknown.ActiveSelf = GetRankData().LoadedRowCount() == 0;
        _noNetworkGo.ActiveSelf = _unknown.ActiveSelf && (failed || LoginMgr.Instance.IsOffline() || HttpRequestMgr.Instance.isWeakNet);
    }

    void OnRankPageRefresh(RankingTab tab, RankingType type, bool ok)
    {
        var source = GetRankData();
        if (tab != source.GetRankingTab() || type != source.GetRankingType())
        {
            // The lobby answers: after a time without it, this one can come, too.
            if (ok) Refresh();
            return;
        }
        ShowUnknown(failed: !ok);
        if (ok) ShowChanged();
        else if (_isReqing) retry = this.After(RetryTime, source.RequestNextPage);
    }

    /// <summary>What is seen stays where it is.</summary>
    protected virtual void ShowChanged()
    {
        HideWaitRow();
        SetTrailing();
        scrollList.SetRowCount(GetRankData().LoadedRowCount(), toTop: false, stop: false);
        UpdateSelfRow();
    }

    protected override void OnScrollChanged()
    {
        base.OnScrollChanged();
        if (IsJumping) return;
        var (source, offset) = (GetRankData(), scrollRect.Offset.Y);
        var down = offset >= lastOffset;
        lastOffset = offset;
        source.Prefetch(PlaceAt(down ? offset + scrollRect.ViewSize.Y : offset), down);
        if (scrollList.IsCanScroll && offset >= scrollRect.End.Y - 1 && source.LoadedRowCount() < source.total && enable_WaitAnim && CanRequest)
        {
            ShowWaitRow();
            source.RequestNextPage();
        }
    }

    /// <summary>Whose row is there, as far as there is one.</summary>
    int PlaceAt(float offset) =>
        Math.Clamp((int)((offset - scrollList.TopPadding) / (_selfTopItem.Box.Height + scrollList.Spacing)) + 1, 1, Math.Max(1, scrollList.Count));

    // --- The end of the list

    /// <summary>The own row lies over the end for as long as the list doesn't reach it.</summary>
    float OwnRowAtEnd => SelfRow < 0 ? WaitHeightMax - WaitHeightMin : 0;

    void SetTrailing()
    {
        var source = GetRankData();
        _endWords.ActiveSelf = source.total == RankingV2Mgr.MaxRanking && source.LoadedRowCount() == source.total;
        (_reqWaiting.ActiveSelf, _end.ActiveSelf) = (_isReqing, !_isReqing);
        var shown = (_isReqing ? _reqWaiting : _end).Box;
        shown.Height = OwnRowAtEnd + (_isReqing ? WaitHeightMin : _endWords.ActiveSelf ? RestWithWords : Rest);
        scrollList.LastChildObj = shown;
    }

    void ShowWaitRow()
    {
        if (_isReqing) return;
        _isReqing = true;
        SetTrailing();
        scrollList.SetRowCount(scrollList.Count, toTop: false, stop: false);
        patience?.Kill();
        patience = this.After(WaitTime, OnNextPageTimeout);
    }

    void HideWaitRow()
    {
        (_isReqing, enable_WaitAnim) = (false, true);
        patience?.Kill();
        retry?.Kill();
    }

    void OnNextPageTimeout()
    {
        ShowChanged();
        enable_WaitAnim = false;
        patience = this.After(WaitPause, () =>
        {
            enable_WaitAnim = true;
            OnScrollChanged();
        });
    }
}

namespace WordSort;

/// <summary>At the cup of the lobby's bar: a prize waits, or the rankings have just opened.</summary>
public sealed class RankRedDot : NavRedDot
{
    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.RankRedDot, RefreshRedDot);
        this.Listen(EventDefine.RankTips, ShowTips);
        RefreshRedDot();
    }

    void RefreshRedDot() => redPoint.ActiveSelf = WinSteakActivityMgr.Instance.HasPendingSeasonReward();

    void ShowTips(bool show)
    {
        if (ShowTip(show)) PopIn();
        if (show) RankingV2Mgr.Instance.RefreshAllRanks(includeSeason: true);
    }
}

using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>At the cup of the lobby's bar: a prize waits, or the rankings have just opened.</summary>
public sealed class RankRedDot : Component
{
    public SceneObject redPoint = null!, tips = null!;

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
        tips.ActiveSelf = show;
        if (!show) return;
        World.Current.Tweens.Kill(tips);
        tips.Box.Scale = Vector3.Zero;
        new Sequence().TieTo(tips).Append(tips.Box.ScaleTo(1.2f, 0.3f)).Append(tips.Box.ScaleTo(1, 0.2f));
        RankingV2Mgr.Instance.RefreshAllRanks(includeSeason: true);
    }
}

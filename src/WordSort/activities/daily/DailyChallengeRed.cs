using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>At the calendar of the lobby's bar: a new piece waits, until the player has looked in.</summary>
public sealed class DailyChallengeRed : Component
{
    public SceneObject redPoint = null!, tips = null!;

    static DailyChallengeMgr Challenge => DailyChallengeMgr.Instance;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.DailyChallengeRedDot, Refresh);
        // A new day brings a new piece.
        this.Listen(EventManager.Instance.WordDailyChallengeRefresh, Refresh);
        Refresh();
    }

    void Refresh()
    {
        // Not before the player has seen its lock spring.
        var isOpen = Challenge.IsUnlocked() && Get<MainNavItem>()!.icon.Owner.ActiveSelf;
        redPoint.ActiveSelf = tips.ActiveSelf = isOpen && Challenge.IsEntryUnclicked();
        World.Current.Tweens.Kill(tips);
        tips.Box.Scale = Vector3.One;
        if (!tips.ActiveSelf || Challenge.HasPlayedAniToday()) return;
        tips.Box.Scale = Vector3.Zero;
        new Sequence().TieTo(tips).Append(tips.Box.ScaleTo(1.2f, 0.3f)).Append(tips.Box.ScaleTo(1, 0.2f));
        Challenge.MarkAniPlayed();
    }
}

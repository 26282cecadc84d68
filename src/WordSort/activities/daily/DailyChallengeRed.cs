namespace WordSort;

/// <summary>At the calendar of the lobby's bar: a new piece waits, until the player has looked in.</summary>
public sealed partial class DailyChallengeRed : NavRedDot
{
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
        redPoint.ActiveSelf = isOpen && Challenge.IsEntryUnclicked();
        if (!ShowTip(redPoint.ActiveSelf) || Challenge.HasPlayedAniToday()) return;
        PopIn();
        Challenge.MarkAniPlayed();
    }
}

/*
 * Decides which ranking cards are visible, stacks them from the top down and fills their podiums
 * from rows already loaded. Refresh switches the cards on or off, lets Arrange place them, then
 * passes each visible card a function that looks up a player by place. An answered page request or
 * a change of the top three runs it again without the entrance, while a change of the banner only
 * needs Arrange.
 */
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>The cards of the ranking page, one for each ranking that is open. One alone has a shelf below it, as far as there is room.</summary>
public sealed class RankTypeSwitchUI : Component
{
    const float AnimIntervalTime = 0.1f;

    /// <summary>Above the first card, above one alone, between two, and below the last.</summary>
    const float Before = 16, BeforeOne = 52, Between = 40, After = 80;

    public RankTypeSwitchUIItem levels = null!, winSteak = null!;
    public ActivityCommonTimer countdown = null!;
    public SceneObject clock = null!;
    public Box content = null!, shelf = null!;

    static WinSteakActivityMgr Race => WinSteakActivityMgr.Instance;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.OnRankTopThreeChange, Refresh);
        this.Listen(EventDefine.BannerAdStateChange, Arrange);
        this.Listen(EventDefine.OnRankPageRefresh, (_, _, ok) =>
        {
            if (ok) Refresh();
        });
    }

    void Refresh() => Refresh(animate: false);

    public void Refresh(bool animate)
    {
        var rules = RankActivityMgr.Instance;
        // Both switches come before Arrange, which counts and places only active cards.
        winSteak.Owner.ActiveSelf = Race.IsOpen() || rules.IsRankUnlocked(RankType.RANK_Winning_Streak_Total);
        levels.Owner.ActiveSelf = rules.IsRankUnlocked(RankType.RANK_SCENE_LEVEL);
        Arrange();
        if (winSteak.Owner.ActiveSelf)
        {
            winSteak.Show(animate, delay: 0, WinSteakPodium);
            ShowCountdown();
        }
        if (levels.Owner.ActiveSelf) levels.Show(animate, winSteak.Owner.ActiveSelf ? AnimIntervalTime : 0, LevelsPodium);
    }

    void Arrange()
    {
        // The streak card comes first, so it stands on top whenever both are open. With two cards
        // 300 high, they lie at -16 and -356, and the content is 736 high plus the banner's room.
        Box[] cards = [.. new[] { winSteak, levels }.Where(card => card.Owner.ActiveSelf).Select(card => card.Box)];
        var top = cards.Length == 1 ? BeforeOne : Before;
        foreach (var card in cards)
        {
            card.AnchoredPosition = new(0, -top);
            top += card.Height + Between;
        }
        content.Height = top - Between + After + (ModuleCenter.GetAdsModule()?.BannerRoom ?? 0);
        shelf.Owner.ActiveSelf = cards.Length < 2;
    }

    void ShowCountdown()
    {
        // An end time of 0 means no season is known: the timer is stopped before the fixed text
        // goes in, and the clock stays hidden.
        var known = Race.SeasonEndTime() > 0;
        clock.ActiveSelf = known && Race.IsRunning();
        if (known) countdown.SetTime(Race.SeasonEndTime(), Refresh);
        else
        {
            countdown.ClearTimeTask();
            countdown.txtTime.Content = LangMgr.Instance.GetUIText("rank_who");
        }
    }

    static PodiumPlayer? LevelsPodium(int place) => RankingV2Mgr.Instance.PlayerWorldRank.GetRow(place) is { } row
        ? new(row.userId, row.userNickname, row.avatar, row.avatarType) : null;

    static PodiumPlayer? WinSteakPodium(int place) => RankingV2Mgr.Instance.WinSteakSeasonRank.GetRow(place) is { } row
        ? new(row.userId, row.userName, row.avatar, AvatarType.BUILT_IN) : null;
}

/*
 * Switches between the ranking cards and the list behind each one, and owns the single tip that
 * leads to a player's card. Which list is open isn't stored: Open reads it from the active owners,
 * so cards and lists must be switched together, as ShowSubPage and CloseSubPage do. Rows reach the
 * tip through Instance, which is set in InitComponents.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The page of the rankings: a card for each, with its three best, and behind it the list.</summary>
public sealed class RankUI : LobbyTabBaseUI
{
    static readonly PerWorldReference<RankUI> instance = new();

    ButtonTip? tip;
    long tipUser;

    public RankTypeSwitchUI _rankTypeSwitchUI = null!;

    public TabBase levelsRanking = null!, winSteakRanking = null!;

    /// <summary>Null until the page has been shown.</summary>
    public static RankUI? Instance => instance.Value;

    TabBase? Open => levelsRanking.Owner.ActiveSelf ? levelsRanking : winSteakRanking.Owner.ActiveSelf ? winSteakRanking : null;

    protected override void InitComponents()
    {
        base.InitComponents();
        instance.Value = this;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(_rankTypeSwitchUI.levels.button, () => ShowSubPage(levelsRanking));
        this.Listen(_rankTypeSwitchUI.winSteak.button, () => ShowSubPage(winSteakRanking));
    }

    public override void MakeReady()
    {
        // Only for a page that hasn't registered itself yet and isn't on display; otherwise
        // switching it off again would hide what the player is looking at.
        if (Instance != null || Owner.ActiveSelf || !RankActivityMgr.Instance.IsAnyRankUnlocked()) return;
        Owner.ActiveSelf = true;
        Owner.ActiveSelf = false;
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // The cards are drawn at once from the rows already held; answers to the requests below
        // redraw them later through OnRankPageRefresh.
        _rankTypeSwitchUI.Refresh(animate: true);
        WinSteakActivityMgr.Instance.ReceiveSeasonReward().Forget("asking for the season's prize");
        RankingV2Mgr.Instance.RefreshAllRanks(includeSeason: true);
        WinSteakActivityMgr.Instance.SyncStreakIfPending().Forget("asking for the run that the lobby knows");
    }

    public override void OnNavOut()
    {
        CloseSubPage();
        base.OnNavOut();
        WinSteakActivityMgr.Instance.CheckSeasonEnd();
    }

    /// <summary>A prize goes home.</summary>
    protected override Vector3 OtherPropsPos => MainNavBar.Instance!.navItems[(int)MainNav.Home].icon.WorldPosition;

    protected override void Destroyed()
    {
        WinSteakActivityMgr.Instance.ResetRankView();
        base.Destroyed();
    }

    // --- Lists

    void ShowSubPage(TabBase page)
    {
        TrackEvent.TrackRankingTab((int)page.Kind);
        MainUI.Instance?.ControlNavBar(false);
        _rankTypeSwitchUI.Owner.ActiveSelf = false;
        page.Display();
    }

    /// <summary>Back to the cards.</summary>
    public void CloseSubPage()
    {
        // Tips go even when no list is open, so OnNavOut can call this in either state.
        HideTips();
        if (Open is not { } page) return;
        page.Close();
        _rankTypeSwitchUI.Owner.ActiveSelf = true;
        _rankTypeSwitchUI.Refresh(animate: false);
        MainUI.Instance?.ControlNavBar(true);
    }

    public override void OnVirtualReturnButtonClick() => CloseSubPage();

    // --- The way to a player's card

    /// <summary>A second tap on the same player closes it.</summary>
    /// <param name="position">of his portrait, in the world</param>
    /// <param name="above">where the tip has more room</param>
    public void ShowButtonTip(long userId, Vector3 position, bool above)
    {
        // Must be read before HideTips, which ends the showing it tests. Tapping player 7 twice
        // opens and closes the tip; tapping 7 and then 8 moves it to 8. A tap on the player's own
        // row only closes what was open.
        var again = tip?.IsShow() == true && tipUser == userId;
        HideTips();
        if (again || userId == UserMgr.Instance.UserId) return;
        tipUser = userId;
        tip ??= ButtonTip.Create(Owner);
        if (tip == null) return;
        tip.Visiting = () =>
        {
            // Open is read when the visit happens, not when the tip is set up.
            if (Open is { } page) TrackEvent.TrackRankingButton("view_profile", 100088, (int)page.Tab + 1, (int)page.Region, userId, isCash: false, club: 0);
        };
        tip.SetData(guildId: 0, userId);
        tip.SetPos(position, above);
    }

    /// <summary>
    /// Does nothing while there is no page or no tip yet, so rows can use it directly as their tap
    /// action.
    /// </summary>
    public static void HideTips() => Instance?.tip?.Hide();
}

using System.Collections;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// The lobby's bar, which shows one of the pages. They are the children of one object, in the order of <see cref="MainNav"/>.
/// </summary>
public sealed class MainNavBar : Component
{
    static readonly PerWorldReference<MainNavBar> instance = new();

    /// <summary>The bar shows no page yet, and has nowhere to slide from.</summary>
    bool first = true;

    public SceneObject pages = null!;
    public List<MainNavItem> navItems = [];
    public MainNavAnim navAnim = null!;

    /// <summary>Null outside the lobby.</summary>
    public static MainNavBar? Instance => instance.Value;

    public MainNav NowNav { get; private set; } = MainNav.Home;

    /// <summary>While the plate of the chosen page slides.</summary>
    public bool IsPlaying => navAnim.IsPlaying;

    protected override void Created()
    {
        base.Created();
        instance.Value = this;
        foreach (var (index, item) in navItems.Index()) item.Init((MainNav)index, OnNavItemClick);
        this.Listen(EventManager.Instance.languageChanged, _ => navAnim.Init(NowNav));
    }

    protected override void Started()
    {
        base.Started();
        foreach (var page in pages.GetInChildren<LobbyTabBaseUI>()) page.Adaptive();
    }

    // --- Pages

    public LobbyTabBaseUI? GetNavUI(MainNav page) =>
        (int)page >= 0 && (int)page < pages.Children.Count ? pages.Children[(int)page].Get<LobbyTabBaseUI>() : null;

    /// <summary>One in each frame.</summary>
    public IEnumerator MakePagesReady()
    {
        foreach (var page in pages.GetInChildren<LobbyTabBaseUI>())
        {
            page.MakeReady();
            yield return null;
        }
    }

    public bool CheckPage(MainNav page) => NowNav == page;

    /// <summary>What is no page is told to the log.</summary>
    bool IsPage(MainNav page)
    {
        if ((int)page >= 0 && (int)page < navItems.Count) return true;
        Debug.LogError($"RefreshCurPage Instance:{Instance == null} navInt:{(int)page}");
        return false;
    }

    /// <param name="force">enter the page anew when it is the one that is shown</param>
    /// <param name="arg">told to the page</param>
    /// <param name="immediately">without the plate sliding there</param>
    public void NavTo(MainNav page, bool force = false, SValue arg = default, bool immediately = false)
    {
        if (page == MainNav.Rank && LoginMgr.Instance.LoginInfo.Value.isBlack)
        {
            UIManager.Instance.ShowNoNetworkToast();
            return;
        }
        if (page == NowNav && !force || !IsPage(page)) return;
        UIManager.Instance.CloseToast();
        var old = NowNav;
        NowNav = page;
        if (first || old != page) ShowOnBar(old, page, immediately || first);
        first = false;
        if (page == MainNav.Home) TempPropHelp.Instance.Clear();
        if (old != page) GetNavUI(old)?.OnNavOut();
        UIHelper.SetMultiTouch(page == MainNav.Home);
        GetNavUI(page)?.Display(arg);
        if (page == MainNav.Home && old != page) GetNavUI(page)?.ReversePlayTweeners();
        EventDefine.OnGuideUIRefresh.Invoke();
    }

    void ShowOnBar(MainNav old, MainNav page, bool immediately)
    {
        navItems[(int)old].UnSelect(immediately);
        navItems[(int)page].Select(immediately);
        if (immediately) navAnim.Init(page);
        else navAnim.AnimTo(old, page);
    }

    /// <summary>Shows anew what a page shows, when the player sees it. The others do so when they are entered.</summary>
    public void RefreshCurPage(MainNav page, SValue arg = default)
    {
        if (IsPage(page) && CheckPage(page) && GetNavUI(page) is { Owner.Active: true } shown) shown.Refresh(arg);
    }

    /// <summary>Something that the home page tells of has changed.</summary>
    public static void RefreshHome(RefreshType what) => Instance?.RefreshCurPage(MainNav.Home, SValue.FromEnum(what));

    void OnNavItemClick(MainNav page)
    {
        if (page == MainNav.Rank && NowNav != MainNav.Rank) TrackEvent.TrackPageEnterFromEntrance(GetTackPageName(NowNav), enterWay: 1, entrance: 1);
        // The daily challenge wants to know from where the player comes.
        NavTo(page, arg: page == MainNav.DailyChallenge ? GetTackPageName(NowNav) : default(SValue));
    }

    /// <summary>As reports call a page.</summary>
    public static string GetTackPageName(MainNav page) => page switch
    {
        MainNav.DailyChallenge => "collection_page",
        MainNav.Home => "home_page",
        MainNav.Rank => "ranking_page",
        _ => "",
    };

    // --- Locks

    public void RefreshUnlockState()
    {
        foreach (var item in navItems) item.RefreshUnlockState();
    }

    public void RefreshUnlockState(MainNav page)
    {
        if (IsPage(page)) navItems[(int)page].RefreshUnlockState();
    }

    // --- Where things are, for what flies there

    public Vector3 GetHomePropPos(long propId) => GetNavUI(NowNav)?.GetPropTargetPos(propId) ?? default;
    public CurrencyDuangEffect? GetGoldEffect() => GetNavUI(NowNav)?.Counters?.GetGoldEffect();
    public CurrencyDuangEffect? GetLifeEffect() => GetNavUI(NowNav)?.Counters?.GetLifeEffect();
}

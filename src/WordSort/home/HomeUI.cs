using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The lobby's home page: the window on the sea, the way into the next level, and what a won level brought.</summary>
public sealed partial class HomeUI : LobbyTabBaseUI
{
    static readonly PerWorldReference<HomeUI> instance = new();

    public HomeTop homeTop = null!;
    public HomeLevel homeLevel = null!;
    public HomeLeft homeLeft = null!;
    public HomeRight homeRight = null!;

    /// <summary>The height that the buttons at the sides have.</summary>
    public Box rectBtnArea = null!;

    public static HomeUI? Instance => instance.Value;

    public override HomeTop Counters => homeTop;

    protected override void InitComponents()
    {
        base.InitComponents();
        instance.Value = this;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(EventDefine.MainNavFinish, OnMainNavFinish);
        this.Listen(EventManager.Instance.lostNet, RefreshSides);
    }

    /// <summary>The player has left for another page or for a level: no coin, sound or popup follows.</summary>
    protected override void RemoveListeners()
    {
        StopReturn();
        EventManager.Instance.onCoinEffectInterrupt.Invoke();
        HomeMgr.Instance.ImmediateClearAni();
        base.RemoveListeners();
    }

    // --- Ways in

    /// <param name="arg">an <see cref="EnterHomeType"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        switch (arg.Type == SValue.eType.Nil ? EnterHomeType.None : arg.GetEnum<EnterHomeType>())
        {
            case EnterHomeType.Match: EnterFromMatch(); break;
            case EnterHomeType.Login: EnterFromLogin(); break;
            default:
                StopReturn();
                HomeMgr.Instance.ImmediateClearAni();
                ActivityMgr.Instance.RefreshAll();
                Refresh(RefreshType.All);
                ActivityMgr.Instance.QueryActivities();
                break;
        }
    }

    void EnterFromLogin()
    {
        Refresh(RefreshType.All);
        // A new player came to play.
        if (UserAssetHub.LevelAsset.Level == 0)
        {
            ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, UserAssetHub.LevelAsset.NextLevel()));
            return;
        }
        ConfigHub.GetMallLoader().UpDateMallInfo();
        if (LoginMgr.Instance.ActiveType == 2) LoginHelper.ShowDeletionCancelledDialog();
        if (AsksToKeepAccount()) return;
        // Once the page is there to be seen. A win that the last run could not bring home comes first.
        this.After(SceneChange.Seconds, () =>
        {
            if (!_inGameBackAnim) Rest();
        });
        SupportMgr.Instance.CheckModuleUpdate(wordmsg.game.Module.MODULE_ALL, null);
    }

    void OnMainNavFinish()
    {
        if (MainNavBar.Instance!.CheckPage(MainNav.Home)) OfferWhatWaits();
    }

    /// <summary>Nothing goes on any more: now guides and popups may come.</summary>
    void Rest()
    {
        HomeMgr.Instance.HideMask();
        _inGameBackAnim = false;
        OfferWhatWaits();
    }

    /// <summary>An account whose deletion is pending comes before all else.</summary>
    static bool AsksToKeepAccount()
    {
        if (LoginMgr.Instance.ActiveType != 1) return false;
        LoginHelper.ShowActivateUI();
        return true;
    }

    static void OfferWhatWaits()
    {
        // The player was in a level when he signed in.
        if (AsksToKeepAccount()) return;
        GuideMgr.Instance.StartGuide(LocalGuideType.LEVEL_10);
        if (!GuideMgr.Instance.IsGuideRunning(includeWeak: false)) GuideMgr.Instance.StartGuide(LocalGuideType.WeakHomeLevelBtn);
        // Guides keep popups away as long as they show something.
        PopUpMgr.Instance.StartPopUpRound(PopUpMgr.MaxPopUpCount);
    }

    // --- What it shows

    /// <param name="arg">a <see cref="RefreshType"/></param>
    public override void Refresh(SValue arg)
    {
        base.Refresh(arg);
        if (arg.Type != SValue.eType.Nil) Refresh(arg.GetEnum<RefreshType>());
    }

    void Refresh(RefreshType kind)
    {
        if (kind is RefreshType.All or RefreshType.ButtomBtn)
        {
            homeLevel.UpdateLevel();
            homeLevel.UpdateBtnSelectProps();
        }
        if (kind is RefreshType.All or RefreshType.Head) EventDefine.RefreshHomeHead.Invoke();
        homeLeft.Refresh(kind);
        homeRight.Refresh(kind);
        FitSides();
    }

    void RefreshSides() => Refresh(RefreshType.All);

    /// <summary>Both columns shrink when one has more buttons than there is room for. The space below the last one may stick out.</summary>
    void FitSides()
    {
        const float stickingOut = 1.05f;
        var needed = Math.Max(homeLeft.GetBtnHeight(), homeRight.GetBtnHeight());
        var scale = Math.Min(1, rectBtnArea.Height / needed * stickingOut);
        homeLeft.SetBtnScale(scale);
        homeRight.SetBtnScale(scale);
    }

    /// <summary>Tools belong to the next level.</summary>
    protected override Vector3 OtherPropsPos => homeLevel.GetLevelPos();
}

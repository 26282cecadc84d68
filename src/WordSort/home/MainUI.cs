using System.Collections;
using Engine;

namespace WordSort;

/// <summary>
/// The lobby: its bar, the pages that the bar shows, and the way back from a level. It is part of the scene and stays active during a
/// level; only its panel is off then, so that nothing of it moves, sounds or is drawn behind the words.
/// </summary>
public sealed partial class MainUI : SceneUI
{
    /// <summary>For so long after it appears, in seconds, a tap that was meant for the last screen does nothing here.</summary>
    const float BlockSeconds = 0.5f;

    static readonly PerWorldReference<MainUI> instance = new();

    Tween? unblocking;

    public MainNavBar navBar = null!;

    /// <summary>In the order of <see cref="eMaskType"/>.</summary>
    public List<SceneObject> masks = [];

    /// <summary>Null outside the lobby.</summary>
    public static MainUI? Instance => instance.Value;

    /// <summary>The level button ignores taps.</summary>
    public bool blockOperate { get; private set; } = true;

    static string ToastKey => PPDefine.LobbyCache + LoginMgr.Instance.deviceId;

    protected override void InitComponents()
    {
        base.InitComponents();
        // Tests and pictures open the scene alone, without a player.
        if (GameMain.Inst == null)
        {
            m_panel!.ActiveSelf = false;
            return;
        }
        instance.Value = this;
        LevelHelper.BackToLobby();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(EventManager.Instance.OnWordBackToLobby, OnBackFromLevel);
        this.Listen(EventManager.Instance.UIShow, OnUIShow);
    }

    protected override void Started()
    {
        base.Started();
        if (Instance != this) return;
        navBar.NavTo(MainNav.Home, force: true, sceneData);
        Arrive();
        Run(MakeOthersReady());
    }

    /// <summary>
    /// The first press would wait a tenth of a second for the level's screen, or another page. Made while the lobby comes, they would stop
    /// that, and made together, whatever moves then.
    /// </summary>
    IEnumerator MakeOthersReady()
    {
        UIData[] windows = [UIDataDefine.WordMatchUI, UIDataDefine.MallUI];
        foreach (var window in windows) World.Current.Assets.TemplateAsync(window.path).Forget("reading the next windows");
        yield return Wait.Seconds(2 * SceneChange.Seconds);
        yield return navBar.MakePagesReady();
        // Also of the home page: a new player is in the first level already and has not seen it.
        World.Current.PreparePictures(Owner);
        SceneChange.MakeReady();
        foreach (var window in windows)
        {
            yield return null;
            yield return UIManager.Instance.PreloadUIFormsAsync(window);
        }
        ActivityMgr.Instance.MakeReady();
    }

    void OnBackFromLevel(LevelCompleteData result)
    {
        if (Instance != this) return;
        SetPanel(true);
        RankActivityMgr.Instance.RefreshUnlockState();
        ModuleCenter.Instance.LevelToHomeQuery();
        ActivityMgr.Instance.OnLevelResult(result);
        if (result.levelType == WordLevelType.Daily) ReturnToDays(result);
        else ReturnHome(result);
        Arrive();
    }

    void ReturnToDays(LevelCompleteData result)
    {
        if (navBar.GetNavUI(MainNav.DailyChallenge) is not { } days) return;
        // After a start of the game the player may stand elsewhere.
        navBar.NavTo(MainNav.DailyChallenge);
        days.HandleOnWordBackToLobby(result);
    }

    void ReturnHome(LevelCompleteData result)
    {
        UserStatisticsMgr.Instance.UpdateWinStreakTop(UserAssetHub.LevelAsset.WinStreakCount);
        WinSteakActivityMgr.Instance.UploadLevelResult(result.isWin, result.keepWinCount);
        ActivityMgr.Instance.OnLevelWinResult(result);
        sceneData = SValue.FromEnum(EnterHomeType.Match);
        navBar.NavTo(MainNav.Home, force: true, sceneData);
    }

    void Arrive()
    {
        ModuleCenter.GetAdsModule()?.OpenBanner();
        ShowPendingToast();
        EventManager.Instance.mainUIStarted.Invoke();
        unblocking?.Kill();
        unblocking = this.After(BlockSeconds, () => blockOperate = false);
    }

    /// <summary>Something that the player was to be told while away.</summary>
    static void ShowPendingToast()
    {
        if (PlayerPrefsUtils.GetString(ToastKey) is not { Length: > 0 } toast) return;
        PlayerPrefsUtils.SetString(ToastKey, "");
        UIManager.Instance.ShowToastForKey(toast);
    }

    // --- What is seen, and what can be touched

    void OnUIShow(eUIName window)
    {
        if (window == eUIName.WordMatchUI) SetPanel(false);
    }

    /// <summary>The lobby's panel, which no one can show during a level.</summary>
    public void SetPanel(bool shown)
    {
        if (Instance == this) m_panel!.ActiveSelf = shown && UIManager.GetInstance()?.ExistUI(UIDataDefine.WordMatchUI) != true;
    }

    /// <summary>For pages that need the whole screen.</summary>
    public void ControlNavBar(bool visible) => navBar.Owner.ActiveSelf = visible;

    public void SetMask(bool show, eMaskType type)
    {
        foreach (var (index, mask) in masks.Index()) mask.ActiveSelf = show && index == (int)type;
    }
}

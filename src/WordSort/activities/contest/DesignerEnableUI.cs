/*
 * Invites the player to the contest, or shows how long he has to wait after a lost climb. Display
 * fills the texts and starts the timer for the contest's end, then RefreshButtons chooses between
 * the two looks by Contest.IsCoolingDown. OnPlay signs up through DesignerMgr and, once joined,
 * replaces this window with DesignerEnterUI.
 */
using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Invites to the design contest. After a lost climb it says how long to wait.</summary>
public sealed class DesignerEnableUI : PopupUIBase
{
    /// <summary>
    /// True from the press until SignUp has answered or failed; a second press meanwhile returns
    /// before it can sign up again.
    /// </summary>
    bool isJoining;

    public ActivityCommonTimer timer = null!, coolingTimer = null!;
    public DButton btnHelp = null!, btnPlay = null!, btnPlayGray = null!;
    public WaitingSign waiting = null!;
    public DesignerRing ring = null!;

    /// <summary>In place of the field while one has to wait.</summary>
    public SceneObject kiln = null!;
    public UserHead head = null!;

    public UIText txtHeading = null!, txtDesc = null!, txtLevels = null!, txtPlayers = null!, txtGold = null!;

    /// <summary>The time left, or the gold while one has to wait.</summary>
    public SceneObject time = null!, gold = null!;

    static DesignerMgr Contest => DesignerMgr.Instance;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnPlay, () => OnPlay().Forget("joining the contest"));
        this.Listen(btnPlayGray, () => UIManager.Instance.ShowToastForKey("designer_cooldown"));
        this.Listen(btnHelp, () => UIManager.Instance.ShowUIForms(UIDataDefine.DesignerHelpUI));
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload ends here, so it starts no timer and leaves the red dot alone.
        if (m_isPreload) return;
        ring.Fill(null);
        head.RefreshSelf();
        (txtLevels.Content, txtPlayers.Content, txtGold.Content) = ($"{Contest.LevelCount}", $"{Contest.MaxPlayers}", Contest.PoolText);
        timer.SetTime(Contest.FinishedTime, () =>
        {
            UIManager.Instance.ShowToastForKey("activity_expired_tip");
            CloseSelf();
        });
        RefreshButtons();
    }

    /// <summary>The next invitation has a deadline of its own.</summary>
    protected override void ClearInfo()
    {
        base.ClearInfo();
        // While the window is covered both timers run on, so the deadline can still close it and
        // the end of the wait can still swap the buttons.
        if (IsCovered) return;
        timer.ClearTimeTask();
        coolingTimer.ClearTimeTask();
    }

    void RefreshButtons()
    {
        Contest.ClearRedDot();
        MainNavBar.RefreshHome(RefreshType.Designer);
        var isCooling = Contest.IsCoolingDown;
        (btnPlay.Owner.ActiveSelf, ring.Owner.ActiveSelf, time.ActiveSelf) = (!isCooling, !isCooling, !isCooling);
        (btnPlayGray.Owner.ActiveSelf, kiln.ActiveSelf, gold.ActiveSelf) = (isCooling, isCooling, isCooling);
        txtHeading.Content = isCooling ? LangMgr.Instance.GetUIText("designer_cooling") : LangMgr.Instance.GetUIText("designer_enable_title", Contest.LevelCount);
        txtDesc.Content = isCooling ? LangMgr.Instance.GetUIText("activity_designer_enable_countdown_desc") : LangMgr.Instance.GetUIText("activity_designer_enable_desc", Contest.PoolText);
        // The end of the wait runs this method again, which swaps the kiln for the ring and the
        // play button once IsCoolingDown is false.
        if (isCooling) coolingTimer.SetTime(Contest.CooledDownAt, RefreshButtons);
    }

    async Task OnPlay()
    {
        if (isJoining) return;
        LobbyTrack.TrackMatch100StartClick();
        Report(UIHandleType.Sure);
        isJoining = true;
        waiting.Show(true);
        DesignerMgr.SignUpResult result;
        // If SignUp throws, the finally block still unlocks the button and hides the waiting sign,
        // but the switch below isn't reached.
        try { result = await Contest.SignUp(); }
        finally
        {
            isJoining = false;
            waiting.Show(false);
        }
        // Who has closed it meanwhile, or plays a level, finds the contest behind its button.
        if (!this.Alive() || !Owner.Active || UIManager.Instance.ExistUI(UIDataDefine.DesignerEnableUI) != true) return;
        switch (result)
        {
            case DesignerMgr.SignUpResult.Joined:
                DestroySelf();
                UIManager.Instance.ShowUIForms(UIDataDefine.DesignerEnterUI);
                break;
            case DesignerMgr.SignUpResult.Over: UIManager.Instance.ShowToastForKey("activity_expired_tip"); break;
            // Any result but Joined and Over ends here; the window stays open, so the player can
            // press again.
            default: UIManager.Instance.ShowToastForKey("no_net_tip"); break;
        }
    }
}

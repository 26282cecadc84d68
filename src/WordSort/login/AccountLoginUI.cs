/*
 * Shows the player's account in one of three states, guest, signed in or deletion pending, and
 * starts sign-in, sign-out and deletion from there. `Show` redraws the window from `LoginMgr` on
 * display, on redisplay and when the login state event fires, so the click handlers don't touch
 * the widgets themselves. A press on the account button is tracked, filtered and then confirmed in
 * a dialog, whose answer arrives in `SignIn` or `SignOut`. `FaceBookUtils` and `LoginHelper` carry
 * out what is started here.
 */
using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Tells as whom one plays, and lets the player sign in and out, read the terms and leave for good.</summary>
public sealed class AccountLoginUI : PopupUIBase
{
    /// <summary>Of two presses in this time the second does nothing.</summary>
    const double DebounceSeconds = 1;

    /// <summary>What the panel loses without the button for the outside account.</summary>
    const float ButtonRoom = 158;

    /// <summary>
    /// The full height, read once before `Show` first changes it. Later heights are computed from
    /// it, so repeated calls don't shrink the panel step by step.
    /// </summary>
    float panelHeight;
    /// <summary>
    /// Minus infinity lets the first press through, since the time passed is then infinite and not
    /// below the limit.
    /// </summary>
    double lastPress = double.NegativeInfinity;

    public Button btnFb = null!, btnDelAccount = null!, terms = null!, policy = null!;
    public UIText txtFb = null!, txtWho = null!, txtWhat = null!, txtVersion = null!;
    public List<Image> glyphs = [];
    public SceneObject guest = null!, bound = null!;
    public UserHead head = null!;

    static LoginMgr Login => LoginMgr.Instance;

    /// <summary>Someone here vouches for outside accounts.</summary>
    static bool CanSignIn => FaceBookUtils.Instance.Dialog != null;

    /// <summary>
    /// An account waiting for deletion counts as signed out here even if the sign-in is still
    /// stored, so it gets the guest view and the sign-in label.
    /// </summary>
    static bool IsSignedIn => Login.SDKLoginInfo.Value.FaceBookLogin.isLogined && !Login.IsDeletionPending();

    protected override void InitComponents()
    {
        base.InitComponents();
        panelHeight = m_panel!.Box.Height;
        // The event carries the answer itself: the retry button of `BindFailUI` sends true, which
        // signs in without asking again.
        this.Listen(EventDefine.SigninFacebook, SignIn);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnFb, OnFacebookClick);
        this.Listen(btnDelAccount, OnDeleteClick);
        this.Listen(terms, () => UIManager.Instance.OpenPage(GameDefine.GetServiceTermsUrl()));
        this.Listen(policy, () => UIManager.Instance.OpenPage(GameDefine.GetPrivacyPolicyUrl()));
        this.Listen(EventDefine.LoginByFBState, Show);
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (!m_isPreload) Show();
    }

    public override void Redisplay()
    {
        base.Redisplay();
        Show();
    }

    void Show()
    {
        var texts = LangMgr.Instance;
        var signedIn = IsSignedIn;
        txtFb.Content = texts.GetUIText(signedIn ? "account_signout" : "account_signin");
        (txtWho.Content, txtWhat.Content) = Login.IsDeletionPending() ? (texts.GetUIText("account_delete_title"), LoginHelper.DeletionPendingText())
            : signedIn ? (texts.GetUIText("account_bound"), texts.GetUIText("account_bound_text"))
            : (texts.GetUIText("account_guest"), texts.GetUIText(CanSignIn ? "account_guest_text" : "signin_none_content"));
        txtVersion.Content = texts.GetUIText("setting_version_tip", GameDefine.InsideVersion);
        foreach (var glyph in glyphs) glyph.Sprite = World.Current.Assets.Sprite(signedIn ? "parts-lobby/glyph-sign-out" : "parts-lobby/glyph-sign-in");
        (guest.ActiveSelf, bound.ActiveSelf) = (!signedIn, signedIn);
        head.RefreshSelf();
        // While a deletion is pending the button stays, even with no dialog to sign in with,
        // because it then leads to the offer to keep the account.
        btnFb.Owner.ActiveSelf = CanSignIn || signedIn || Login.IsDeletionPending();
        m_panel!.Box.Height = btnFb.Owner.ActiveSelf ? panelHeight : panelHeight - ButtonRoom;
    }

    void OnFacebookClick()
    {
        var signedIn = IsSignedIn;
        TrackLogon(signedIn ? LogonEventType.LogoutBtn : LogonEventType.LogonBtn, LogonType.FaceBook);
        if (Login.IsDeletionPending())
        {
            LoginHelper.ShowActivateUI(LoginType.FACEBOOK);
            return;
        }
        var now = World.Current.Clock.RealTime;
        // A press 0.4 s after the last accepted one is dropped and leaves `lastPress` alone, so
        // another 1.1 s after the accepted one goes through.
        if (now - lastPress < DebounceSeconds) return;
        lastPress = now;
        if (signedIn && Login.IsOffline())
        {
            UIManager.Instance.ShowNoNetworkWnd();
            return;
        }
        AgainSureUI.Open(new()
        {
            title = LangMgr.Instance.GetUIText(signedIn ? "account_signout" : "account_signin"),
            content = LangMgr.Instance.GetUIText(signedIn ? "setting_fb_outlogon_tip" : "Setting_Text_FB"),
            action = signedIn ? SignOut : SignIn,
        });
        TrackLogon(signedIn ? LogonEventType.LogoutPopWnd : LogonEventType.LogonPopWnd, LogonType.FaceBook);
    }

    void SignIn(bool confirmed)
    {
        // Tracked before the answer is acted on, so a refusal is counted too, as 2.
        TrackLogon(LogonEventType.LogonPopWndBtnClick, LogonType.FaceBook, confirmed ? 1 : 2);
        ModuleCenter.GetAdsModule()?.SkipNextResumeAd();
        if (confirmed) FaceBookUtils.Instance.Login().Forget("signing in with Facebook");
    }

    void SignOut(bool confirmed)
    {
        TrackLogon(LogonEventType.LogoutPopWndBtnClick, LogonType.FaceBook, confirmed ? 1 : 2);
        if (!confirmed) return;
        CloseSelf();
        FaceBookUtils.Instance.Logout();
    }

    void OnDeleteClick()
    {
        // The first match wins: a pending deletion is explained even offline, and being offline
        // comes before the guest cases. Only an online player who is no guest reaches the last
        // branch.
        if (Login.IsDeletionPending()) LoginHelper.ShowDeletionPendingDialog();
        else if (Login.IsOffline()) UIManager.Instance.ShowNoNetworkToast();
        // Nowhere to sign in: the page says where a guest's data lie.
        else if (Login.IsGuest() && !CanSignIn) UIManager.Instance.OpenPage(GameDefine.GetAccountDeletionUrl());
        else if (Login.IsGuest()) NoticeUI.Open("deleteaccount_tip_title", "deleteaccount_tip_content");
        else
        {
            CloseSelf();
            LoginHelper.ShowDeletionPolicyPage();
        }
    }
}

using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>The settings, from the lobby or from within a level, where they are also the way out.</summary>
public sealed class CSettingUI : PopupUIBase
{
    BasicSettingButton[] switches = [];

    /// <summary>One for each setting: a column, as the whole panel is.</summary>
    public SceneObject rows = null!;

    public Button btnLanguage = null!, kefu = null!, player = null!, quit = null!, privacy = null!, terms = null!;

    /// <summary>The third link, where the law wants it.</summary>
    public Button adverts = null!;

    /// <summary>Wins the level at once, for people at work on the game: players' builds have none.</summary>
    Button? win_Editor;

    protected override void InitComponents()
    {
        base.InitComponents();
        switches = [.. BasicSettingButton.AllIn(rows)];
        // A switch that does nothing would look broken.
        rows.Find("BtnVibration")!.ActiveSelf = SoundManager.Instance.VibratorSupport();
        rows.Find("BtnNotifications")!.ActiveSelf = OSUtils.IsNotificationEnabled();
        this.Listen(btnLanguage, () => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeLanguageUI));
        this.Listen(kefu, OpenSupport);
        this.Listen(player, () => UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI));
        this.Listen(quit, () =>
        {
            CloseSelf();
            UIManager.Instance.ShowUIForms(UIDataDefine.WordFailUI, 2);
        });
        this.Listen(privacy, () => UIManager.Instance.OpenPage(GameDefine.GetPrivacyPolicyUrl()));
        this.Listen(terms, () => UIManager.Instance.OpenPage(GameDefine.GetServiceTermsUrl()));
        this.Listen(adverts, () => AdMobUMP.Instance?.ShowPrivacyOptionsForm());
        adverts.Owner.ActiveSelf = AdMobUMP.Instance?.IsOpenUMP == true;
        if (GameDefine.LogEnabled) win_Editor = ResourcesManager.Instance.Load<Button>("Prefabs/Test/WinButton", m_panel, "BtnWin");
        if (win_Editor == null) return;
        this.Listen(win_Editor, () =>
        {
            CloseSelf();
            ModuleCenter.GetWordGameModule()?.GetCurrentGame()?.ForceWin();
        });
    }

    /// <param name="arg">true when it is opened from a level</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        TrackEvent.TrackPageEnter(TrackEvent.SettingPage, enterWay: 1);
        var isFromGame = arg.GetBool();
        foreach (var each in switches) each.Refresh();
        EventDefine.OnGMFloat.Invoke(true);
        (quit.Owner.ActiveSelf, player.Owner.ActiveSelf) = (isFromGame, !isFromGame);
        if (win_Editor != null) win_Editor.Owner.ActiveSelf = isFromGame && WordGameDefine.TestWin;
    }

    static void OpenSupport()
    {
        if (LoginMgr.Instance.IsOffline())
        {
            UIManager.Instance.ShowNoNetworkToast();
            return;
        }
        var notch = OSUtils.GetNotchHeight().ToString(CultureInfo.InvariantCulture);
        UIManager.Instance.ShowUIForms(UIDataDefine.WebUI, $"{GameDefine.GetCustomerServiceUrl()}?notch={notch}&tick={TimeHelper.GetServerTimeMs()}");
    }
}

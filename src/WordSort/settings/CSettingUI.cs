using System.Globalization;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The settings, from the lobby or from within a level, where they are also the way out.</summary>
public sealed class CSettingUI : PopupUIBase
{
    const float LinkHeight = 84, RowHeight = 140;

    BasicSettingButton[] switches = [];

    /// <summary>All that stands under the rows.</summary>
    public SceneObject below = null!;

    public Button btnLanguage = null!, kefu = null!, player = null!, quit = null!, privacy = null!, terms = null!;

    /// <summary>The third link, where the law wants it: the panel is higher then.</summary>
    public Button adverts = null!;

    /// <summary>Wins the level at once, for people at work on the game: players' builds have none.</summary>
    Button? win_Editor;

    protected override void InitComponents()
    {
        base.InitComponents();
        switches = [.. Enum.GetValues<BtnType>().Select(kind => new BasicSettingButton(kind, Owner.Find($"Panel/BasicSetting/Btn{kind}")!))];
        if (!SoundManager.Instance.VibratorSupport()) LeaveOutVibration();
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
        if (adverts.Owner.ActiveSelf) m_panel!.Box.Height += LinkHeight;
        if (GameDefine.LogEnabled) win_Editor = ResourcesManager.Instance.Load<Button>("Prefabs/Test/WinButton", m_panel, "BtnWin");
        if (win_Editor == null) return;
        this.Listen(win_Editor, () =>
        {
            CloseSelf();
            ModuleCenter.GetWordGameModule()?.GetCurrentGame()?.ForceWin();
        });
    }

    /// <summary>A switch that does nothing would look broken.</summary>
    void LeaveOutVibration()
    {
        switches[^1].btnThis.Owner.Parent!.ActiveSelf = false;
        foreach (var lower in new[] { btnLanguage.Owner, below }) lower.Box.AnchoredPosition += new Vector2(0, RowHeight);
        foreach (var plate in new[] { btnLanguage.Owner.Parent!, m_panel! }) plate.Box.Height -= RowHeight;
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

using Engine;

namespace WordSort;

/// <summary>All settings on one page. The popup from the home page has the ones that are needed.</summary>
public sealed class SettingUI : PopupUIBase
{
    const float ButtonHeight = 150;

    BasicSettingButton[] switches = [];

    public SceneObject basics = null!;
    public Button btnSupportMax = null!, btnAccountLogin = null!, btnEmail = null!, btnChangeName = null!, btnLanguage = null!, btnPrivacyOptions = null!, btnCopy = null!;
    public UIText info = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        switches =
        [
            .. BasicSettingButton.AllIn(basics),
            new(basics.Find("BtnHint")!, static () => HasHints, static () => PlayerPrefsUtils.SetInt(PPDefine.int_Hint, HasHints ? 1 : 0)),
        ];
        this.Listen(btnSupportMax, OpenSupport);
        this.Listen(btnAccountLogin, () => UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI));
        this.Listen(btnEmail, () => Unavailable.OpenOrTell(UIDataDefine.EmailUI));
        this.Listen(btnChangeName, () => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeNameUI, SValue.FromObject(new ChangeNameData())));
        this.Listen(btnLanguage, () => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeLanguageUI));
        this.Listen(btnPrivacyOptions, () => AdMobUMP.Instance?.ShowPrivacyOptionsForm());
        this.Listen(btnCopy, () =>
        {
            World.Current.Device.Clipboard = $"{UserMgr.Instance.ShowId}";
            UIManager.Instance.ShowToastForKey("id_copied");
        });
        btnPrivacyOptions.Owner.ActiveSelf = AdMobUMP.Instance?.IsOpenUMP == true;
        if (btnPrivacyOptions.Owner.ActiveSelf) m_panel!.Box.Height += ButtonHeight;
    }

    /// <summary>Kept as the opposite.</summary>
    static bool HasHints => PlayerPrefsUtils.GetInt(PPDefine.int_Hint) == 0;

    static void OpenSupport()
    {
        if (LoginMgr.Instance.IsOffline()) UIManager.Instance.ShowNoNetworkToast();
        else UIManager.Instance.ShowUIForms(UIDataDefine.WebUI,
            $"{GameDefine.GetCustomerServiceUrl()}?language={(int)LangMgr.Instance.CurLang}&red={(SupportMgr.Instance.feedBackRed > 0 ? "true" : "false")}");
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        TrackEvent.TrackPageEnter(TrackEvent.SettingPage, enterWay: 1);
        foreach (var each in switches) each.Refresh();
        info.Content = UserInfoModel.FormatId(UserMgr.Instance.ShowId);
    }
}

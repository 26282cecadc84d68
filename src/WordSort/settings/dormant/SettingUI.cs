/*
 * Shows the settings on one page, with links to account, language, support and privacy forms.
 * InitComponents builds the switches and attaches the listeners; Display then fills in what can
 * differ between openings. RefreshSwitches reads the settings again on display, when the
 * application resumes and once the player agrees to turn off the chat. Display announces true on
 * OnGMFloat and Destroyed announces false.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>All settings on one page. The popup from the home page has the ones that are needed.</summary>
public sealed class SettingUI : PopupUIBase
{
    BasicSettingButton[] switches = [];
    bool isChatOff;

    /// <summary>The switches.</summary>
    public SceneObject basics = null!;

    public Button btnSupportMax = null!, btnAccountLogin = null!, btnEmail = null!, btnChangeName = null!, btnLanguage = null!, btnPrivacyOptions = null!, btnCopy = null!;
    public UIText info = null!;

    /// <summary>What runs here, for people at work on the game.</summary>
    public UIText testInfo = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        // The kinds with a row come from AllIn; hint and chat bring their own functions. The hint
        // setting is stored inverted, so its flip writes 1 while hints are on and 0 while they are
        // off.
        switches =
        [
            .. BasicSettingButton.AllIn(basics),
            new(basics.Find("BtnHint")!, static () => HasHints, static () => PlayerPrefsUtils.SetInt(PPDefine.int_Hint, HasHints ? 1 : 0)),
            new(basics.Find("BtnChat")!, () => !isChatOff, ToggleChat),
        ];
        // Hides the row where the device can't vibrate. Its switch stays in the array and is still
        // refreshed.
        basics.Find("BtnVibration")!.ActiveSelf = SoundManager.Instance.VibratorSupport();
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
        // The player may have changed what the system lets through.
        this.Listen(EventManager.Instance.onApplicationResume, _ => RefreshSwitches());
        // Hides the parent, and so what stands around the button too. Without an AdMobUMP instance
        // the comparison with true fails and it is hidden as well.
        btnPrivacyOptions.Owner.Parent!.ActiveSelf = AdMobUMP.Instance?.IsOpenUMP == true;
        testInfo.Owner.ActiveSelf = GameDefine.LogEnabled;
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload stops here, so it is neither tracked as a visit nor announced on OnGMFloat.
        if (m_isPreload) return;
        TrackEvent.TrackPageEnter(TrackEvent.SettingPage, enterWay: 1);
        RefreshSwitches();
        info.Content = UserInfoModel.FormatId(UserMgr.Instance.ShowId);
        testInfo.Content = $"{LoginMgr.Instance.deviceId}\nVersion: {GameDefine.GetBuildTimeText(withTime: true)}    Region: {DeviceUtils.GetRegionCode()}\n" +
            $"Mode: {(LoginMgr.Instance.IsOffline() ? "Offline" : "Online")}    Env: {GameDefine.VersionType}";
        EventDefine.OnGMFloat.Invoke(true);
    }

    void RefreshSwitches()
    {
        foreach (var each in switches) each.Refresh();
    }

    protected override void Destroyed()
    {
        EventDefine.OnGMFloat.Invoke(false);
        base.Destroyed();
    }

    // --- For the tools of development builds

    public SceneObject GetInfoUI() => testInfo.Owner;
    public static Vector2 GetGMFloatBtn() => new(235, -60);

    // --- What the rows do

    /// <summary>Kept as the opposite.</summary>
    static bool HasHints => PlayerPrefsUtils.GetInt(PPDefine.int_Hint) == 0;

    /// <summary>With the chat goes what was said in it, so that the player is asked.</summary>
    void ToggleChat()
    {
        // Turning the chat on needs no question; the switch that called this then reads the new
        // state and slides.
        if (isChatOff)
        {
            isChatOff = false;
            return;
        }
        // Until the player answers, isChatOff stays false, so the switch goes on showing on. A yes
        // comes through the action below, outside the press, which is why that has to refresh the
        // switches itself.
        AgainSureUI.Open(new()
        {
            title = LangMgr.Instance.GetUIText("setting_offclubchat_title"), content = LangMgr.Instance.GetUIText("setting_offclubchat_tip"),
            action = sure =>
            {
                // A no leaves both the messages and the switch as they are.
                if (!sure) return;
                IMMgr.Instance.ClearMessages();
                isChatOff = true;
                RefreshSwitches();
            },
        });
    }

    static void OpenSupport()
    {
        if (LoginMgr.Instance.IsOffline())
        {
            UIManager.Instance.ShowNoNetworkToast();
            return;
        }
        // The invariant culture keeps a decimal comma or another sign of the player's language out
        // of the address.
        var notch = OSUtils.GetNotchHeight().ToString(CultureInfo.InvariantCulture);
        // The language goes as its enum number, and red is "true" from a feedBackRed of 1 upwards.
        UIManager.Instance.ShowUIForms(UIDataDefine.WebUI,
            $"{GameDefine.GetCustomerServiceUrl()}?language={(int)LangMgr.Instance.CurLang}&notch={notch}&red={(SupportMgr.Instance.feedBackRed > 0 ? "true" : "false")}");
    }
}

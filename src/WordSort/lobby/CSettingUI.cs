/*
 * Runs the settings window: three switches for music, sound and vibration, and links to other
 * windows and web pages. InitComponents wires the buttons once and decides which optional ones
 * exist; Display then adapts the window to where it was opened from. The switches keep nothing
 * themselves: a press flips the value in SoundManager, and ShowSwitches reads all three back from
 * there.
 */
using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>The settings, from the lobby or from within a level, where they are also the way out.</summary>
public sealed class CSettingUI : PopupUIBase
{
    const float LinkHeight = 84;

    BasicSettingButton btnMusic = null!, btnSound = null!, btnVibration = null!;

    public Button btnLanguage = null!, kefu = null!, player = null!, quit = null!, privacy = null!, terms = null!;

    /// <summary>The third link, where the law wants it: the panel is higher then.</summary>
    public Button adverts = null!;

    /// <summary>Wins the level at once, for people at work on the game: players' builds have none.</summary>
    Button? win_Editor;

    static SoundManager Sounds => SoundManager.Instance;

    protected override void InitComponents()
    {
        base.InitComponents();
        btnMusic = Switch(BtnType.Music, "BtnMusic", () => Sounds.SetBgMusicMute(!Sounds.m_BgMusicMute));
        btnSound = Switch(BtnType.Sound, "BtnSound", () => Sounds.SetSoundMute(!Sounds.m_SoundMute));
        btnVibration = Switch(BtnType.Vibration, "BtnVibration", () =>
        {
            Sounds.SetVibrator(!Sounds.m_IsVibration);
            // Asked for after the flip, so the new setting already holds when the haptic is
            // requested.
            Sounds.Vibrator(1, DButton.ClickHaptic);
        });
        this.Listen(btnLanguage, () => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeLanguageUI));
        this.Listen(kefu, OpenSupport);
        this.Listen(player, () => UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI));
        this.Listen(quit, () =>
        {
            // The settings close first, then the fail window opens in their place.
            CloseSelf();
            UIManager.Instance.ShowUIForms(UIDataDefine.WordFailUI, 2);
        });
        this.Listen(privacy, () => UIManager.Instance.OpenPage(GameDefine.GetPrivacyPolicyUrl()));
        this.Listen(terms, () => UIManager.Instance.OpenPage(GameDefine.GetServiceTermsUrl()));
        this.Listen(adverts, () => AdMobUMP.Instance?.ShowPrivacyOptionsForm());
        adverts.Owner.ActiveSelf = AdMobUMP.Instance?.IsOpenUMP == true;
        // Done here and not in Display, so that showing the window again doesn't add another 84 to
        // its height.
        if (adverts.Owner.ActiveSelf) m_panel!.Box.Height += LinkHeight;
        // Without logging the button is not even loaded and win_Editor stays null, which Display
        // checks again before it touches it.
        if (GameDefine.LogEnabled) win_Editor = ResourcesManager.Instance.Load<Button>("Prefabs/Test/WinButton", m_panel, "BtnWin");
        if (win_Editor == null) return;
        this.Listen(win_Editor, () =>
        {
            CloseSelf();
            ModuleCenter.GetWordGameModule()?.GetCurrentGame()?.ForceWin();
        });
    }

    /// <summary>
    /// Builds one row and ties its press to a flip of the setting. The flip must come before
    /// ShowSwitches, which shows what SoundManager then holds.
    /// </summary>
    BasicSettingButton Switch(BtnType kind, string name, Action flip)
    {
        var made = new BasicSettingButton(kind, Owner.Find("Panel/BasicSetting/" + name)!);
        this.Listen(made.btnThis, () =>
        {
            flip();
            ShowSwitches(animate: true);
        });
        return made;
    }

    /// <param name="arg">true when it is opened from a level</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload only builds the window: nothing is tracked and no state is shown until it is
        // really opened.
        if (m_isPreload) return;
        TrackEvent.TrackPageEnter(TrackEvent.SettingPage, enterWay: 1);
        var isFromGame = arg.GetBool();
        // On opening, the knobs are placed without sliding, since the player has changed nothing.
        ShowSwitches(animate: false);
        EventDefine.OnGMFloat.Invoke(true);
        (quit.Owner.ActiveSelf, player.Owner.ActiveSelf) = (isFromGame, !isFromGame);
        // Needs both an opening from a level and the TestWin setting; from the lobby the button is
        // hidden.
        if (win_Editor != null) win_Editor.Owner.ActiveSelf = isFromGame && WordGameDefine.TestWin;
    }

    void ShowSwitches(bool animate)
    {
        // Music and sound are stored as mutes and must be turned round, while vibration is stored
        // as on. A mute of true therefore shows the switch as off.
        btnMusic.SetOn(!Sounds.m_BgMusicMute, animate);
        btnSound.SetOn(!Sounds.m_SoundMute, animate);
        btnVibration.SetOn(Sounds.m_IsVibration, animate);
    }

    static void OpenSupport()
    {
        if (LoginMgr.Instance.IsOffline())
        {
            UIManager.Instance.ShowNoNetworkToast();
            return;
        }
        // The invariant culture keeps a decimal point in the address where the device's language
        // would write a comma.
        var notch = OSUtils.GetNotchHeight().ToString(CultureInfo.InvariantCulture);
        UIManager.Instance.ShowUIForms(UIDataDefine.WebUI, $"{GameDefine.GetCustomerServiceUrl()}?notch={notch}&tick={TimeHelper.GetServerTimeMs()}");
    }
}

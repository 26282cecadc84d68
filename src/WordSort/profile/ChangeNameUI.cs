/*
 * Lets the player type a nickname, checks it locally and asks UserMgr to change it. ValidateChar
 * filters while typing, OnInputChanged switches between the bright and the grey button, and
 * OnClickContinue repeats the checks before Ask sends the name. The answer arrives later, when the
 * popup may already be closed or shown for another request, so Ask holds on to the ChangeNameData
 * it began with. Finish closes the popup and tells the caller's action.
 */
using Engine;
using Messages;

namespace WordSort;

/// <summary>The player chooses a name. What is wrong with it stands below the field.</summary>
public sealed class ChangeNameUI : PopupUIBase
{
    const int MaxNicknameLength = 15, MinNicknameLength = 2;
    const float ShakeWay = 12, ShakeStep = 0.05f;

    static readonly Color ink = Color.Parse("#204857"), wine = Color.Parse("#b42a3c");

    ChangeNameData data = new();
    /// <summary>
    /// True while a name is being asked for. Typing can bring the bright button back during the
    /// wait, so this flag, not the button, is what stops a second request.
    /// </summary>
    bool isAsking;

    public InputFieldPro inputName = null!;
    public Image field = null!;
    public UserHead head = null!;
    public Button btnContinue = null!, btnContinueGrey = null!, btnClear = null!;

    /// <summary>Under the field: how long names are, or what is wrong.</summary>
    public SceneObject hint = null!, wrong = null!;

    public WaitingSign waiting = null!;
    public UIText txtWrong = null!;

    static UserMgr Player => UserMgr.Instance;

    protected override void InitComponents()
    {
        base.InitComponents();
        inputName.Validate = ValidateChar;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnContinue, OnClickContinue);
        this.Listen(btnContinueGrey, OnClickContinue);
        this.Listen(btnClear, OnClickClear);
        this.Listen(inputName, OnInputChanged, OnClickContinue);
    }

    /// <param name="arg">a <see cref="ChangeNameData"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        data = arg.ToObject() as ChangeNameData ?? new();
        ShowAsking(false);
        if (m_close != null) m_close.Owner.ActiveSelf = data.isShowClose;
        head.RefreshSelf();
        head.RefreshSelfBadge();
        inputName.Content = Player.GetNickname();
        // Called by hand so that hint, colours and buttons fit the name just filled in. As that is
        // the present nickname, the popup starts with the grey button.
        OnInputChanged(inputName.Content);
    }

    protected override void OnDisPlayFinish()
    {
        base.OnDisPlayFinish();
        if (!m_isPreload) inputName.Focus();
    }

    // --- Typing

    /// <returns>what of the typed letter goes into the field</returns>
    string ValidateChar(string text, int position, string letter)
    {
        var isBlankFirst = position == 0 && string.IsNullOrWhiteSpace(letter);
        // Typing is limited by display width, while OnClickContinue compares the plain Length with
        // the same 15. The letter is simply appended for measuring, as its position does not
        // matter to the total.
        if (!isBlankFirst && EngineHelper.CountDisplayWidth(text + letter) <= MaxNicknameLength) return letter;
        Tell(isBlankFirst ? "setting_nick_tip1" : "setting_nick_tip3");
        return "";
    }

    void OnInputChanged(string text)
    {
        Forgive();
        ShowReady(text.Length >= MinNicknameLength && text != Player.GetNickname());
    }

    void Forgive()
    {
        (hint.ActiveSelf, wrong.ActiveSelf) = (true, false);
        ShowRefused(false);
    }

    /// <summary>
    /// The grey button stays clickable and leads to the same OnClickContinue, which then says what
    /// is wrong.
    /// </summary>
    void ShowReady(bool isReady) => (btnContinue.Owner.ActiveSelf, btnContinueGrey.Owner.ActiveSelf) = (isReady, !isReady);

    void ShowRefused(bool isRefused)
    {
        field.Sprite = World.Current.Assets.Sprite(isRefused ? "parts-activities/word-field-wrong" : "parts-activities/word-field");
        inputName.Label!.Color = isRefused ? wine : ink;
    }

    void Tell(string key)
    {
        (hint.ActiveSelf, wrong.ActiveSelf) = (false, true);
        txtWrong.Content = LangMgr.Instance.GetToastText(key);
    }

    void OnClickClear()
    {
        inputName.Content = "";
        inputName.Focus();
    }

    // --- The choice

    void OnClickContinue()
    {
        if (isAsking) return;
        var name = inputName.Content;
        // The first match wins, so the order decides the message: blanks alone give tip4, "a"
        // gives tip5 and " ab" gives tip1. The emptiness and length checks must also stay ahead of
        // name[0], which would throw on an empty name.
        var wrongWith = string.IsNullOrWhiteSpace(name) ? "setting_nick_tip4"
            : name.Length < MinNicknameLength ? "setting_nick_tip5"
            : name.Length > MaxNicknameLength ? "setting_nick_tip3"
            : char.IsWhiteSpace(name[0]) ? "setting_nick_tip1"
            : name == Player.GetNickname() ? "setting_nick_tip9"
            : null;
        if (wrongWith == null) Ask(name).Forget("changing the name");
        else Refuse(wrongWith);
    }

    async Task Ask(string name)
    {
        var asked = data;
        Forgive();
        ShowReady(false);
        ShowAsking(true);
        LobbyError? refusal;
        // A thrown failure also ends the waiting state; otherwise isAsking would stay set and
        // block further tries.
        try { refusal = await Player.ChangeNickname(name, asked.isGoOffline); }
        finally { ShowAsking(false); }
        if (refusal == null) OnNameChanged(asked);
        else OnChangeFailed(refusal);
    }

    void ShowAsking(bool on)
    {
        isAsking = on;
        waiting.Show(on);
    }

    void OnNameChanged(ChangeNameData asked)
    {
        // Closes only if the popup still serves the same request; Finish and Display both replace
        // data. Records compare by value with ==, so two separate requests with equal settings
        // would look the same without ReferenceEquals.
        if (ReferenceEquals(asked, data)) Finish(true);
        if (!asked.isGoOffline)
        {
            UIManager.Instance.ShowToastForKey("setting_role_tip2");
            if (HttpRequestMgr.Instance.isWeakNet) LoginHelper.SyncPushSettings();
        }
        else if (LoginMgr.Instance.IsOnline()) LoginHelper.SyncPushSettings(asked.isShowToast);
    }

    void OnChangeFailed(LobbyError refusal)
    {
        var key = refusal.Code == ErrorCode.NameRefused ? "setting_nick_tip8" : "setting_nick_tip7";
        // With the popup gone there is no field to mark, so the reason is shown as a toast.
        if (!this.Alive() || !Owner.Active)
        {
            UIManager.Instance.ShowToastForKey(key);
            return;
        }
        Refuse(key);
        // Comes after Refuse, which shows the text but leaves the field's colours alone. The next
        // typed change resets them through Forgive.
        ShowRefused(true);
        // The same name may find the lobby in a better mood.
        ShowReady(refusal.Code != ErrorCode.NameRefused);
    }

    void Refuse(string key)
    {
        Tell(key);
        inputName.Focus();
        var (box, shake) = (field.Box, new Sequence().TieTo(field.Owner));
        // Moves to -12, 12, -12 and back to 0 in 0.05, 0.1, 0.1 and 0.05 seconds. The middle moves
        // cover twice the distance and get twice the time, so the speed stays even over 0.3
        // seconds.
        foreach (var (way, steps) in ((float, int)[])[(-ShakeWay, 1), (ShakeWay, 2), (-ShakeWay, 2), (0, 1)]) shake.Append(box.MoveAnchored(0, way, steps * ShakeStep));
    }

    // --- The end

    /// <summary>Whoever asked for the name hears of it once.</summary>
    void Finish(bool isChanged)
    {
        CloseSelf();
        // The request is taken out and replaced before its action runs. An action that opens this
        // popup again would otherwise have its new data overwritten, and a second Finish would
        // call the old action again.
        var asked = data;
        data = new();
        asked.action?.Invoke(isChanged);
    }

    public override void OnCloseBtnDown()
    {
        if (!data.isPopWnd)
        {
            Finish(false);
            return;
        }
        AgainSureUI.Open(new()
        {
            title = LangMgr.Instance.GetUIText("activity_changename_pop_title"),
            content = data.popContent != "" ? data.popContent : LangMgr.Instance.GetUIText("activity_changename_pop_content"),
            action = isLeaving =>
            {
                if (isLeaving) DestroySelf();
            },
        });
    }
}

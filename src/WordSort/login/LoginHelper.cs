using Engine;

namespace WordSort;

/// <summary>Small things that the sign-in keeps on the device, and what it tells the player.</summary>
public static partial class LoginHelper
{
    static string NicknameKey => PPDefine.int_nickname + LoginMgr.Instance.deviceId;

    public static void SaveCachedNickname(string name)
    {
        PlayerPrefsUtils.SetString(NicknameKey, name);
        PlayerPrefsUtils.DeleteKey(PPDefine.int_nicknameDrawn + LoginMgr.Instance.deviceId);
    }

    /// <summary>A missing name is only noted.</summary>
    public static bool CheckCachedNickname()
    {
        if (PlayerPrefsUtils.GetString(NicknameKey, LoginMgr.Instance.LoginInfo.Value.nickName) == "") Debug.LogError("nickname is Null");
        return true;
    }

    // --- Notices from the lobby

    static string PushKey => PPDefine.int_push + LoginMgr.Instance.deviceId;

    /// <summary>The player has not switched them off.</summary>
    public static bool IsPushEnabled => Read(PushKey, LoginMgr.Instance.LoginInfo.Value is { userId: 0 } or { push: true });

    public static void SetPushEnabled(bool on) => Write(PushKey, on);

    /// <summary>Until the lobby knows whether.</summary>
    public static bool IsFirstPush => Read(PPDefine.int_firstpush, true);

    public static void SetFirstPush(bool first) => Write(PPDefine.int_firstpush, first);

    /// <summary>Tells the lobby what was changed here: notices, language, looks and name.</summary>
    /// <param name="isShowToast">tell the player in the lobby if his name is refused</param>
    public static void SyncPushSettings(bool isShowToast = true)
    {
        if (IsFirstPush || FirebaseUtils.Instance.needUploadToken || LoginMgr.Instance.LoginInfo.Value.push != IsPushEnabled)
            SendPushSettings().Forget("telling the lobby about notices");
        var player = UserMgr.Instance;
        player.UploadLanguage();
        player.CheckHeadFrameExpiry();
        player.CheckNameFacadeExpiry();
        player.CheckBadgeExpiry();
        player.UploadBadge();
        player.CheckAll();
        player.CheckNickname(isShowToast);
    }

    static async Task SendPushSettings()
    {
        var (player, account, wanted) = (LoginMgr.Instance.deviceId, LoginMgr.Instance.LoginInfo, IsPushEnabled);
        try { await LobbyApi.ChangeNotice(new() { push = wanted, push_token = FirebaseUtils.Instance.PushToken, subscribe = Read(PPDefine.int_topic) }).ToTask(); }
        catch (LobbyFailure) { return; }
        if (player != LoginMgr.Instance.deviceId) return;
        account.Value.push = wanted;
        account.Save();
        SetFirstPush(false);
        FirebaseUtils.Instance.needUploadToken = false;
    }

    // --- The terms

    /// <summary>The privacy policy has been answered.</summary>
    public static void SetPolicy(bool answered) => Write(PPDefine.int_Policy, answered);

    /// <summary>The lobby wants the new policy to be accepted.</summary>
    public static bool IsPolicyUpdate => Read(PPDefine.int_Policy_Update);

    public static void SetPolicyUpdate(bool wanted) => Write(PPDefine.int_Policy_Update, wanted);

    /// <summary>The lobby has not yet heard that it was accepted.</summary>
    public static bool IsPolicyAccepting => Read(PPDefine.int_Policy_Accepting);

    public static void SetPolicyAccepting(bool pending) => Write(PPDefine.int_Policy_Accepting, pending);

    static bool Read(string key, bool absent = false) => PlayerPrefsUtils.GetInt(key, absent ? 1 : 0) == 1;

    static void Write(string key, bool value)
    {
        if (PlayerPrefsUtils.HasKey(key) && Read(key) == value) return;
        PlayerPrefsUtils.SetInt(key, value ? 1 : 0);
        PlayerPrefsUtils.Save();
    }

    // --- Outside accounts

    public static void ShowBindSuccess(bool isFacebook, Action? continueAction) => Show(UIDataDefine.BindSuccessUI, new BindUIData(isFacebook, continueAction));

    public static void ShowBindDisconnected(bool isFacebook, Action? continueAction) => Show(UIDataDefine.BindDisconnectedUI, new BindUIData(isFacebook, continueAction));

    public static void ShowAlreadyBound(bool isFacebook) => AgainSureUI.Open(new()
    {
        title = Text("bind_fail_title"), content = Text(isFacebook ? "account_already_bind_fb" : "account_already_bind_apple"),
        isOneBtn = true, middle = Text("level_continue_text1"),
    });

    /// <summary>Where a guest's purchases are. Told once.</summary>
    /// <returns>false when he knows already, and for all others</returns>
    public static bool ShowGuestPayTip(Action? onClose = null)
    {
        var key = PPDefine.GuestPayTip + LoginMgr.Instance.deviceId;
        if (!LoginMgr.Instance.IsGuest() || PlayerPrefsUtils.HasKey(key)) return false;
        Write(key, true);
        UIManager.Instance.ShowUIForms(UIDataDefine.GuestPayTipUI);
        UIManager.Instance.GetUI<GuestPayTipUI>(UIDataDefine.GuestPayTipUI)?.SetOnCloseAction(onClose);
        return true;
    }

    // --- The end of an account

    /// <summary>Offers to keep an account whose deletion is pending.</summary>
    public static void ShowActivateUI() => ShowActivateUI(LoginMgr.Instance.ActiveKind);

    /// <param name="kind">how the player came to it</param>
    public static void ShowActivateUI(LoginType kind)
    {
        LoginMgr.Instance.ActiveType = 0;
        UIManager.Instance.ShowUIForms(UIDataDefine.ActivateUI, SValue.FromEnum(kind));
    }

    static long HoursLeft => Math.Max(0, (LoginMgr.Instance.ActiveLoginInfo ?? LoginMgr.Instance.LoginInfo.Value).delTime - TimeHelper.GetServerTimeMs()) / 3_600_000;

    public static string DeletionTimeLeft() => LangMgr.Instance.GetUIText("activate_left", HoursLeft / 24, HoursLeft % 24);

    public static string DeletionPendingText() => LangMgr.Instance.GetUIText("account_delete_text", HoursLeft / 24, HoursLeft % 24);

    /// <summary>Tells who has asked for the deletion of the account why nothing opens.</summary>
    public static void ShowDeletionPendingDialog() => AgainSureUI.Open(new()
    {
        title = Text("account_delete_title"),
        content = DeletionPendingText(),
        left = Text("activate_no"), right = Text("account_delete_signin"), buttonReverse = true, picture = "parts-player/plate-hourglass",
        action = wanted =>
        {
            if (!wanted) return;
            // Who comes from the account's window would only see it again.
            if (UIManager.Instance.ExistUI(UIDataDefine.AccountLoginUI)) ShowActivateUI();
            else UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI);
        },
    });

    public static void ShowDeletionCancelledDialog()
    {
        LoginMgr.Instance.ActiveType = 0;
        AgainSureUI.Open(new()
        {
            title = Text("account_delete_welcome"), content = Text("account_delete_welcometext"), isOneBtn = true, middle = Text("level_continue_text1"),
            picture = "parts-player/plate-welcome",
        });
    }

    public static void ShowDeleteResult(bool isDeleted) => UIManager.Instance.ShowUIForms(isDeleted ? UIDataDefine.DeleteAccountSuccessUI : UIDataDefine.DeleteAccountFailUI);

    /// <summary>What a deletion means comes before it.</summary>
    public static void ShowDeletionPolicyPage() => UIManager.Instance.ShowUIForms(UIDataDefine.PopWebUI, GameDefine.GetAccountDeletionUrl());

    static void Show(UIData window, object argument) => UIManager.Instance.ShowUIForms(window, SValue.FromObject(argument));
    static string Text(string key) => LangMgr.Instance.GetUIText(key);
}

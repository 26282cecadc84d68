/*
 * Brings the game to moments at which a window of the account stands open, each under a name. An
 * entry of the table only sets what its window depends on and opens it; All wraps it in Show,
 * which reaches the home page first and lets time pass afterwards. SignIn has to tap and wait, so
 * it takes the Headless itself and is appended apart. The entries write to the game's shared
 * singletons, and do so before the window opens.
 */
using Engine;
using Lobby;

namespace WordSort;

/// <summary>The windows of the player's account, over the home page.</summary>
static class AccountShots
{
    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All =>
        windows.Select(window => KeyValuePair.Create<string, Action<Headless>>(window.Key, game => Show(game, window.Value))).Append(new("sign-in", SignIn));

    static readonly Dictionary<string, Action> windows = new()
    {
        ["account"] = () => Open(UIDataDefine.AccountLoginUI),
        ["account-sign-in"] = () =>
        {
            // A finished task without an identity, set before the window opens so that the dialog
            // is there from the start.
            FaceBookUtils.Instance.Dialog = static () => Task.FromResult<OutsideIdentity?>(null);
            Open(UIDataDefine.AccountLoginUI);
        },
        ["account-bound"] = () =>
        {
            LoginMgr.Instance.SDKLoginInfo.Value.FaceBookLogin.isLogined = true;
            Open(UIDataDefine.AccountLoginUI);
        },
        ["question"] = () => AgainSureUI.Open(new() { content = LangMgr.Instance.GetUIText("Setting_Text_FB") }),
        ["question-delete"] = () => AgainSureUI.Open(new()
        {
            title = LangMgr.Instance.GetUIText("deleteaccount_title"), content = LangMgr.Instance.GetUIText("deleteAccount_againSure"), isDeletion = true,
            left = LangMgr.Instance.GetUIText("delete_account_delete"), right = LangMgr.Instance.GetUIText("cancel_text"),
        }),
        ["deletion-pending"] = () =>
        {
            // Twelve days of 86,400,000 ms, less one: a count of days begun gives 12 here, a count
            // of whole days 11.
            LoginMgr.Instance.LoginInfo.Value.delTime = TimeHelper.GetServerTimeMs() + 12 * 86_400_000L - 1;
            LoginHelper.ShowDeletionPendingDialog();
        },
        ["welcome-back"] = LoginHelper.ShowDeletionCancelledDialog,
        ["activate"] = () =>
        {
            LoginMgr.Instance.LoginInfo.Value.delTime = TimeHelper.GetServerTimeMs() + 12 * 86_400_000L - 1;
            LoginHelper.ShowActivateUI();
        },
        ["signed-in"] = () => LoginHelper.ShowBindSuccess(true, null),
        ["signed-out"] = () => LoginHelper.ShowBindDisconnected(true, null),
        ["sign-in-failed"] = () => Open(UIDataDefine.BindFailUI),
        ["deletion-page"] = LoginHelper.ShowDeletionPolicyPage,
        ["delete-account"] = () => Open(UIDataDefine.DeleteAccountUI),
        ["delete-account-other"] = () => Delete("BtnTick1", "BtnTick4"),
        ["delete-account-all"] = () => Delete("BtnTick1", "BtnCenter"),
        ["deleted"] = () => LoginHelper.ShowDeleteResult(true),
        ["not-deleted"] = () => LoginHelper.ShowDeleteResult(false),
        ["policy"] = () => Open(UIDataDefine.PolicyUI, 1),
        ["policy-new"] = () => Open(UIDataDefine.PolicyUI, 2),
        ["guest-tip"] = () => Open(UIDataDefine.GuestPayTipUI),
    };

    static void Show(Headless game, Action open)
    {
        HomeShots.Reach(game, 23);
        open();
        game.Run(1.5);
    }

    /// <summary>With an outside account, at a lobby: all the way from the account's window.</summary>
    static void SignIn(Headless game)
    {
        const string Popups = "Canvas/Layers/Popup/";
        // The lobby hears of the same player and proof that the dialog returns on the next line,
        // so the two must be changed together.
        ShotLobby.Reach(game).Get<Accounts>().Announce(ThirdType.FACEBOOK, "a player", "a proof");
        FaceBookUtils.Instance.Dialog = () => Task.FromResult<OutsideIdentity?>(new("a player", "a proof"));
        Open(UIDataDefine.AccountLoginUI);
        // The order matters: the first tap leads to the question whose Yes is the second button.
        foreach (var button in new[] { "AccountLoginUI/Panel/BtnFb", "AgainSureUI/Panel/Buttons/BtnYes" })
        {
            game.Run(1);
            // A sign-in breaks off what is on its way.
            game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
            game.Tap(Popups + button);
        }
        // Waits for the window itself, because the answer comes by requests and not after a fixed
        // time.
        game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BindSuccessUI));
        game.Run(1);
    }

    static void Open(UIData window, SValue arg = default) => UIManager.Instance.ShowUIForms(window, arg);

    /// <summary>
    /// Clicks the buttons in the order given, on the window's own objects and with no time between
    /// them. A name that isn't under SelectPage ends in a null reference.
    /// </summary>
    static void Delete(params string[] presses)
    {
        Open(UIDataDefine.DeleteAccountUI);
        foreach (var press in presses) UIManager.Instance.GetUI(UIDataDefine.DeleteAccountUI)!.Owner.Find<Button>("Panel/SelectPage/" + press)!.Click();
    }
}

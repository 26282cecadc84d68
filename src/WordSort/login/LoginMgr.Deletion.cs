using Messages;
using wordmsg;

namespace WordSort;

/// <summary>The end of an account: it waits for thirty days, and who signs in meanwhile may wake it.</summary>
public sealed partial class LoginMgr
{
    const long Month = 30 * 86_400_000L;

    LoginType activeKind = LoginType.DEVICE;

    /// <summary>Where the player stands, or else as soon as he reaches the lobby.</summary>
    void AskToReactivate(LoginType kind)
    {
        activeKind = kind;
        if (MainUI.Instance != null && !SceneLoadManager.Instance.IsInside()) LoginHelper.ShowActivateUI(kind);
        else ActiveType = 1;
    }

    /// <summary>How the player came to the account that waits for its deletion.</summary>
    public LoginType ActiveKind => activeKind;

    public async Task DeleteAccount(IEnumerable<DelType> reasons, string reason, ThirdType kind)
    {
        var request = new wordmsg.user.DelAccRequest { delReason = reason, thirdType = kind };
        request.delType.AddRange(reasons);
        try
        {
            var since = (await LobbyApi.DeleteAccount(request).ToTask()).result;
            (Account.userStatus, Account.delTime) = (Deleting, since + Month);
            LoginInfo.Save();
            LoginHelper.ShowDeleteResult(true);
        }
        catch (LobbyFailure failure) { HandleDeleteError(failure); }
    }

    static void HandleDeleteError(LobbyFailure failure)
    {
        if (failure.Error is { Code: ErrorCode.NotDeletedNow } told)
        {
            var texts = LangMgr.Instance;
            UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData(
                texts.GetUIText("deleteaccount_tip_title"), texts.GetUIText("deleteAccount_again_content", told.Message))));
            return;
        }
        Debuger.LogError("HandleException Error! :" + failure.Message);
        LoginHelper.ShowDeleteResult(false);
    }

    /// <summary>Cancels the deletion and signs in.</summary>
    /// <exception cref="LobbyFailure"/>
    public async Task ReactivateAccount(LoginType kind)
    {
        var mine = BeginAttempt();
        try
        {
            var account = await Ask(() => LobbyApi.LoginActive(ProofOfReturn(kind, ActiveLoginInfo)));
            isLogining = false;
            if (account.userStatus != 0)
            {
                UIManager.Instance.ShowToastForKey("account_delete_active_fail");
                return;
            }
            ActiveLoginInfo = null;
            Adopt(account);
            BeSignedIn(account);
            ActiveType = 2;
            MarkBound(kind, account.bindType);
            EnsureDefaultLooks();
            SceneLoadManager.Instance.LoadSceneSync(SceneType.Loading);
        }
        catch (OperationCanceledException) when (mine != attempt) { }
        // It is gone by now.
        catch (LobbyFailure failure) when (mine == attempt && failure.Error?.Code == ErrorCode.AccountUnknown) { Logout(); }
        finally
        {
            if (mine == attempt) (isLogining, LoginFinish) = (false, true);
        }
    }
}

using Engine;
using wordmsg.user;

namespace WordSort;

/// <summary>
/// Outside accounts. A guest binds his to one, and it then leads to him from every device. Signing out returns a device to its own guest.
/// </summary>
public sealed partial class LoginMgr
{
    public Task LoginByFacebook(string id, string token, Action? successAction = null) => LoginOutside(LoginType.FACEBOOK, successAction, () =>
        LobbyApi.LoginByFacebook(new()
        {
            deviceId = deviceId, regTime = regTime, seed = seed, deviceType = DeviceType, downloadChannel = DownloadChannel, language = Language,
            facebookId = id, token = token,
        }));

    async Task LoginOutside(LoginType kind, Action? successAction, Func<Promise<LoginReply>> request)
    {
        var interrupted = isLogining;
        var isFacebook = kind == LoginType.FACEBOOK;
        var mine = BeginAttempt();
        try
        {
            var account = await Ask(request);
            isLogining = false;
            SyncServerTime().Forget("asking for the server's time");
            if (account.userStatus == Deleting)
            {
                ActiveLoginInfo = account;
                AskToReactivate(kind);
                EndAttempt(succeeded: false);
                return;
            }
            var before = deviceId;
            Adopt(account);
            BeSignedIn(account);
            if (isFacebook) SetFacebookLoginState(true, deviceId);
            else SetAppleLoginState(true, deviceId);
            GameMain.Inst?.AfterLoginInit(loginSucceeded: true);
            LobbyTrack.TrackBindSuccess(isFacebook ? 1 : 2);
            LoginHelper.ShowBindSuccess(isFacebook, deviceId == before ? successAction : ReloadAfterBind);
            EnsureDefaultLooks();
            EndAttempt(succeeded: true);
            UploadPollingMgr.Instance.StartPolling();
        }
        catch (OperationCanceledException) when (mine != attempt) { }
        catch (LobbyFailure failure)
        {
            if (mine != attempt) return;
            isLogining = false;
            EndAttempt(succeeded: false);
            HandleLoginError(failure, isFacebook, noPopup: false);
            // The sign-in that this one has broken off.
            if (interrupted && !isLogining) await DoLogin();
        }
        finally
        {
            // Nothing that fails here may hold up the next sign-in.
            if (mine == attempt && !LoginFinish)
            {
                isLogining = false;
                EndAttempt(succeeded: false);
            }
        }
    }

    /// <summary>The whole screen belongs to another player now.</summary>
    void ReloadAfterBind()
    {
        IsFacebookOrAppleReloading = true;
        SceneLoadManager.Instance.LoadSceneSync(SceneType.Loading);
    }

    // --- What the device remembers

    public void SetFacebookLoginState(bool signedIn, string id = "")
    {
        var kept = SDKLoginInfo.Value;
        Remember(kept, (LoginType.FACEBOOK, kept.FaceBookLogin), (LoginType.APPLE, kept.AppleLogin), signedIn, id);
        EventDefine.LoginByFBState.Invoke();
    }

    public void SetAppleLoginState(bool signedIn, string id = "")
    {
        var kept = SDKLoginInfo.Value;
        Remember(kept, (LoginType.APPLE, kept.AppleLogin), (LoginType.FACEBOOK, kept.FaceBookLogin), signedIn, id);
    }

    /// <summary>Two outside accounts may lead to one player, never to two.</summary>
    void Remember(SDKLoginInfo kept, (LoginType Kind, SDKInfo State) own, (LoginType Kind, SDKInfo State) other, bool signedIn, string id)
    {
        own.State.isLogined = signedIn;
        if (signedIn)
        {
            (kept.LastLoginType, own.State.deviceId) = (own.Kind, id);
            if (other.State.isLogined && other.State.deviceId != id) (other.State.isLogined, other.State.deviceId) = (false, "");
        }
        else kept.LastLoginType = other.State.isLogined && other.State.deviceId != "" ? other.Kind : LoginType.DEVICE;
        SDKLoginInfo.Save();
        if (!signedIn) OnExternalSignOut(own.Kind == LoginType.FACEBOOK);
    }

    void OnExternalSignOut(bool isFacebook)
    {
        Action? onwards = null;
        if (SDKLoginInfo.Value.LastLoginType == LoginType.DEVICE && !IsLocalDevice())
        {
            LeaveLobby();
            LoginInfo.Delete();
            ReloadAll();
            LoginHelper.SetFirstPush(true);
            onwards = StartSceneAnew;
        }
        LoginHelper.ShowBindDisconnected(isFacebook, onwards);
    }

    /// <summary>After a reactivation.</summary>
    void MarkBound(LoginType kind, int bindType)
    {
        if (kind == LoginType.FACEBOOK && (bindType & 1) != 0) SetFacebookLoginState(true, deviceId);
        if (kind == LoginType.APPLE && (bindType & 2) != 0) SetAppleLoginState(true, deviceId);
    }
}

using Engine;
using Messages;
using wordmsg.user;
using LoginRecord = wordmsg.user.LoginInfo;

namespace WordSort;

/// <summary>The way in: at the start, when the network is back, and when the game has begun anew.</summary>
public sealed partial class LoginMgr
{
    const int DeviceType = 2, DownloadChannel = 1, Deleting = 1;
    const long Week = 7 * 86_400_000;
    const string SignInMark = "DoLogin LoginTime--------------";

    /// <summary>Grows with each sign-in: what an earlier one still hears counts no more.</summary>
    int attempt;

    public int GetDeviceType() => DeviceType;
    public int GetDownloadChannel() => DownloadChannel;

    /// <summary>Signs in as the last time. It ends signed in, or with a game that goes on alone.</summary>
    public async Task DoLogin()
    {
        if (isLogining) return;
        if (!World.Current.Device.Network.Reaches(new Uri(GameDefine.GetApiBaseUrl())))
        {
            GoOnAlone();
            return;
        }
        var mine = BeginAttempt();
        TimeBreakPoint.Begin(SignInMark);
        try
        {
            if (!TimeHelper.TimeSynced) await Marked("DoLogin.SyncTime--------------", SyncServerTime);
            if (mine != attempt) return;
            await (SDKLoginInfo.Value.LastLoginType == LoginType.DEVICE ? Marked("LoginByDevice--------------", LoginByDevice) : LoginWithBind());
            if (mine != attempt) return;
            isLogining = false;
            TimeBreakPoint.End(SignInMark);
            if (!isLogined)
            {
                GoOnAlone();
                return;
            }
            TrackMgr.Instance.SendEvent("400004", "login_success", EventType.Composite, "", "");
            GameMain.Inst?.AfterLoginInit(loginSucceeded: true);
            await LoginQuery();
        }
        catch (Exception failure)
        {
            if (mine != attempt) return;
            isLogining = false;
            Debuger.LogError($"Login Error: {HttpRequestMgr.Instance.GetNetStatus()} Exception:{failure}");
            GoOnAlone();
        }
    }

    static async Task Marked(string name, Func<Task> step)
    {
        TimeBreakPoint.Begin(name);
        try { await step(); }
        finally { TimeBreakPoint.End(name); }
    }

    int BeginAttempt()
    {
        (isLogining, LoginFinish) = (true, false);
        return ++attempt;
    }

    /// <exception cref="OperationCanceledException">Another sign-in has begun meanwhile.</exception>
    /// <exception cref="LobbyFailure"/>
    async Task<LoginRecord> Ask(Func<Promise<LoginReply>> request)
    {
        var mine = attempt;
        HttpRequestMgr.Instance.ResetAll();
        var reply = await request().ToTask();
        if (mine != attempt) throw new OperationCanceledException();
        // With another identity no lobby would ever let this game in again.
        return reply.result is { } account && DeviceSeed.Fits(account.seed, account.deviceId, account.regTime)
            ? account : throw new LobbyFailure("The lobby names no account that can be");
    }

    public async Task LoginByDevice()
    {
        var account = await Ask(() => LobbyApi.LoginByDevice(new()
        {
            deviceId = deviceId, regTime = regTime, seed = seed, deviceType = DeviceType, downloadChannel = DownloadChannel, language = Language,
        }));
        // The account that played here is gone, and all that was its own goes with it.
        if (Account.userId != 0 && account.userId != Account.userId && account.deviceId == deviceId) Logout();
        else Enter(account, LoginType.DEVICE);
    }

    /// <summary>With the outside account of the last time.</summary>
    public async Task LoginWithBind()
    {
        var kind = SDKLoginInfo.Value.LastLoginType;
        var mine = attempt;
        try { Enter(await Ask(() => LobbyApi.Login(ProofOfReturn(kind, null))), kind); }
        catch (LobbyFailure failure) when (mine == attempt)
        {
            HandleLoginError(failure, isFacebook: true, noPopup: true);
            throw;
        }
    }

    static int Language => (int)LangMgr.Instance.CurLang;

    /// <param name="account">null for the one of this game</param>
    LoginReq ProofOfReturn(LoginType kind, LoginRecord? account) => new()
    {
        deviceId = account?.deviceId ?? deviceId, regTime = account?.regTime ?? regTime, seed = account?.seed ?? seed,
        deviceType = DeviceType, downloadChannel = DownloadChannel, language = Language, loginType = (int)kind, realDeviceId = _localDeviceId,
    };

    void Enter(LoginRecord account, LoginType kind)
    {
        Adopt(account);
        if (account.userStatus == Deleting) AskToReactivate(kind);
        else BeSignedIn(account);
        EnsureDefaultLooks();
    }

    void BeSignedIn(LoginRecord account)
    {
        HttpRequestMgr.Instance.token = account.token;
        (isLogined, isTopped) = (true, false);
        UpdateReturnFlag();
        CheckPrivacy();
    }

    void UpdateReturnFlag() => IsReturn = !IsNeverLoggedIn() && TimeHelper.GetServerTimeMs() - Account.lastLoginTime >= Week;

    /// <summary>Nobody is without a face, and nobody wears what the game doesn't know.</summary>
    static void EnsureDefaultLooks() => UserMgr.Instance.EnsureDefaultLooks();

    /// <summary>Without the lobby the game is whole: it shows what it has, and tells whoever waits for the sign-in.</summary>
    void GoOnAlone()
    {
        GameMain.Inst?.AfterLoginInit(loginSucceeded: false);
        HttpRequestMgr.Instance.useDefaultTimeout = true;
        EndAttempt(succeeded: false);
        QueryActivities();
        RefreshRanks();
        PrepareLevels();
        EnsureDefaultLooks();
    }

    void EndAttempt(bool succeeded)
    {
        LoginFinish = true;
        TellWaiting(succeeded);
    }

    void TellWaiting(bool succeeded)
    {
        var waiting = AfterLoginCallback;
        AfterLoginCallback = null;
        waiting?.Invoke(succeeded);
    }

    /// <param name="noPopup">the player hasn't asked for a sign-in</param>
    public void HandleLoginError(LobbyFailure failure, bool isFacebook, bool noPopup)
    {
        Debuger.LogError($"Login Error: {failure.Message}");
        switch (failure.Error?.Code)
        {
            case ErrorCode.AccountUnknown or ErrorCode.AccountClosed: Logout(); break;
            case ErrorCode.BoundAlready: LoginHelper.ShowAlreadyBound(isFacebook); break;
            default:
                if (!noPopup) UIManager.Instance.ShowUIForms(UIDataDefine.BindFailUI, isFacebook);
                break;
        }
    }

    // --- Beginning anew

    /// <summary>
    /// Forgets the player and signs in as a new one. A sign-in that is on its way ends with it. Preferences whose key has the
    /// <see cref="OutlivesLogoutAttribute"/> stay.
    /// </summary>
    public void Logout()
    {
        // It would keep its words for the next player.
        ModuleCenter.GetWordGameModule()?.LeaveGame();
        var settings = typeof(PPDefine).GetFields().Where(field => field.IsDefined(typeof(OutlivesLogoutAttribute), false));
        var kept = settings.Select(field => (string)field.GetRawConstantValue()!).Where(PlayerPrefsUtils.HasKey).Select(key => (key, PlayerPrefsUtils.GetString(key))).ToList();
        using (PlayerPrefsUtils.InOnePiece())
        {
            GameDefine.ClearLocalData();
            foreach (var (key, value) in kept) PlayerPrefsUtils.SetString(key, value);
            LoginHelper.SetPolicy(true);
            foreach (var name in (string[])[nameof(regTime), nameof(seed)])
                FileUtil.Try("Logout: ", () => FileUtil.DeleteFileIfExists(PathDefine.NoDelete + name));
            ReloadAll();
        }
        LeaveLobby();
        (isLogining, LoginFinish, ActiveType, ActiveLoginInfo) = (false, false, 0, null);
        DoLogin().Forget("signing in anew");
        StartSceneAnew();
    }

    void LeaveLobby()
    {
        HttpRequestMgr.Instance.ResetAll();
        HttpRequestMgr.Instance.token = null;
        (isLogined, isTopped) = (false, false);
    }

    /// <summary>What is on the screen belongs to somebody else.</summary>
    static void StartSceneAnew()
    {
        if (GameMain.Inst != null && SceneLoadManager.Instance.curScene != SceneType.Loading) SceneLoadManager.Instance.LoadSceneSync(SceneType.Loading);
    }

    // --- The network, and coming back to the game

    void OnNetworkBack() => ResumeLogin().Forget("signing in again");

    public async Task ResumeLogin()
    {
        if (isLogining || isTopped || !World.Current.Device.Network.Available)
        {
            TellWaiting(false);
            return;
        }
        if (isLogined)
        {
            LoginHelper.SyncPushSettings();
            LoginQuery().Forget("asking the lobby after a sign-in");
            return;
        }
        await DoLogin();
    }

    void OnAppResume(int seconds) => RefreshOnResume().Forget("coming back to the game");

    async Task RefreshOnResume()
    {
        if (isLogined) await SyncServerTime();
        // Who waits for a deletion has been asked already.
        else if (!IsDeletionPending()) await ResumeLogin();
        if (IsOnline()) UserStatisticsMgr.Instance.RequestStatistics().Forget("asking for the player's numbers");
        MainNavBar.RefreshHome(RefreshType.All);
    }

    // --- The terms

    void CheckPrivacy()
    {
        if (LoginHelper.IsPolicyAccepting) AcceptPrivacy().Forget("accepting the terms");
        else LoginHelper.SetPolicyUpdate(Account.privacy);
    }

    /// <summary>Told again at the next sign-in, until the lobby has heard it.</summary>
    public async Task AcceptPrivacy()
    {
        LoginHelper.SetPolicyAccepting(true);
        try
        {
            await LobbyApi.AcceptPrivacy(new() { agreeTime = TimeHelper.GetLocalTimeMs(), privacyType = 1 }).ToTask();
            LoginHelper.SetPolicyAccepting(false);
        }
        catch (LobbyFailure failure) { Debuger.LogError("AcceptPrivacy Error:" + failure.Message); }
    }
}

using Engine;
using Messages;
using wordmsg.user;

namespace WordSort;

/// <summary>Brings the lobby's copy of the profile in line. Each asks only for what differs, and a failure leaves both sides as they are.</summary>
public sealed partial class UserMgr
{
    const string NameRefusedToast = "setting_nick_tip8";

    /// <summary>The last request about the profile.</summary>
    Task sending = Task.CompletedTask;

    public void UploadHead()
    {
        GetLocalHead(out var id, out var type);
        Send("CheckHead", () => IsHeadLevel, () => LobbyApi.SaveAvatar(new() { avatarType = type, avatar = id }), player => (player.avatarType, player.avatar) = (type, id), UploadHead);
    }

    public void UploadHeadFrame()
    {
        var (id, type) = frames.Worn;
        Send("CheckHead", () => frames.IsLevel, () => LobbyApi.SaveAvatarFrame(new() { avatarFrame = id, avatarFrameType = type }), player => (player.avatarFrame, player.avatarFrameType) = (id, type), UploadHeadFrame);
    }

    public void UploadNameFacade()
    {
        var (id, type) = facades.Worn;
        Send("CheckHead", () => facades.IsLevel, () => LobbyApi.SaveNameFace(new() { nameFacade = id, nameFacadeType = type }), player => (player.nameFacade, player.nameFacadeType) = (id, type), UploadNameFacade);
    }

    public void UploadBadge()
    {
        var (id, type) = badges.Worn;
        Send("CheckBadge", () => badges.IsLevel, () => LobbyApi.SaveBadge(new() { badge = id, badgeType = type }), player => (player.badge, player.badgeType) = (id, type), UploadBadge);
    }

    /// <summary>Portrait, frame and the look of the name at once.</summary>
    public void CheckAll()
    {
        GetLocalHead(out var head, out var headType);
        var (frame, facade) = (frames.Worn, facades.Worn);
        Send("CheckAll", () => IsHeadLevel && frames.IsLevel && facades.IsLevel, () => LobbyApi.UpdateAvatar(new()
        {
            avatarType = headType, avatar = head, avatarFrameType = frame.Type, avatarFrame = frame.Id, nameFacadeType = facade.Type, nameFacade = facade.Id,
        }), player =>
        {
            (player.avatarType, player.avatar) = (headType, head);
            (player.avatarFrameType, player.avatarFrame) = (frame.Type, frame.Id);
            (player.nameFacadeType, player.nameFacade) = (facade.Type, facade.Id);
        }, CheckAll);
    }

    public void UploadLanguage()
    {
        var language = (int)LangMgr.Instance.CurLang;
        Send("ChangeLanguageReq", () => (int)LangMgr.Instance.CurLang == LoginLanguage, () => LobbyApi.ChangeLanguage(new() { language = language }), player => player.language = language, UploadLanguage);
    }

    /// <summary>The lobby keeps what reaches it last: each request waits until the one before has ended.</summary>
    async Task<TReply> InTurn<TReply>(Func<Task<TReply>> request)
    {
        var (player, before, ended) = (Login.deviceId, sending, new TaskCompletionSource());
        sending = ended.Task;
        await before;
        try
        {
            if (player != Login.deviceId) throw new LobbyFailure("Somebody else plays now");
            return await request();
        }
        finally { ended.SetResult(); }
    }

    /// <param name="isLevel">the lobby has what the player wears: what waited for its turn may be needless by then</param>
    /// <param name="change">what the lobby has now</param>
    /// <param name="again">sends what the player has changed back meanwhile, which looked as if the lobby had it</param>
    void Send<TReply>(string name, Func<bool> isLevel, Func<Promise<TReply>> request, Action<LoginInfo> change, Action again)
    {
        if (!isLevel()) SendNow().Forget(name);

        async Task SendNow()
        {
            try
            {
                if (await InTurn(SendIfNeeded)) again();
            }
            catch (LobbyFailure failure) { Debuger.LogError($"{Tag}{name} Error! Exception:{failure.Message}"); }
        }

        async Task<bool> SendIfNeeded()
        {
            if (isLevel()) return false;
            var player = Login.deviceId;
            await request().ToTask();
            // Another one may have signed in meanwhile.
            if (player != Login.deviceId) return false;
            Change(change);
            ForgetWhatIsLevel();
            return true;
        }
    }

    /// <summary>What the lobby has needs no second memory, which would be the older one some day.</summary>
    void ForgetWhatIsLevel()
    {
        frames.ForgetIfLevel();
        facades.ForgetIfLevel();
        badges.ForgetIfLevel();
        if (IsHeadLevel)
            foreach (var key in (string[])[HeadKey, HeadTypeKey, HeadDrawnKey]) PlayerPrefsUtils.DeleteKey(key);
        if (GetNickname() == LoginNickname)
            foreach (var key in (string[])[NicknameKey, NicknameDrawnKey]) PlayerPrefsUtils.DeleteKey(key);
        PlayerPrefsUtils.Save();
    }

    bool IsHeadLevel
    {
        get
        {
            GetLocalHead(out var id, out var type);
            return type == Player.avatarType && (id == "" || id == Player.avatar);
        }
    }

    // --- The name

    /// <summary>Sends a name that was chosen here. One that the lobby refuses gives way to the last one that it took.</summary>
    /// <param name="isShowToast">tell the player in the lobby, too; elsewhere the home page tells him later</param>
    public void CheckNickname(bool isShowToast) => SendNickname(isShowToast).Forget("sending the name");

    async Task SendNickname(bool isShowToast)
    {
        var (player, name) = (Login.deviceId, GetNickname());
        if (name != LoginNickname && Login.IsOnline())
        {
            try
            {
                await AskForNickname(name);
                return;
            }
            catch (LobbyFailure failure)
            {
                if (player != Login.deviceId) return;
                if (failure.Error?.Code == ErrorCode.NameRefused)
                {
                    if (GetNickname() == name) TakeNameBack(isShowToast);
                    return;
                }
                Debuger.LogError($"{Tag}ChangeNicknameReq Error! Exception:{failure.Message}");
            }
        }
        EventDefine.NicknameRefresh.Invoke(GetNickname());
    }

    async Task AskForNickname(string name)
    {
        var (player, before) = (Login.deviceId, GetNickname());
        var reply = await InTurn(() => LobbyApi.UpdateNickName(new() { nickName = name }).ToTask());
        if (player != Login.deviceId) return;
        // Unless the player has chosen another one meanwhile.
        var isLast = GetNickname() == before;
        SetLoginNickname(reply.userInfo?.nickName ?? name);
        if (isLast) ApplyServerNickname(LoginNickname);
        ForgetWhatIsLevel();
    }

    /// <summary>Gives the player another name, unless the lobby refuses it. Where it can't answer, it hears of the name later.</summary>
    /// <param name="isLater">don't wait for the lobby</param>
    /// <returns>why it refuses; null when the name is his</returns>
    public async Task<LobbyError?> ChangeNickname(string name, bool isLater)
    {
        var player = Login.deviceId;
        if (isLater || !Login.IsOnline() || HttpRequestMgr.Instance.isWeakNet) Keep();
        else
        {
            try { await AskForNickname(name); }
            catch (LobbyFailure failure)
            {
                if (failure.Error is { } refusal) return refusal;
                Debuger.LogError($"{Tag}ChangeNicknameReq Error! Exception:{failure.Message}");
                if (player == Login.deviceId) Keep();
            }
        }
        if (player == Login.deviceId) EventManager.Instance.nicknameChanged.Invoke(GetNickname());
        return null;

        void Keep()
        {
            LoginHelper.SaveCachedNickname(name);
            PlayerPrefsUtils.Save();
            EventDefine.NicknameRefresh.Invoke(name);
        }
    }

    void TakeNameBack(bool isShowToast)
    {
        var scenes = SceneLoadManager.Instance;
        if (isShowToast && scenes.curScene == SceneType.Lobby && !scenes.IsInside()) UIManager.Instance.ShowToastForKey(NameRefusedToast);
        else PlayerPrefsUtils.SetString(PPDefine.LobbyCache + Login.deviceId, NameRefusedToast);
        PlayerPrefsUtils.DeleteKey(NicknameDrawnKey);
        ApplyServerNickname(LoginNickname);
        EnsureNickname();
        EventManager.Instance.nicknameChanged.Invoke(GetNickname());
    }

    // --- The outside account's picture

    Task fetchingFbHeadUrl = Task.CompletedTask;

    /// <summary>All who ask while the answer is on its way wait for the same one.</summary>
    public Task FetchFbHeadUrl() => fetchingFbHeadUrl.IsCompleted ? fetchingFbHeadUrl = AskForFbHeadUrl() : fetchingFbHeadUrl;

    async Task AskForFbHeadUrl()
    {
        if (!Login.SDKLoginInfo.Value.FaceBookLogin.isLogined) return;
        var key = PPDefine.int_fbheadurl + Login.deviceId;
        try
        {
            var url = (await LobbyApi.GetFbAvatar().ToTask()).result;
            if (url == "") return;
            var isNew = url != PlayerPrefsUtils.GetString(key);
            PlayerPrefsUtils.SetString(key, url);
            PlayerPrefsUtils.Save();
            if (isNew && key == PPDefine.int_fbheadurl + Login.deviceId && Login.IsOnline()) UploadHead();
            EventDefine.RefreshHomeHead.Invoke();
        }
        catch (LobbyFailure failure) { Debug.Log($"{Tag}FetchFbHeadUrl: {failure.Message}"); }
    }
}

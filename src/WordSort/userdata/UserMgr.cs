using System.Globalization;
using Engine;
using wordmsg;
using LoginRecord = wordmsg.user.LoginInfo;

namespace WordSort;

/// <summary>
/// The signed-in player's profile. What he changes is kept on the device until the lobby has it; then the lobby's answer counts, because
/// he may change it on another computer, too.
/// </summary>
public sealed partial class UserMgr : Singleton<UserMgr>
{
    /// <summary>Up to here players live in the game's own tables.</summary>
    public const int NPCMaxUserId = 100_000;

    internal const string Tag = "User--->";

    const string ExpiryTimer = "UserMgr.Expiry";

    readonly HeadFrames frames = new();
    readonly NameFacades facades = new();
    readonly Badges badges = new();
    readonly List<Action> timeItem = [];

    static LoginMgr Login => LoginMgr.Instance;
    static LoginRecord Player => Login.LoginInfo.Value;

    public long UserId => Player.userId;

    /// <summary>The number that other players see.</summary>
    public long ShowId => Player.showId;

    public string LoginNickname => Player.nickName;
    public bool IsBlack => Player.isBlack;
    public int LoginLanguage => Player.language;

    public void SetLoginNickname(string name) => Change(player => player.nickName = name);

    static void Change(Action<LoginRecord> change)
    {
        change(Player);
        Login.LoginInfo.Save();
    }

    /// <summary>The lobby has told what it knows of the player.</summary>
    public void SetLoginInfo(LoginRecord account) => Login.LoginInfo.Value = account;

    /// <summary>Another player may be here.</summary>
    public void InitAfterLogin()
    {
        timeItem.Clear();
        frames.Reload();
        facades.Reload();
        badges.Reload();
        fetchingFbHeadUrl = Task.CompletedTask;
        if (EnsureDefaultLabels()) UserLabelInfo.Save();
    }

    // --- The name

    static string NicknameKey => PPDefine.int_nickname + Login.deviceId;
    static string NicknameDrawnKey => PPDefine.int_nicknameDrawn + Login.deviceId;

    /// <param name="fallback">in place of the name that the lobby knows</param>
    public string GetNickname(string fallback = "")
    {
        var name = PlayerPrefsUtils.GetString(NicknameKey);
        return name != "" ? name : string.IsNullOrWhiteSpace(fallback) ? LoginNickname : fallback;
    }

    /// <summary>The player goes by the name that the lobby knows.</summary>
    public void ApplyServerNickname(string name)
    {
        if (name == LoginNickname) PlayerPrefsUtils.DeleteKey(NicknameKey);
        else LoginHelper.SaveCachedNickname(name);
        PlayerPrefsUtils.Save();
        EventDefine.NicknameRefresh.Invoke(GetNickname());
    }

    /// <summary>Nobody is without a name. One that was drawn here gives way to the player's own.</summary>
    public void EnsureNickname()
    {
        if (GetNickname() != "") return;
        LoginHelper.SaveCachedNickname(LangMgr.Instance.GetRandomNickname(UserId, shape: false));
        PlayerPrefsUtils.SetInt(NicknameDrawnKey, 1);
        PlayerPrefsUtils.Save();
        EventDefine.NicknameRefresh.Invoke(GetNickname());
    }

    // --- The portrait

    static string HeadKey => PPDefine.int_head + Login.deviceId;
    static string HeadTypeKey => PPDefine.int_headtype + Login.deviceId;
    static string HeadDrawnKey => PPDefine.int_headDrawn + Login.deviceId;

    /// <param name="id">the number of a portrait of the game, or a picture's address</param>
    public void GetLocalHead(out string id, out AvatarType type)
    {
        var worn = PlayerPrefsUtils.HasKey(HeadTypeKey);
        type = worn ? (AvatarType)PlayerPrefsUtils.GetInt(HeadTypeKey) : Player.avatarType;
        id = type switch
        {
            AvatarType.FB => FbHeadUrl,
            AvatarType.BUILT_IN => worn ? PlayerPrefsUtils.GetString(HeadKey) : Player.avatar,
            _ => "",
        };
        if (type == AvatarType.FB && !Login.SDKLoginInfo.Value.FaceBookLogin.isLogined) type = AvatarType.DEFAULT;
    }

    public void SetLocalHead(string id, AvatarType type, bool upload)
    {
        PlayerPrefsUtils.SetString(HeadKey, id);
        PlayerPrefsUtils.SetInt(HeadTypeKey, (int)type);
        PlayerPrefsUtils.DeleteKey(HeadDrawnKey);
        PlayerPrefsUtils.Save();
        if (upload && Login.IsOnline()) UploadHead();
        EventManager.Instance.localHeadChanged.Invoke(id, type);
    }

    /// <summary>The picture of the outside account.</summary>
    public string FbHeadUrl
    {
        get
        {
            var url = PlayerPrefsUtils.GetString(PPDefine.int_fbheadurl + Login.deviceId);
            if (url == "") FetchFbHeadUrl().Forget("asking for the outside account's picture");
            return url;
        }
    }

    /// <summary>Nobody is without a face, and nobody wears what the game doesn't know.</summary>
    public void EnsureDefaultLooks()
    {
        GetLocalHead(out _, out var type);
        if (type == AvatarType.DEFAULT)
        {
            var drawn = World.Current.Dice.Range(0, HeadCfgLoader.Instance.GetConfig().Count);
            SetLocalHead(drawn.ToString(CultureInfo.InvariantCulture), AvatarType.BUILT_IN, upload: true);
            PlayerPrefsUtils.SetInt(HeadDrawnKey, 1);
            PlayerPrefsUtils.Save();
        }
        if (facades.Find(facades.Worn.Id) == null) SetLocalNameFacade(0, 1, upload: false);
        if (frames.Find(frames.Worn.Id) == null) SetLocalHeadFrame(0, HeadHelper.DefaultHeadBgId, upload: false);
    }

    /// <summary>A name and a portrait that the game drew while it knew no account give way to those that the player once chose.</summary>
    public void DropDrawnLooks()
    {
        if (LoginNickname != "" && PlayerPrefsUtils.HasKey(NicknameDrawnKey))
        {
            PlayerPrefsUtils.DeleteKey(NicknameKey);
            PlayerPrefsUtils.DeleteKey(NicknameDrawnKey);
            PlayerPrefsUtils.OnceSaved(() => EventDefine.NicknameRefresh.Invoke(GetNickname()));
        }
        if (Player.avatarType == AvatarType.DEFAULT || !PlayerPrefsUtils.HasKey(HeadDrawnKey)) return;
        foreach (var key in (string[])[HeadKey, HeadTypeKey, HeadDrawnKey]) PlayerPrefsUtils.DeleteKey(key);
        PlayerPrefsUtils.OnceSaved(() =>
        {
            GetLocalHead(out var id, out var type);
            EventManager.Instance.localHeadChanged.Invoke(id, type);
        });
    }

    /// <summary>
    /// The lobby has lost the player's account and opened it anew. The name and the portrait that it last knew count as changed here, and so
    /// go back to it.
    /// </summary>
    public void KeepLooks(LoginRecord before)
    {
        if (before.userId != Player.userId || LoginNickname != "" || Player.avatarType != AvatarType.DEFAULT) return;
        if (before.nickName != "" && !PlayerPrefsUtils.HasKey(NicknameKey)) LoginHelper.SaveCachedNickname(before.nickName);
        if (before.avatarType != AvatarType.DEFAULT && !PlayerPrefsUtils.HasKey(HeadTypeKey)) SetLocalHead(before.avatar, before.avatarType, upload: false);
    }

    // --- Time

    /// <summary>Ends decorations whose time is over. Started once, it runs to the end.</summary>
    public void StartExpiryTimer()
    {
        if (!TimerUtil.Instance.HasEvent(ExpiryTimer)) TimerUtil.Instance.AddEvent(ExpiryTimer, 1, -1, 1, Tick);
    }

    void Tick()
    {
        foreach (var item in timeItem.ToArray()) Signal.Raise(item);
        frames.Tick();
        facades.Tick();
        badges.Tick();
    }

    /// <summary>Called every second, for a time that the player sees.</summary>
    public void AddTimeItem(Action callback) => timeItem.Add(callback);

    public void RemoveTimeItem(Action callback) => timeItem.Remove(callback);
}

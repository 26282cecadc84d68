using System.Globalization;
using Engine;
using Messages;
using LoginRecord = wordmsg.user.LoginInfo;

namespace WordSort;

/// <summary>Who plays here: the device's identity, the account as the lobby told it last, and whether it is signed in now.</summary>
public sealed partial class LoginMgr : Singleton<LoginMgr>
{
    /// <summary>Times of 13 digits: a device whose clock stood still once would never prove itself.</summary>
    const long FirstTime = 1_000_000_000_000, LastTime = 9_999_999_999_999;

    string _localDeviceId = "";
    bool _listened;

    /// <summary>Whose data the game keeps now: this device's own id, or the one that the lobby gave to the account.</summary>
    public string deviceId { get; private set; } = "";

    /// <summary>The first start here, in milliseconds since 1970, until the lobby says otherwise.</summary>
    public long regTime { get; private set; }

    /// <summary>Proves to the lobby that id and time belong together.</summary>
    public long seed { get; private set; }

    public CacheLoginInfo LoginInfo { get; } = new();
    public CacheSDKLoginInfo SDKLoginInfo { get; } = new();

    // --- The state of the sign-in

    /// <summary>A sign-in is on its way.</summary>
    public bool isLogining { get; private set; }

    public bool isLogined { get; set; }

    /// <summary>The account has signed in elsewhere.</summary>
    public bool isTopped { get; set; }

    /// <summary>The last attempt has ended, one way or the other.</summary>
    public bool LoginFinish { get; set; }

    /// <summary>The home page shows what is no longer so.</summary>
    public bool HomeDirty { get; set; }

    /// <summary>Back after a week or more.</summary>
    public bool IsReturn { get; set; }

    /// <summary>1: offer to keep an account whose deletion is pending; 2: welcome back after that.</summary>
    public int ActiveType { get; set; }

    /// <summary>The account whose deletion is pending, until the player has decided.</summary>
    public LoginRecord? ActiveLoginInfo { get; set; }

    /// <summary>Told once how the next attempt ended.</summary>
    public Action<bool>? AfterLoginCallback { get; set; }

    public bool NeedAcceptPrivacy { get; set; }

    /// <summary>The scene "Loading" comes again after a sign-in with an outside account.</summary>
    public bool IsFacebookOrAppleReloading { get; set; }

    public bool IsOffline() => !isLogined || isTopped || !World.Current.Device.Network.Available;
    public bool IsOnline() => !IsOffline();
    public bool IsGuest() => Account.bindType == 0;
    public bool IsLocalDevice() => deviceId == _localDeviceId;

    /// <summary>Known to the lobby, and never signed in before.</summary>
    public bool IsFirstLogin() => Account is { userId: > 0, lastLoginTime: 0 };

    public bool IsNeverLoggedIn() => Account.lastLoginTime == 0;
    public bool IsDeletionPending() => ActiveLoginInfo?.userStatus == 1 || Account.userStatus == 1;

    LoginRecord Account => LoginInfo.Value;

    // --- Whose data

    /// <summary>Finds out who played here last.</summary>
    public void Init()
    {
        if (!TimeHelper.TimeSynced) TimeHelper.SetServerTime(TimeHelper.GetLocalTimeMs(), 0);
        LoadDeviceIdentity();
        _localDeviceId = deviceId;
        LoginInfo.Reload();
        SDKLoginInfo.Reload();
        if (Account.deviceId != "") (deviceId, regTime, seed) = (Account.deviceId, Account.regTime, Account.seed);
        UserMgr.Instance.InitAfterLogin();
        SupportMgr.Instance.LoadCache();
        if (_listened) return;
        _listened = true;
        EventManager.Instance.haveNet.AddListener(OnNetworkBack);
        EventManager.Instance.onApplicationResume.AddListener(OnAppResume);
        EventManager.Instance.mainUIStarted.AddListener(OnLobbyStarted);
    }

    /// <summary>
    /// The lobby has told who plays here. Another identity's data leave the memory, and what the new one holds is loaded, before the
    /// lobby's copies are merged into it.
    /// </summary>
    public void Adopt(LoginRecord account)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        var before = Account;
        NoteChange(account);
        UserMgr.Instance.SetLoginInfo(account);
        if (account.deviceId != deviceId) ReloadAll();
        else (regTime, seed) = (account.regTime, account.seed);
        ModuleCenter.GetUserAssetsModule()?.MergeFromLogin(account, before.userId == 0);
        // They are kept once, where they are used.
        var known = Account;
        (known.gameLevel, known.dailyLevel, known.props) = (null, null, null);
        LoginInfo.Save();
        UserMgr.Instance.KeepLooks(before);
        UserMgr.Instance.DropDrawnLooks();
        HomeDirty = true;
    }

    partial void NoteChange(LoginRecord account);

    /// <summary>Every manager loads anew what belongs to the present identity.</summary>
    public void ReloadAll()
    {
        Init();
        try
        {
            ModuleCenter.Instance.ReloadCache();
            UploadPollingMgr.Instance.StopPolling();
            CacheLoadMgr.Instance.InitAll(force: true);
        }
        catch (Exception failure) { Debuger.LogError("ReloadAll Error:" + failure); }
    }

    /// <summary>This device's own identity, made at the first start. What is there and can be read stays as it is.</summary>
    void LoadDeviceIdentity()
    {
        deviceId = Kept(nameof(deviceId)) ?? Keep(nameof(deviceId), DeviceUtils.GetDeviceId());
        regTime = KeptNumber(nameof(regTime)) is >= FirstTime and <= LastTime and var first ? first
            : Keep(nameof(regTime), Math.Clamp(TimeHelper.GetLocalTimeMs(), FirstTime, LastTime));
        // Beside an id that had to be made anew lies the seed of the old one, with which the lobby would never let this device in.
        seed = KeptNumber(nameof(seed)) is { } kept && DeviceSeed.Fits(kept, deviceId, regTime) ? kept
            : Keep(nameof(seed), DeviceSeed.Compute(deviceId, regTime));

        static long? KeptNumber(string name) => long.TryParse(Kept(name), CultureInfo.InvariantCulture, out var number) ? number : null;

        static T Keep<T>(string name, T value)
        {
            Utils.WriteEncryptedFile(PathDefine.NoDelete, name, string.Create(CultureInfo.InvariantCulture, $"{value}"));
            return value;
        }
    }

    static string? Kept(string name)
    {
        try { return Utils.ReadEncryptedFile(PathDefine.NoDelete + name) is { Length: > 0 } text ? text : null; }
        catch (Exception failure)
        {
            Debuger.LogError($"{name} can't be read: {failure.GetType().Name}");
            return null;
        }
    }

    /// <summary>Without an answer a clock that is known goes on; else it is the device's.</summary>
    /// <returns>whether the lobby has told its time</returns>
    public async Task<bool> SyncServerTime()
    {
        var start = TimeHelper.GetLocalTimeMs();
        if (!TimeHelper.TimeSynced) TimeHelper.SetServerTime(start, 0);
        if (!World.Current.Device.Network.Available) return false;
        try
        {
            var time = await LobbyApi.GetServerTime().ToTask();
            TimeHelper.SetServerTime(time, TimeHelper.GetLocalTimeMs() - start);
            return TimeHelper.TimeSynced = true;
        }
        catch (LobbyFailure) { return false; }
    }
}

using Engine;

namespace WordSort;

/// <summary>
/// The heart of the running game, from the scene "Loading" to the end. Makes the managers that every screen needs, in an order in which
/// each finds those that it builds on.
/// </summary>
public sealed class GameMain : Component
{
    /// <summary>Until then the system's notices belong to the start of the program.</summary>
    const double StartSeconds = 0.5;

    static readonly PerWorldReference<GameMain> inst = new();

    bool m_isInit, afterLoginInited;
    DateTime m_pauseTime;

    /// <summary>Null until the scene "Loading" has been there.</summary>
    public static GameMain? Inst => inst.Value;

    protected override void Created()
    {
        base.Created();
        // "Loading" comes back after a change of account; the first one goes on.
        if (Inst != null) return;
        Owner.Add<Intel>();
        Owner.Add<Launcher>();
        Owner.Add<MBSocket>();
        World.Current.Device.KeepAwake = World.Current.IsFocused;
        TimeBreakPoint.Begin(nameof(GameMain));
        inst.Value = this;
        Log.Enabled = true;
        if (!GameDefine.LogEnabled) Log.Filter = LogKind.Assertion;
        else AddDevelopmentWindows();

        Marked("InitSDK", InitSDK);
        Marked(nameof(LangMgr), () => LangMgr.Instance.Init());
        KestrowMgr.Instance.Init();
        TrackMgr.Instance.Init();
        LoadData();
        Marked("EmojiHelper.PreLoadAsset", EmojiHelper.Init);
        Owner.Persist();
        RedDotManager.Instance.Init();
        // Its samples take other threads a second or two; then the lobby need not begin in silence.
        World.Current.Sound.Load(SoundDefine.word_lobbyBgm);
        TimeBreakPoint.End(nameof(GameMain));
        UploadPollingMgr.Instance._monoOwner = this;

        World.Current.Paused += HandlePause;
        World.Current.Focused += HandleFocus;
    }

    /// <summary>The tables of live settings, and what the device keeps of the player.</summary>
    public static void LoadData()
    {
        ConfigMgr.Instance.Initialize();
        ActivityConfigMgr.Instance.Initialize();
        Marked(nameof(CacheLoadMgr), () =>
        {
            ModuleCenter.Instance.ReloadCache();
            CacheLoadMgr.Instance.InitAll(force: false);
        });
    }

    static void Marked(string name, Action step)
    {
        TimeBreakPoint.Begin(name);
        step();
        TimeBreakPoint.End(name);
    }

    static void AddDevelopmentWindows()
    {
        Show(UIDataDefine.DebugUI.path, UIDataDefine.DebugUI.name.ToString());
        Show("Prefabs/Common/Reporter", "Reporter");

        static void Show(string path, string name)
        {
            if (ResourcesManager.Instance.LoadAndInstUI(path) is not { } window) return;
            window.Name = name;
            window.ActiveSelf = true;
        }
    }

    static void InitSDK()
    {
        CrashReportUtils.Instance.Init();
        FaceBookUtils.Instance.Init();
        FirebaseUtils.Instance.Init();
        AdjustUtils.Instance.Init();
    }

    protected override void Frame()
    {
        base.Frame();
        if (Inst == this) FirebaseUtils.Instance.FlushLogs();
    }

    void HandlePause(bool paused)
    {
        var now = World.Current.Clock.LocalNow;
        var isStart = !m_isInit && World.Current.Clock.RealTime <= StartSeconds;
        m_isInit = true;
        if (paused)
        {
            m_pauseTime = now;
            return;
        }
        if (!isStart)
        {
            if (m_pauseTime.Date != now.Date) AdjustUtils.Instance.TrackAppOpen(UserId);
            SyncServerTime();
            RankingV2Mgr.Instance.RefreshAllRanks(includeSeason: true);
            ActivityMgr.Instance.QueryActivities();
            EventManager.Instance.onApplicationResume.Invoke((int)TimeHelper.SecondsBetween(m_pauseTime, now));
        }
        NotificationMgr.Instance.CancelAll();
    }

    static void HandleFocus(bool focused)
    {
        World.Current.Device.KeepAwake = focused;
        if (!focused) return;
        SyncServerTime();
        // The window may have stood beside another one, in sight.
        NotificationMgr.Instance.CancelAll();
    }

    static void SyncServerTime() => LoginMgr.Instance.SyncServerTime().Forget("asking for the server's time");

    static string UserId => LoginMgr.Instance.LoginInfo.Value.userId.ToString();

    /// <summary>After a sign-in, or when the player goes on without one.</summary>
    public void AfterLoginInit(bool loginSucceeded)
    {
        var login = LoginMgr.Instance;
        var known = login.LoginInfo.Value.userId != 0;
        if (known)
        {
            KestrowMgr.Instance.UpdateUserId();
            TrackMgr.Instance.UpdateUser();
        }
        if (!afterLoginInited)
        {
            TrackEvent.TrackAppStart();
            TrackSDK.TrackSdkInit();
            AdjustUtils.Instance.TrackAppOpen(UserId);
            afterLoginInited = true;
        }
        if (loginSucceeded && login.IsFirstLogin())
        {
            TrackSDK.TrackRegisterSuccess();
            TrackMgr.Instance.SendEvent("400001", "create_account", EventType.Composite, "", "");
        }
        if (known)
        {
            FirebaseUtils.Instance.SetUserId(UserId);
            AdjustUtils.Instance.SetCustomerUserId(UserId);
            CrashReportUtils.Instance.SetUserId(UserId);
            AppLovinUtils.Instance.SetUserId(UserId);
        }
        if (loginSucceeded)
        {
            EventLogMgr.Instance.StartDurationLog();
        }
        // The notice of the last run ended with it.
        LifeMgr.Instance.ScheduleFullNotification();
        UserMgr.Instance.EnsureNickname();
        UserMgr.Instance.StartExpiryTimer();
    }
}

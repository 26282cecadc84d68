using Engine;

namespace WordSort;

/// <summary>What the game asks once it is signed in, in an order in which each finds what it needs.</summary>
public sealed partial class LoginMgr
{
    const string QueryMark = "LoginQuery--------------";

    /// <summary>While the answers of a sign-in come, more of them are handled in a step.</summary>
    const int ManyAnswers = 4, FewAnswers = 1;

    const double Pause = 0.5;

    /// <summary>A level is no time to ask for rankings: that follows on the way home, where activities are asked for anyway.</summary>
    bool ranksWait;

    /// <summary>The sign-in counts as finished before the last, short pause.</summary>
    public async Task LoginQuery()
    {
        LoginFinish = false;
        HttpRequestMgr.Instance.SetMaxResCount(ManyAnswers);
        TimeBreakPoint.Begin(QueryMark);
        UploadPollingMgr.Instance.StartPolling();
        ConfigMgr.Instance.CheckServerVersions();
        ActivityConfigMgr.Instance.CheckServerVersions();
        ModuleCenter.Instance.LoginCompleteQuery();

        var isRewardWaiting = !IsNeverLoggedIn() && ActivityMgr.Instance.HasPendingRewardFiles;
        if (isRewardWaiting)
        {
            QueryActivities();
            await TimerUtil.Instance.Wait(Pause);
        }
        if (!IsDeletionPending()) await UserMgr.Instance.FetchFbHeadUrl();
        PrepareLevels();
        if (!isRewardWaiting) QueryActivities();
        UserStatisticsMgr.Instance.RequestStatistics().Forget("asking for the player's numbers");
        SupportMgr.Instance.ReqVersionConfig();
        SupportMgr.Instance.CheckCrashReportAllowed();
        WordMallMgr.Instance.QueryPurchaseState();
        RefreshRanks();
        TimeBreakPoint.End(QueryMark);

        LoginHelper.SyncPushSettings();
        if (MainNavBar.Instance is { } bar)
        {
            if (HomeDirty) bar.RefreshCurPage(MainNav.Home, SValue.FromEnum(RefreshType.All));
            // The lobby may know that the player has come further.
            bar.RefreshUnlockState();
        }
        HomeDirty = false;
        EndAttempt(succeeded: true);
        await TimerUtil.Instance.Wait(Pause);
        HttpRequestMgr.Instance.SetMaxResCount(FewAnswers);
    }

    static void QueryActivities()
    {
        if (!SceneLoadManager.Instance.IsInside()) ActivityMgr.Instance.QueryActivities();
    }

    static void PrepareLevels()
    {
        ConfigHub.GetLevelInfoLoader().PrepareLevel();
        ConfigHub.GetDailyLevelInfoLoader().PrepareLevel();
    }

    void RefreshRanks()
    {
        ranksWait = SceneLoadManager.Instance.IsInside();
        if (ranksWait) return;
        RankingV2Mgr.Instance.RefreshAllRanks(includeSeason: false);
        WinSteakActivityMgr.Instance.QueryUserInfo(isLoginEnter: true).Forget("asking for the run of wins");
    }

    void OnLobbyStarted()
    {
        if (ranksWait) RefreshRanks();
        SignInAtHome();
    }

    /// <summary>Tries once more what failed at the start: the game's own lobby is there without any news of a network.</summary>
    void SignInAtHome()
    {
        // The start waits only a while, so that it may fail now.
        if (isLogining) AfterLoginCallback += succeeded => { if (!succeeded) SignInAtHome(); };
        else if (LoginFinish && !isLogined && !IsDeletionPending()) ResumeLogin().Forget("signing in again");
    }
}

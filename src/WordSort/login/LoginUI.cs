using Engine;

namespace WordSort;

/// <summary>The screen of the scene "Loading": the player signs in while the tables load. Nobody waits long for a slow lobby.</summary>
public sealed class LoginUI : SceneUI
{
    const float EmptyWidth = 74, FullWidth = 746;

    const float _waitSecond = 4;

    /// <summary>After a sign-in with an outside account the screen may show nothing else than the new player.</summary>
    const float _waitSecondByFacebookOrApple = 100;

    /// <summary>In fixed steps: how fast the shown part grows, first and after most of it, and how fast the gate opens.</summary>
    const float Quick = 0.9f, Slow = 0.1f, Most = 90, GateStep = 10, GateOpen = 100;

    float percent, fakePercent;
    double waitUntil;
    bool isEnterGame, showPolicy;

    /// <summary>The painted part of the bar.</summary>
    public Box progress = null!;
    public Text progressText = null!;

    static LoginMgr Login => LoginMgr.Instance;
    static double Now => World.Current.Clock.Time;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(EventDefine.PolicyOK, OnPolicyAccepted);
    }

    protected override void Started()
    {
        base.Started();
        SoundManager.Instance.StopAllTempSound();
        TrackEvent.LoginExpo.Clear();
        GuideMgr.Instance.Initialize(force: true);
        waitUntil = Now + (Login.IsFacebookOrAppleReloading ? _waitSecondByFacebookOrApple : _waitSecond);
        Login.IsFacebookOrAppleReloading = false;
        // Read on a worker while the lobby answers.
        World.Current.Assets.TemplateAsync("Scenes/" + SceneType.Lobby).Forget("reading the lobby");
        (Login.isLogined ? Login.LoginQuery() : Login.DoLogin()).Forget("signing in");
    }

    /// <summary>The sign-in has had its time meanwhile.</summary>
    void OnPolicyAccepted()
    {
        showPolicy = false;
        waitUntil = Math.Min(waitUntil, Now + _waitSecond / 2);
    }

    protected override void FixedStep()
    {
        base.FixedStep();
        if (showPolicy || isEnterGame) return;
        if (percent <= GateOpen) percent += GateStep;
        fakePercent += fakePercent <= Most ? Quick : Slow;
        Show(Math.Min(99, (int)fakePercent));
        // Without a network nobody answers.
        var isOver = Login.LoginFinish || Now >= waitUntil || percent > GateOpen && !World.Current.Device.Network.Available;
        if (isOver && ConfigMgr.Instance.LoadedPart >= 1) EnterGame();
    }

    void Show(int part)
    {
        progress.Width = Math.Max(EmptyWidth, FullWidth * part / 100);
        progressText.Content = $"{part}%";
    }

    void EnterGame()
    {
        if (LoginHelper.IsPolicyUpdate)
        {
            showPolicy = true;
            UIManager.Instance.ShowUIForms(UIDataDefine.PolicyUI, 2);
            return;
        }
        isEnterGame = true;
        Show(99);
        SerializeUtils2.StopPrepare();
        if (LevelMgr.Instance.IsBreakStraightWin())
        {
            LevelMgr.Instance.ClearStraightWin();
            ActivityMgr.Instance.LoginCheckAll(reset: true);
        }
        SceneLoadManager.Instance.LoadScene(SceneType.Lobby, SValue.FromEnum(EnterHomeType.Login));
    }
}

using Engine;

namespace WordSort;

/// <summary>
/// The return from a level: windows of activities, then the won gold flies home and locks spring, then shares arrive at the sides, then the
/// page rests. The player can press the level button at any moment, which ends it all.
/// </summary>
public sealed partial class HomeUI
{
    const string LevelHop = "Btn_ani2";

    /// <summary>Seconds after which the show goes on without the coins.</summary>
    const float PrecautionTime = 3;

    /// <summary>The coins leave the button as it hops.</summary>
    const float CoinDelay = 0.2f;

    CoinStackEffect? coinStackEffect;
    Sequence? sharesShow;
    Tween? precaution;
    bool goldIsFlying;

    /// <summary>The coins of a win.</summary>
    public SceneObject coinStack = null!;

    /// <summary>Where they pile up on their way.</summary>
    public Box _leftRect = null!;

    /// <summary>While what was won in a level flies to its place.</summary>
    public bool _inGameBackAnim { get; private set; }

    static LevelCompleteData? Result => ModuleCenter.GetWordGameModule()!.GetLevelCompleteData();

    void EnterFromMatch()
    {
        StopReturn();
        _inGameBackAnim = true;
        HomeMgr.Instance.ShowMask(eMaskType.ExcludeLevel);
        ActivityMgr.Instance.RefreshAll();
        Refresh(RefreshType.All);
        // The counter waits for the coins also while a window is open before they fly.
        if (Result is { isWin: true } won) HomeMgr.Instance.AddReduceInfo(won.gold);
        ShowActivities(new(ActivityMgr.Instance.All));
        UserMgr.Instance.CheckNickname(isShowToast: true);
        UserMgr.Instance.RefreshUserLabels();
    }

    void ShowActivities(Queue<IActivity> waiting)
    {
        if (!_inGameBackAnim) return;
        while (waiting.TryDequeue(out var next))
            if (next.ShowAfterLevel(() => ShowActivities(waiting))) return;
        HomeMgr.Instance.ResetReduceInfo();
        if (Result is { isWin: true } won) PlayGoldAnim(won.gold);
        else PlayResultAnims();
    }

    void PlayGoldAnim(int gold)
    {
        EventDefine.PlayNavItemUnLockAnim.Invoke(MainNav.DailyChallenge);
        EventDefine.PlayNavItemUnLockAnim.Invoke(MainNav.Rank);
        goldIsFlying = true;
        precaution = this.After(PrecautionTime, OnGoldArrived);
        homeLevel.PlayLevelAnim(LevelHop);
        coinStackEffect ??= new(coinStack);
        coinStackEffect.SetTarget(GetPropTargetPos((long)PropId.GOLD), gold, counts: true);
        coinStackEffect.onComplete = OnGoldArrived;
        coinStackEffect.PlayEffect(homeLevel.GetLevelPos(), _leftRect.WorldPosition, CoinDelay);
    }

    /// <summary>The one end of the flight, whoever tells of it first.</summary>
    void OnGoldArrived()
    {
        if (!EndFlight()) return;
        EventDefine.OnStartWipe.Invoke(WipeType.Level);
        PlayResultAnims();
    }

    /// <returns>false when it was over already</returns>
    bool EndFlight()
    {
        if (!goldIsFlying) return false;
        goldIsFlying = false;
        precaution!.Kill();
        coinStackEffect!.onComplete = null;
        coinStackEffect.Stop();
        HomeMgr.Instance.ResetReduceInfo();
        return true;
    }

    void PlayResultAnims()
    {
        sharesShow = new Sequence().TieTo(this);
        foreach (var side in (TwoSidesBase[])[homeLeft, homeRight]) side.PlayResultAni(sharesShow, HomeMgr.Instance.HeldActivities.ToArray());
        sharesShow.OnComplete(() =>
        {
            // Those that no button has shown.
            var credited = HomeMgr.Instance.ImmediateClearAni();
            Rest();
            ActivityMgr.Instance.QueryActivities(except: credited);
        });
    }

    void StopReturn()
    {
        EndFlight();
        sharesShow?.Kill();
        HomeMgr.Instance.ResetReduceInfo();
        if (!_inGameBackAnim) return;
        _inGameBackAnim = false;
        HomeMgr.Instance.HideMask();
    }
}

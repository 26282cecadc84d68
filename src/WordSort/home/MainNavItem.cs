using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The button of one page: large with its name while the page is shown, locked until the player has come so far.</summary>
public sealed partial class MainNavItem : Component
{
    const string UnlockClip = "lock";
    const float NameAfter = 0.13333334f, SelectScale = 1.5f;

    static readonly Vector2 selectPos = new(0, 200);

    Vector2 unselectPos;
    MainNav nav;
    Action<MainNav>? clickAct;
    bool isPlayUnlock;

    /// <summary>The page's name, said while it is shown.</summary>
    public SceneObject txtSelect = null!;
    public Box icon = null!;
    public SceneObject lockObj = null!;

    /// <summary>Under the lock: the first level with which it is open.</summary>
    public Text lockText = null!;

    /// <summary>Shows how the lock springs.</summary>
    public Animator? animator;

    // --- From when on its page is open

    bool IsReached => nav switch
    {
        MainNav.DailyChallenge => DailyChallengeMgr.Instance.IsUnlocked(),
        MainNav.Rank => RankActivityMgr.Instance.IsAnyRankUnlocked(),
        _ => true,
    };

    int UnlockLevel => nav switch
    {
        MainNav.DailyChallenge => DailyChallengeMgr.Instance.UnlockLevel(),
        MainNav.Rank => RankActivityMgr.Instance.GetUnlockLevel(),
        _ => 0,
    };

    string UnlockTip => nav switch
    {
        MainNav.DailyChallenge => DailyChallengeMgr.Instance.UnlockTip(),
        MainNav.Rank => RankActivityMgr.Instance.GetUnlockTip(),
        _ => "",
    };

    public void Init(MainNav page, Action<MainNav> click)
    {
        (nav, clickAct) = (page, click);
        RefreshUnlockState();
    }

    protected override void Created()
    {
        base.Created();
        unselectPos = icon.AnchoredPosition;
        if (animator != null) animator.Owner.ActiveSelf = false;
        UnSelect(immediately: true);
        this.Listen(EventDefine.PlayNavItemUnLockAnim, OnUnlockAnim);
    }

    protected override void Activated()
    {
        base.Activated();
        this.Listen(Get<Button>()!, OnClick);
        this.Listen(EventManager.Instance.languageChanged, _ => RefreshUnlockState());
        TakeBack(EndUnlock);
    }

    // --- Chosen or not

    public void Select(bool immediately)
    {
        MoveIcon(selectPos, SelectScale, immediately);
        txtSelect.ActiveSelf = immediately;
        // It must not stay away when the player leaves the lobby at this moment.
        if (!immediately) World.Current.Tweens.Call(NameAfter, () => txtSelect.ActiveSelf = true).TieTo(txtSelect);
    }

    public void UnSelect(bool immediately)
    {
        MoveIcon(unselectPos, 1, immediately);
        txtSelect.ActiveSelf = false;
    }

    void MoveIcon(Vector2 place, float scale, bool immediately)
    {
        World.Current.Tweens.Kill(txtSelect);
        World.Current.Tweens.Kill(icon);
        if (immediately)
        {
            (icon.AnchoredPosition, icon.Scale) = (place, new(scale));
            return;
        }
        icon.MoveAnchored(place, MainNavAnim.NavDwTime).Ease(MainNavAnim.NavDwEase);
        icon.ScaleTo(scale, MainNavAnim.NavDwTime).Ease(MainNavAnim.NavDwEase);
    }

    // --- The lock

    public void RefreshUnlockState()
    {
        if (isPlayUnlock) return;
        var unlocked = IsReached;
        (lockObj.ActiveSelf, icon.Owner.ActiveSelf) = (!unlocked, unlocked);
        // Won levels open it, and the play button names the next one.
        if (!unlocked) lockText.Content = LangMgr.Instance.GetUIText("Home_Btn_Level", UnlockLevel + 1);
    }

    void OnClick()
    {
        if (!IsReached || isPlayUnlock)
        {
            if (UnlockTip is { Length: > 0 } tip) UIManager.Instance.ShowToast(tip);
            return;
        }
        if (nav == MainNav.Rank) EventDefine.RankTips.Invoke(false);
        if (nav == MainNav.DailyChallenge) DailyChallengeMgr.Instance.MarkEntryClicked();
        clickAct?.Invoke(nav);
    }

    /// <summary>A level was won: the lock springs when it was the one that opens the page.</summary>
    void OnUnlockAnim(MainNav page)
    {
        if (page != nav || animator == null || !IsReached || UserAssetHub.LevelAsset.Level != UnlockLevel || !ActiveAndEnabled) return;
        isPlayUnlock = true;
        (lockObj.ActiveSelf, icon.Owner.ActiveSelf, animator.Owner.ActiveSelf) = (false, false, true);
        animator.Play(UnlockClip, EndUnlock);
    }

    void EndUnlock()
    {
        if (!isPlayUnlock) return;
        isPlayUnlock = false;
        animator!.Owner.ActiveSelf = false;
        RefreshUnlockState();
        if (nav == MainNav.DailyChallenge) EventDefine.DailyChallengeRedDot.Invoke();
        else EventDefine.RankTips.Invoke(true);
    }
}

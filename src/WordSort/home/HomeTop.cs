using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// The top of the home page: lives, gold, settings and the player's portrait. It asks every frame what there is, so that nothing has to
/// tell it, and builds a text only when that has changed.
/// </summary>
public sealed partial class HomeTop : Component
{
    static readonly Color full = Color.Parse("#fffbf5"), empty = Color.Parse("#8c1f24");

    int goldValue = -1, lifeValue = -1;
    long secondsShown = -1;
    CurrencyDuangEffect? goldDuangEffect, lifeDuangEffect;

    /// <summary>What the shop is told of where the player comes from.</summary>
    public TrackEvent.MallEntranceType entranceType = TrackEvent.MallEntranceType.HomeTop;

    public Button goldBtn = null!, lifeBtn = null!, settingBtn = null!, headBtn = null!;
    public Text goldNum = null!, lifeNum = null!;

    /// <summary>The time to the next life, or that all are there.</summary>
    public Text lifeTime = null!, lifeFull = null!;

    /// <summary>Invites to add lives.</summary>
    public SceneObject lifeAdd = null!;
    public Image goldIcon = null!;

    /// <summary>The heart, filled from below over an empty one.</summary>
    public Image lifeIcon = null!;
    public SceneObject mallRedPoint = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(goldBtn, () => Open(OpenMall));
        this.Listen(lifeBtn, () => Open(OpenLives));
        this.Listen(headBtn, () => Open(OpenProfile));
        this.Listen(settingBtn, OpenSettings);
        this.Listen(EventDefine.MallRedDotRefresh, RefreshMallRedPoint);
        RefreshMallRedPoint();
        Refresh();
    }

    protected override void Frame()
    {
        base.Frame();
        Refresh();
    }

    public void Refresh()
    {
        ShowGold(HomeMgr.Instance.GoldSeen);
        var isShown = false;
        ShowOtherLives(ref isShown);
        if (isShown) return;
        var (seconds, share) = LifeMgr.Instance.WatchNextLife();
        ShowLives(LifeMgr.Instance.Lives - TempPropHelp.Instance.GetTempCount(PropId.LIFE), seconds, share);
    }

    /// <summary>For times in which the lives aren't counted.</summary>
    partial void ShowOtherLives(ref bool isShown);

    void ShowGold(int gold)
    {
        if (gold == goldValue) return;
        goldValue = gold;
        goldNum.Content = GoldMgr.FormatCompact(gold);
    }

    /// <param name="seconds">to the next life</param>
    /// <param name="share">of the wait for it that is over</param>
    void ShowLives(int lives, long seconds, float share)
    {
        if (lives != lifeValue)
        {
            (lifeValue, secondsShown) = (lives, -1);
            lifeNum.Content = $"{lives}";
            (lifeNum.Color, lifeNum.Outline) = lives > 0 ? (full, 3) : (empty, 0);
            lifeFull.Owner.ActiveSelf = lives >= LifeMgr.Instance.DefaultMaxLife;
        }
        if (seconds == secondsShown) return;
        secondsShown = seconds;
        lifeTime.Owner.ActiveSelf = lifeAdd.ActiveSelf = seconds > 0;
        lifeTime.Content = TimeHelper.FormatCountdown(seconds);
        lifeIcon.FillAmount = lives > 0 ? 1 : share;
    }

    void RefreshMallRedPoint() => mallRedPoint.ActiveSelf = WordMallMgr.Instance.HasFreeReward;

    // --- Buttons

    static void OpenSettings()
    {
        if (!SceneLoadManager.Instance.SceneLoading) UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
    }

    static void Open(Action window)
    {
        if (SceneLoadManager.Instance.SceneLoading) return;
        if (LoginMgr.Instance.IsDeletionPending()) LoginHelper.ShowDeletionPendingDialog();
        else window();
    }

    static void OpenProfile()
    {
        if (LoginHelper.CheckCachedNickname()) UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(UserMgr.Instance.UserId)));
    }

    void OpenMall() => WordMallUI.Open(entranceType);

    static void OpenLives()
    {
        if (!LifeMgr.Instance.IsFull) UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
    }

    // --- For what flies here

    public Vector3 GetGoldPos() => goldIcon.Box.WorldPosition;
    public Vector3 GetLifePos() => lifeIcon.Box.WorldPosition;
    public CurrencyDuangEffect GetGoldEffect() => goldDuangEffect ??= new(goldBtn.Owner);
    public CurrencyDuangEffect GetLifeEffect() => lifeDuangEffect ??= new(lifeBtn.Owner);
}

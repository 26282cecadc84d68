/*
 * Draws one selectable decoration in a list and reacts to taps; the subclasses supply frames, name
 * looks and badges. The inherited Show calls Fill, which picks the entry, its picture and its lock
 * state, and then ShowCheck for the mark and the red dot. A tick registered with UserMgr keeps the
 * remaining time current and reads the lock state again once it has run out. Items are reused for
 * other entries, so each refresh must set both the on and the off state of what it touches.
 */
using Engine;

namespace WordSort;

/// <summary>
/// A decoration: whether the player may wear it, for how long still, and whether it is new to him. One whose time runs out while it is
/// seen is locked.
/// </summary>
public abstract class DecorationItem<T> : ChoiceItem where T : class, IDecoration
{
    /// <summary>
    /// Server time in milliseconds. Zero or less means that no remaining time is shown.
    /// </summary>
    long expireTime;

    public Image plate = null!;
    public Sprite freePlate = null!, lockedPlate = null!;

    /// <summary>What there is to see of it, paler while it is locked.</summary>
    public Group picture = null!;
    public SceneObject _lockNode = null!, _redNodeObj = null!, timeNode = null!;
    public UIText timeText = null!;

    protected T? Cfg { get; private set; }
    protected bool IsUnlocked { get; private set; }

    protected static UserMgr Player => UserMgr.Instance;

    // --- What the kind says

    protected abstract IReadOnlyList<T> Entries { get; }
    /// <summary>
    /// Returns true when the player may wear the entry, despite the name.
    /// </summary>
    protected abstract bool GetLockState(T cfg, out long expiry);
    protected abstract bool HasRedDot(long id);
    protected abstract void ShowPicture(T cfg);

    /// <summary>Choose it: the player may wear it.</summary>
    protected abstract void Select(T cfg);

    protected override void Activated()
    {
        base.Activated();
        // Adding and removing must name the same method, or the tick would stay registered.
        Player.AddTimeItem(OnExpiryTick);
        TakeBack(() => Player.RemoveTimeItem(OnExpiryTick));
    }

    protected override bool Fill(int index)
    {
        // Null beyond the end, which makes Show hide the item. With three items in a row and seven
        // entries, the last row asks for 6, 7 and 8, and only 6 is filled.
        Cfg = Entries.ElementAtOrDefault(index);
        if (Cfg == null) return false;
        ShowPicture(Cfg);
        RefreshLockState(Cfg);
        return true;
    }

    /// <summary>The mark stands where the dot of a new one does.</summary>
    public override void ShowCheck()
    {
        base.ShowCheck();
        // Needs a filled Cfg; Show therefore calls this only after Fill has succeeded.
        _redNodeObj.ActiveSelf = !IsChosen && HasRedDot(Cfg!.Id);
    }

    void RefreshLockState(T cfg)
    {
        IsUnlocked = GetLockState(cfg, out expireTime);
        plate.Sprite = IsUnlocked ? freePlate : lockedPlate;
        picture.Alpha = IsUnlocked ? 1 : 0.62f;
        _lockNode.ActiveSelf = !IsUnlocked;
        // Must follow GetLockState, which sets expireTime. ShowTime and OnExpiryTick then take
        // this node's state as the sign that a time is running.
        timeNode.ActiveSelf = IsUnlocked && expireTime > 0;
        ShowTime();
    }

    void ShowTime()
    {
        // Milliseconds become seconds here: 90,000 left are passed on as 90.
        if (timeNode.ActiveSelf) timeText.Content = TimeHelper.FormatShortDuration((expireTime - TimeHelper.GetServerTimeMs()) / 1000);
    }

    void OnExpiryTick()
    {
        // Ticks also reach items without an entry, and locked or unlimited ones, which have
        // nothing to count down.
        if (Cfg == null || !timeNode.ActiveSelf) return;
        if (TimeHelper.GetServerTimeMs() < expireTime)
        {
            ShowTime();
            return;
        }
        // RefreshLockState leaves the red dot alone, so it is put out here.
        _redNodeObj.ActiveSelf = false;
        RefreshLockState(Cfg);
    }

    protected override void OnItemClick()
    {
        if (IsUnlocked) Select(Cfg!);
        else ShowLockTip(Cfg!);
    }

    protected abstract string? LockTipsKey(T cfg);

    /// <summary>How it can be had.</summary>
    void ShowLockTip(T cfg)
    {
        // The tip is shifted towards height zero: an item at Y 40 gets an offset of -25 with the
        // arrow up, one at Y -40 gets 25 with the arrow down.
        var above = Box.WorldPosition.Y > 0;
        ComFlowItemTips.ShowTips(new()
        {
            worldPos = Box.WorldPosition, offset = new(0, above ? -25 : 25), arrowDirectional = above ? ComFlowTipArrowDirectional.Up : ComFlowTipArrowDirectional.Down,
            tips = LangMgr.Instance.GetUIText(LockTipsKey(cfg) ?? "userinfo_tips_lockdes"), closeType = ComFlowItemTips.CloseType.AnyInputClose,
        });
    }
}

/// <summary>A frame, around the portrait that is chosen.</summary>
public sealed class HeadBgItem : DecorationItem<HeadFrameCfg>
{
    static readonly Color checkColor = new(0.55f, 0.55f, 0.55f);

    public UserHead _userHead = null!;

    /// <summary>
    /// Compares with the selection held by the editor, whereas BadgeItem asks UserMgr which badge
    /// is worn.
    /// </summary>
    protected override bool IsChosen => Editor.HeadFrameId == Cfg!.headFrameId;
    protected override IReadOnlyList<HeadFrameCfg> Entries => Player.HeadFrameSortList;
    protected override bool GetLockState(HeadFrameCfg cfg, out long expiry) => Player.GetHeadFrameLockState(cfg, out expiry);
    protected override bool HasRedDot(long id) => Player.HasHeadFrameRedDot(id);
    protected override string? LockTipsKey(HeadFrameCfg cfg) => cfg.lockTipsKey;

    protected override void ShowPicture(HeadFrameCfg cfg)
    {
        // The entry's own frame goes on last, so that it is the one left around the portrait.
        Editor.ShowHead(_userHead);
        _userHead.RefreshHeadBg(cfg);
    }

    /// <summary>The mark stands out from a darker portrait.</summary>
    public override void ShowCheck()
    {
        base.ShowCheck();
        // White has to be set again, since the same item may have shown the chosen frame before.
        _userHead.headIcon.Color = IsChosen ? checkColor : Color.White;
    }

    protected override void Select(HeadFrameCfg cfg) => Editor.SetHeadBgSelect(cfg.headFrameId);
}

/// <summary>A look of the player's name.</summary>
public sealed class NameFacadeItem : DecorationItem<NameFacadeCfg>
{
    public CommonNickText _showText = null!;

    protected override bool IsChosen => Editor.NameFacadeId == Cfg!.nameFacadeId;
    protected override IReadOnlyList<NameFacadeCfg> Entries => Player.NameFacadeSortList;
    protected override bool GetLockState(NameFacadeCfg cfg, out long expiry) => Player.GetNameFacadeLockState(cfg, out expiry);
    protected override bool HasRedDot(long id) => Player.HasNameFacadeRedDot(id);
    protected override string? LockTipsKey(NameFacadeCfg cfg) => cfg.lockTipsKey;
    protected override void ShowPicture(NameFacadeCfg cfg) => _showText.ShowNick(Player.GetNickname(), cfg);
    protected override void Select(NameFacadeCfg cfg) => Editor.SetNameFacadeSelect(cfg.nameFacadeId);
}

/// <summary>A badge. A tap shows it from close up, where it is worn and taken off at once.</summary>
public sealed class BadgeItem : DecorationItem<BadgeCfg>
{
    public Image _badge = null!;

    protected override bool IsChosen
    {
        get
        {
            Player.GetLocalBadge(out var worn, out _);
            return worn == Cfg!.badgeId;
        }
    }

    protected override IReadOnlyList<BadgeCfg> Entries => Player.BadgeSortList;
    protected override bool GetLockState(BadgeCfg cfg, out long expiry) => Player.GetBadgeLockState(cfg, out expiry);
    protected override bool HasRedDot(long id) => Player.HasBadgeRedDot(id);
    protected override string? LockTipsKey(BadgeCfg cfg) => cfg.lockTipsKey;
    protected override void ShowPicture(BadgeCfg cfg) => _badge.Sprite = Player.HeadAtlasSprite(cfg.iconPath);
    protected override void Select(BadgeCfg cfg) => UIManager.Instance.ShowUIForms(UIDataDefine.BadgeEquipUI, cfg.badgeId);

    /// <summary>
    /// Skips the base's lock check: a locked badge opens the close-up too, which tells how to get
    /// it. The red dot is cleared before ShowCheck, because that reads it again.
    /// </summary>
    protected override void OnItemClick()
    {
        Player.ClearBadgeRedDot(Cfg!.badgeId);
        ShowCheck();
        Select(Cfg);
    }
}

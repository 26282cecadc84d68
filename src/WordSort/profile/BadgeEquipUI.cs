/*
 * Shows one badge enlarged in a popup and lets the player wear it, take it off, or learn why it is
 * locked. Display looks the badge up by its number, swaps in its model and sets the buttons;
 * without an entry or a model the popup closes itself. The click handlers rely on m_showBadgeCfg,
 * so they need a successful Display first. Wearing and taking off go through UserMgr and then
 * close the popup.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A badge from close up, to be worn or taken off at once, or how it can be had.</summary>
public sealed class BadgeEquipUI : PopupUIBase
{
    const float m_magnify = 1.1f;

    /// <summary>
    /// Built models by badge id. Only successful ones are stored, so a model that could not be
    /// loaded is tried again at the next showing.
    /// </summary>
    readonly Dictionary<long, BadgeModel> m_objs = [];
    BadgeCfg? m_showBadgeCfg;
    BadgeModel? m_nowShowObj;

    public UIText m_title = null!, m_state = null!;
    public SceneObject m_badgePanel = null!, m_locked = null!;
    public Button m_equipBtn = null!, m_notBtn = null!, m_unequipBtn = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(m_equipBtn, OnClickEquip);
        this.Listen(m_unequipBtn, OnClickUnequip);
        this.Listen(m_notBtn, OnClickLocked);
    }

    /// <param name="arg">the badge's number</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        m_showBadgeCfg = arg.Type == SValue.eType.Nil ? null : BadgeCfgLoader.Instance.GetCfg(arg.GetLong());
        if (m_showBadgeCfg == null || !ShowModel(m_showBadgeCfg))
        {
            CloseSelf();
            return;
        }
        m_title.Content = LangMgr.Instance.GetUIText(m_showBadgeCfg.nameKey);
        RefreshButtons(m_showBadgeCfg);
    }

    bool ShowModel(BadgeCfg badge)
    {
        if (m_nowShowObj != null) m_nowShowObj.Owner.ActiveSelf = false;
        m_nowShowObj = GetModel(badge);
        if (m_nowShowObj == null) return false;
        m_nowShowObj.Owner.ActiveSelf = true;
        // There is one lock for the whole popup, so it moves along to the model now shown.
        m_locked.SetParent(m_nowShowObj.m_badge);
        return true;
    }

    BadgeModel? GetModel(BadgeCfg badge)
    {
        if (m_objs.TryGetValue(badge.badgeId, out var known)) return known;
        if (UserMgr.Instance.LoadBadgeModel(badge)?.Instantiate(m_badgePanel).Get<BadgeModel>() is not { } made) return null;
        made.Box.Scale = new Vector3(m_magnify);
        return m_objs[badge.badgeId] = made;
    }

    void RefreshButtons(BadgeCfg badge)
    {
        UserMgr.Instance.GetLocalBadge(out var worn, out _);
        // GetBadgeLockState returns true for a badge that is unlocked. Being worn comes first: a
        // worn badge offers only the unequip button, whatever its lock state, so exactly one of
        // the three buttons shows.
        var (isWorn, isUnlocked) = (worn == badge.badgeId, UserMgr.Instance.GetBadgeLockState(badge, out _));
        (m_equipBtn.Owner.ActiveSelf, m_notBtn.Owner.ActiveSelf, m_unequipBtn.Owner.ActiveSelf) = (isUnlocked && !isWorn, !isUnlocked && !isWorn, isWorn);
        m_locked.ActiveSelf = m_notBtn.Owner.ActiveSelf;
        m_state.Content = LangMgr.Instance.GetUIText(isWorn ? "badge_worn_text" : isUnlocked ? "badge_wear_text" : badge.lockTipsKey);
    }

    void OnClickEquip()
    {
        UserMgr.Instance.SetLocalBadge((int)m_showBadgeCfg!.type, m_showBadgeCfg.badgeId, upload: true);
        CloseSelf();
    }

    void OnClickUnequip()
    {
        UserMgr.Instance.SetLocalBadge(0, 0, upload: true);
        CloseSelf();
    }

    void OnClickLocked()
    {
        var (languages, badge) = (LangMgr.Instance, m_showBadgeCfg!);
        UIManager.Instance.ShowToast(languages.GetToastText("BadgeEquipUI_Unlock_Tips", languages.GetUIText(badge.lockTipsKey), languages.GetUIText(badge.nameKey)), ToastPos.Bottom);
    }
}

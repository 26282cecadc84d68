using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>
/// A window: the component on the root of its template. <see cref="UIManager"/> makes, shows and hides it; a window overrides the hooks
/// that it needs and calls the base first in each. Its parts are public fields, which the template sets.
/// </summary>
public abstract partial class BaseUI : Component
{
    readonly List<UITweenerBase> m_UITweeners = [];
    Tween? moving;

    protected SceneObject? m_panel;
    protected bool m_isPreload;
    Action<UIHandleType>? handleAction;

    // Kept by the manager: hidden under a later window; one of the windows that hide each other.
    internal bool IsCovered, IsStacked;

    public UIType CurrentUIType { get; set; } = new();

    /// <summary>Null until the manager has made it a window of its own.</summary>
    public UIData? OwnerUIData { get; private set; }

    public void SetUIData(UIData uiData) => OwnerUIData = uiData;

    protected override void Created()
    {
        base.Created();
        m_panel = Owner.Find("Panel");
        InitComponents();
        SetBasicInfo();
    }

    protected override void Activated()
    {
        base.Activated();
        AddListeners();
    }

    protected override void Deactivated()
    {
        RemoveListeners();
        if (CurrentUIType.UIForms_Type == UIFormType.PopUp) UIManager.GetInstance()?.DropIdleMask();
        base.Deactivated();
    }

    protected override void Destroyed()
    {
        UIManager.GetInstance()?.Forget(this);
        base.Destroyed();
    }

    // --- Hooks of a window

    /// <summary>Once, when it is made.</summary>
    protected virtual void InitComponents() { }

    /// <summary>Changes <see cref="CurrentUIType"/> where a window differs from its family.</summary>
    public virtual void SetBasicInfo() { }

    protected virtual void AddListeners() { }
    protected virtual void RemoveListeners() { }
    protected virtual void UpdateInfo() { }

    /// <summary>The window is open, and known to be.</summary>
    public virtual void PushedUI() { }

    public virtual void Refresh(SValue arg) { }
    public virtual void OnCloseBtnDown() { }

    /// <summary>The back key (Escape) was pressed while this window is the front one.</summary>
    public virtual void OnVirtualReturnButtonClick() => OnCloseBtnDown();

    /// <summary>It came back after another window had hidden it.</summary>
    protected virtual void RedisplayOnce() { }

    // --- Showing and hiding

    /// <param name="handle">told what the player does with the window</param>
    public virtual void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        m_isPreload = arg.EnumType == typeof(DisplayType) && arg.GetEnum<DisplayType>() == DisplayType.Preload;
        if (!m_isPreload) SetMask();
        Owner.ActiveSelf = true;
        HideBanner();
        handleAction = handle;
        Report(UIHandleType.Open);
        moving?.Kill();
    }

    public virtual void Preload(SValue arg) => Display(arg);

    /// <summary>Tells whoever opened the window what the player does with it.</summary>
    protected void Report(UIHandleType kind) => handleAction?.Invoke(kind);

    public virtual void Redisplay()
    {
        SetMask();
        if (Owner.ActiveSelf) return;
        Owner.ActiveSelf = true;
        HideBanner();
        RedisplayOnce();
    }

    void HideBanner()
    {
        if (CurrentUIType.HidesBanner && !m_isPreload) ModuleCenter.GetAdsModule()?.HideBannerBehind(this);
    }

    public virtual void Hiding() => Owner.ActiveSelf = false;

    /// <summary>A window that is closed but still moves out is gone at once, with all that follows its end.</summary>
    internal virtual void EndHiding() { }

    void SetMask()
    {
        if (CurrentUIType.UIForms_Type == UIFormType.PopUp) UIMaskManager.Instance?.SetMaskWindow(Owner, CurrentUIType.UIForm_LucencyType);
    }

    // --- Parts that move in and out

    public void AddTweener(UITweenerBase tweener)
    {
        if (!m_UITweeners.Contains(tweener)) m_UITweeners.Add(tweener);
    }

    /// <param name="onDone">called when the longest has ended, unless the window is shown or plays them again before</param>
    public void PlayTweeners(Action? onDone = null) => Play(static tweener => tweener.Play(), onDone);

    public void ReversePlayTweeners(Action? onDone = null) => Play(static tweener => tweener.ReversePlay(), onDone);

    void Play(Func<UITweenerBase, float> play, Action? onDone)
    {
        var longest = m_UITweeners.Select(play).DefaultIfEmpty().Max();
        moving?.Kill();
        if (longest > 0) moving = this.After(longest, () => onDone?.Invoke());
        else onDone?.Invoke();
    }

    public void CloseSelf()
    {
        if (OwnerUIData != null) UIManager.GetInstance()?.CloseUIForms(OwnerUIData);
    }

    public void DestroySelf()
    {
        if (OwnerUIData != null) UIManager.GetInstance()?.DestroyUIForms(OwnerUIData);
    }
}

using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>
/// Opens, closes and destroys the windows of a scene. A closed window is kept for its next opening. Of the open ones only the order is
/// kept: which are seen, and where the mask lies, follows from it, so that whatever closes or fails leaves no window behind.
/// </summary>
public sealed partial class UIManager : MgrSingleton<UIManager>
{
    const string CloseFailed = "Close UI Error:";

    /// <summary>All windows that were made, open or not.</summary>
    readonly Dictionary<eUIName, BaseUI> dicALLUIForms = [];

    /// <summary>The open windows, the latest last.</summary>
    readonly List<BaseUI> showedUI = [];

    /// <summary>Openings that wait until what the same window shows now is over, the oldest first.</summary>
    readonly List<(UIData Window, SValue Arg, Action? OnOpen, Action<UIHandleType>? Handle)> waiting = [];

    SceneObject canvasNode = null!;
    SceneObject normalNode = null!, fixedNode = null!, popUpNode = null!, fixedPopUpNode = null!, transitionsNode = null!;

    protected override void Created()
    {
        base.Created();
        canvasNode = Owner.Scene!.Objects.First(top => top.Tag == "Canvas");
        (normalNode, fixedNode) = (Layer("Normal"), Layer("Fixed"));
        (popUpNode, fixedPopUpNode, transitionsNode) = (Layer("Popup"), Layer("FixedPopup"), Layer("Transitions"));
        toastNode = Layer("Toast").Get<CommonToast>();
        World.Current.Touch.Back += OnBack;

        SceneObject Layer(string name) => canvasNode.FindDeep(name) ?? throw new InvalidOperationException($"The canvas has no layer \"{name}\"");
    }

    protected override void Destroyed()
    {
        World.Current.Touch.Back -= OnBack;
        base.Destroyed();
    }

    void OnBack()
    {
        if (showedUI.Count == 0) MainNavBar.Instance?.GetNavUI(MainNavBar.Instance.NowNav)?.OnVirtualReturnButtonClick();
        else showedUI.LastOrDefault(static open => !open.IsCovered && open.Owner.Active)?.OnVirtualReturnButtonClick();
    }

    // --- Opening

    /// <param name="onOpen">called when the window is shown; never when it can't be opened</param>
    /// <param name="handle">told what the player does with the window</param>
    public void ShowUIForms(UIData uiData, SValue arg = default, Action? onOpen = null, Action<UIHandleType>? handle = null)
    {
        if (FindMade(uiData) is { } last && !showedUI.Contains(last)) Guard(last.EndHiding);
        // What followed that end may have opened or destroyed it.
        if (FindMade(uiData) is { CurrentUIType.IsQueued: true } open && showedUI.Contains(open) || waiting.Exists(asked => asked.Window.name == uiData.name))
            waiting.Add((uiData, arg, onOpen, handle));
        else Open(uiData, arg, onOpen, handle);
    }

    void Open(UIData uiData, SValue arg, Action? onOpen, Action<UIHandleType>? handle)
    {
        if (LoadUIForms(uiData) is not { } window)
        {
            Debuger.LogError($"加载的UI资源为null, UIName = {uiData.name}Path= {uiData.path}");
            return;
        }
        var type = window.CurrentUIType;
        if (type.IsClearStack) ClearStack();
        // A stacked window stays where it is until those above it are closed.
        var shown = window.IsStacked || Show(window, arg, handle);
        // It may have found nothing to show, and closed itself.
        if (!showedUI.Contains(window)) return;
        if (type.IsClearPopUpStack) ClearStack();
        UIHelper.SetMultiTouch(!type.IgnoreMultiTouch);
        Guard(window.PushedUI);
        if (shown) Guard(onOpen);
        EventManager.Instance.UIShow.Invoke(uiData.name);
    }

    bool Show(BaseUI window, SValue arg, Action<UIHandleType>? handle)
    {
        var type = window.CurrentUIType;
        showedUI.Remove(window);
        showedUI.Add(window);
        (window.IsCovered, window.IsStacked) = (false, type.UIForms_ShowMode == UIFormShowMode.ReverseChange);
        CoverAndUncover();
        window.Owner.ToLast();
        KeepLoadingInFront();
        var shown = Guard(() => window.Display(arg, handle));
        DropIdleMask();
        if (type.UIForms_Type == UIFormType.PopUp)
        {
            KeepLeavingInSight(window);
            TellTopPopUp();
        }
        return shown;
    }

    protected override void Frame()
    {
        base.Frame();
        if (waiting.Count == 0) return;
        var next = waiting.FindIndex(asked => FindMade(asked.Window) is not { } window || !showedUI.Contains(window) && !window.Owner.ActiveSelf);
        if (next < 0) return;
        var (uiData, arg, onOpen, handle) = waiting[next];
        waiting.RemoveAt(next);
        Open(uiData, arg, onOpen, handle);
        DropIdleMask();
    }

    /// <summary>Another window is about to open.</summary>
    public bool HasWaiting => waiting.Count > 0;

    /// <summary>The popup that gives way moves out over the mask, not in its dark.</summary>
    void KeepLeavingInSight(BaseUI next)
    {
        var leaving = showedPops.Where(static popup => popup.IsCovered && popup.Owner.ActiveSelf).ToArray();
        if (leaving.Length == 0 || next.IsCovered) return;
        foreach (var popup in leaving) popup.Owner.ToLast();
        next.Owner.ToLast();
    }

    BaseUI? FindMade(UIData uiData) => dicALLUIForms.GetValueOrDefault(uiData.name).OrNull();

    BaseUI? LoadUIForms(UIData uiData)
    {
        if (FindMade(uiData) is { } known) return known;
        if (ResourcesManager.Instance.LoadAndInstUI(uiData.path, normalNode) is not { } made) return null;
        if (made.Get<BaseUI>() is not { } window)
        {
            made.Destroy();
            return null;
        }
        made.Name = uiData.name.ToString();
        window.SetUIData(uiData);
        made.SetParent(window.CurrentUIType.UIForms_Type switch
        {
            UIFormType.Fixed => fixedNode,
            UIFormType.PopUp => popUpNode,
            UIFormType.Transitions => transitionsNode,
            _ => normalNode,
        });
        return dicALLUIForms[uiData.name] = window;
    }

    /// <summary>Makes a window ready without showing it. Workers draw its pictures meanwhile, so that nobody waits for it at its first showing.</summary>
    public void PreloadUIForms(UIData uiData)
    {
        if (dicALLUIForms.ContainsKey(uiData.name) || LoadUIForms(uiData) is not { } window) return;
        Guard(() => window.Preload(SValue.FromEnum(DisplayType.Preload)));
        World.Current.PreparePictures(window.Owner);
        Hide(window);
    }

    /// <summary>The same, reading the template on a worker thread.</summary>
    public async Task PreloadUIFormsAsync(UIData uiData)
    {
        await World.Current.Assets.TemplateAsync(uiData.path);
        if (this.Alive()) PreloadUIForms(uiData);
    }

    // --- Closing

    public void CloseUIForms(UIData uiData)
    {
        if (!dicALLUIForms.TryGetValue(uiData.name, out var window)) return;
        var mode = window.CurrentUIType.UIForms_ShowMode;
        if (!showedUI.Contains(window))
        {
            if (mode == UIFormShowMode.Normal) Debuger.LogError("想要关闭的UI不存在, UIName = " + uiData.name);
            if (mode == UIFormShowMode.HideOther) Debuger.LogError("将要关闭的UI不存在, UIName = " + uiData.name);
        }
        else if (!window.IsStacked || window == showedUI.FindLast(static open => open.IsStacked)) Close(window);
    }

    /// <summary>Closes a window, also one that is covered, and lets go of it: its next opening makes a new one.</summary>
    public void DestroyUIForms(UIData uiData)
    {
        if (!dicALLUIForms.Remove(uiData.name, out var window)) return;
        if (showedUI.Contains(window)) Close(window);
        else if (window.Alive()) Guard(window.EndHiding, CloseFailed);
        window.Owner.Destroy();
    }

    /// <summary>All but the transitions.</summary>
    public void DestroyAll(bool hideMask)
    {
        waiting.Clear();
        // Covered ones first, so that none comes back for a moment.
        foreach (var window in dicALLUIForms.Values.OrderBy(showedUI.IndexOf).ToArray())
            if (window.CurrentUIType.UIForms_Type != UIFormType.Transitions) DestroyUIForms(window.OwnerUIData!);
        if (hideMask) UIMaskManager.GetInstance()?.HideMaskWindow();
    }

    void Close(BaseUI window)
    {
        showedUI.Remove(window);
        if (!window.IsCovered && window.Alive()) Hide(window);
        (window.IsCovered, window.IsStacked) = (false, false);
        CoverAndUncover();
        if (window.CurrentUIType.UIForms_Type == UIFormType.PopUp && TopPopUp is { } top)
        {
            TellTopPopUp();
            LayMaskUnder(top);
            // While it leaves it is seen, not covered by the mask of the next.
            window.Owner.ToLast();
        }
        DropIdleMask();
        UIHelper.SetMultiTouch(!showedUI.Exists(static open => open.CurrentUIType.IgnoreMultiTouch));
        EventManager.Instance.UIHide.Invoke(window.OwnerUIData!.name);
    }

    /// <summary>A window was destroyed by somebody else, or with its scene.</summary>
    internal void Forget(BaseUI window)
    {
        if (window.OwnerUIData is { } uiData && dicALLUIForms.GetValueOrDefault(uiData.name) == window) dicALLUIForms.Remove(uiData.name);
        if (showedUI.Contains(window)) Close(window);
    }

    // --- Who is seen

    /// <summary>Hides what a later window covers, and brings back what nothing covers any more.</summary>
    void CoverAndUncover()
    {
        var cameBack = false;
        foreach (var window in showedUI.ToArray())
        {
            var covered = LiesUnderAnother(window);
            // A window that took itself away does not come back by itself.
            if (covered == window.IsCovered || covered && !window.Owner.ActiveSelf) continue;
            window.IsCovered = covered;
            if (covered) Hide(window);
            else Guard(window.Redisplay);
            cameBack |= !covered;
        }
        if (!cameBack || TopPopUp is not { } top) return;
        // It put itself in front, also of popups that were opened later.
        foreach (var popup in showedPops) popup.Owner.ToLast();
        LayMaskUnder(top);
    }

    bool LiesUnderAnother(BaseUI window) => showedUI.SkipWhile(open => open != window).Skip(1).Any(later =>
        later.CurrentUIType.UIForms_ShowMode == UIFormShowMode.HideOther || later.IsStacked && window.IsStacked);

    /// <summary>What is covered now won't come back, and later windows cover none of the others.</summary>
    void ClearStack()
    {
        showedUI.RemoveAll(static open => open.IsStacked && open.IsCovered);
        foreach (var window in dicALLUIForms.Values) window.IsStacked = false;
    }

    static void Hide(BaseUI window)
    {
        if (!Guard(window.Hiding, CloseFailed)) window.Owner.ActiveSelf = false;
    }

    /// <summary>A hook that fails ends only itself.</summary>
    static bool Guard(Action? step, string failed = "Show UI Error:")
    {
        try
        {
            step?.Invoke();
            return true;
        }
        catch (Exception failure)
        {
            Debuger.LogError(failed + failure);
            return false;
        }
    }

    void KeepLoadingInFront() => GetUI(UIDataDefine.LoadingUI)?.Owner.ToLast();

    // --- Popups and their mask

    /// <summary>Open popups, the latest last; also those that are covered.</summary>
    public IReadOnlyList<BaseUI> showedPops => showedUI.FindAll(IsPopUp);

    public bool HasPopUp => showedUI.Exists(IsPopUp);

    static bool IsPopUp(BaseUI open) => open.CurrentUIType.UIForms_Type == UIFormType.PopUp;

    BaseUI? TopPopUp => showedPops.LastOrDefault(static open => !open.IsCovered && open.Owner.Active);

    static void LayMaskUnder(BaseUI popup) => UIMaskManager.Instance.SetMaskWindow(popup.Owner, popup.CurrentUIType.UIForm_LucencyType);

    void TellTopPopUp()
    {
        if (TopPopUp is { } top) EventManager.Instance.IsPopUpMaskChanged.Invoke(top.OwnerUIData!);
    }

    /// <summary>It stays while another window is about to open. One that waits for a covered window isn't.</summary>
    internal void DropIdleMask()
    {
        if (TopPopUp == null && waiting.TrueForAll(asked => ExistUI(asked.Window))) UIMaskManager.GetInstance()?.HideMaskWindow();
    }

    // --- Questions

    /// <summary>The open window of a name.</summary>
    public BaseUI? GetShowedUI(eUIName name) => showedUI.Find(open => open.OwnerUIData!.name == name);
    public IReadOnlyList<BaseUI> GetShowedUI() => showedUI;
    public int GetShowedUICount() => showedUI.Count;

    public BaseUI? GetUI(UIData uiData) => GetShowedUI(uiData.name);
    public T? GetUI<T>(UIData uiData) where T : BaseUI => GetUI(uiData) as T;
    public bool ExistUI(UIData uiData) => GetUI(uiData) != null;

    public SceneObject GetPopupNode() => popUpNode;

    /// <summary>In front of all popups.</summary>
    public SceneObject GetFixedPopupNode() => fixedPopUpNode;
}

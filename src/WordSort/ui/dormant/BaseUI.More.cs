using System.Diagnostics.CodeAnalysis;
using Engine;

namespace WordSort;

public abstract partial class BaseUI
{
    readonly Dictionary<int, double> btnClickTimes = new(8);

    protected bool startCalled;

    /// <summary>The tutorial may go on while this window is open.</summary>
    public bool guideWhiteList;

    protected override void Started()
    {
        base.Started();
        startCalled = true;
    }

    public virtual void Freeze() => Owner.ActiveSelf = true;

    /// <summary>False when the button was pressed less than an interval ago, in seconds: refused presses don't count.</summary>
    public virtual bool BtnRespond(Button button, float interval)
    {
        var now = World.Current.Clock.RealTime;
        if (btnClickTimes.TryGetValue(button.Id, out var last) && interval > now - last) return false;
        btnClickTimes[button.Id] = now;
        return true;
    }

    public static void AddButtonListener(Button button, Action onClick, bool removeAll = false)
    {
        if (removeAll) button.RemoveAllClicked();
        button.Clicked += onClick;
    }

    public static void RemoveButtonListener(Button button, Action onClick) => button.Clicked -= onClick;

    public static void RemoveAllButtonListeners(Button button) => button.RemoveAllClicked();

    /// <summary>An event came for this window: <see cref="EventManager.SendUIEvent"/>.</summary>
    protected internal virtual void HandleMsg(object? sender, object?[] args) { }

    /// <summary>Mirrors the window as a whole, for one whose parts don't mirror themselves.</summary>
    public virtual void ReverseUI(bool reversed) { }

    /// <summary>Sets it up when it has never been seen.</summary>
    public void CheckAwake()
    {
        if (m_panel != null || Owner.ActiveSelf) return;
        Owner.ActiveSelf = true;
        Owner.ActiveSelf = false;
    }

    public static void ShowUI(UIData other) => UIManager.Instance.ShowUIForms(other);

    public static void SetObjState(SceneObject node, bool active) => node.ActiveSelf = active;
    public static bool CheckObject([NotNullWhen(true)] object? thing) => thing != null;

    /// <summary>Far above the screen, or back in the middle.</summary>
    public static void ObjOutSideCamera(Box box, bool outside) => box.LocalPosition = new(0, outside ? 9999 : 0, 0);
}

public sealed partial class UIType
{
    /// <summary>The window wants to be alone.</summary>
    public bool IsHideOtherButUI;
}

public abstract partial class PageUIBase
{
    /// <summary>Shows how it goes.</summary>
    protected virtual void HideTween(Action? onDone) => onDone?.Invoke();
}

public abstract partial class FixedUIBase
{
    public override void ReverseUI(bool reversed) => m_panel?.Box.Scale = new(reversed ? -1 : 1, 1, 1);

    /// <summary>For one that calls <see cref="ListenToMask"/> when it is shown.</summary>
    protected virtual void IsMaskOn(bool on) { }

    protected void ListenToMask() => this.Listen(EventManager.Instance.IsMaskOn, IsMaskOn);
}

public abstract partial class PopupUIBase
{
    public override void Freeze()
    {
        base.Freeze();
        IsMaskOn(true);
    }
}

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

    /// <summary>An event came for this window: <see cref="EventManager.SendUIEvent"/>.</summary>
    protected internal virtual void HandleMsg(object? sender, object?[] args) { }
}

public abstract partial class PopupUIBase
{
    public override void Freeze()
    {
        base.Freeze();
        IsMaskOn(true);
    }
}

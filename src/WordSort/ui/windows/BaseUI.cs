using Engine;

namespace WordSort;

/// <summary>A window: the component on the root of its template.</summary>
public abstract class BaseUI : Component
{
    protected override void Created()
    {
        base.Created();
        InitComponents();
    }

    protected override void Activated()
    {
        base.Activated();
        AddListeners();
    }

    protected override void Deactivated()
    {
        RemoveListeners();
        base.Deactivated();
    }

    protected virtual void InitComponents() { }
    protected virtual void AddListeners() { }
    protected virtual void RemoveListeners() { }
    protected virtual void UpdateInfo() { }
    public virtual void OnCloseBtnDown() => CloseSelf();

    public void Display(SValue arg)
    {
        Owner.ActiveSelf = true;
        UpdateInfo();
    }

    public void CloseSelf() => Owner.ActiveSelf = false;

    public static void AddButtonListener(Button button, Action onClick, bool removeAll = false) => button.Clicked += onClick;
    public static void RemoveButtonListener(Button button, Action onClick) => button.Clicked -= onClick;
}

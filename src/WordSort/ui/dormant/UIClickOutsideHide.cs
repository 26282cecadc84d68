using Engine;

namespace WordSort;

/// <summary>For a panel that closes when the player presses something else.</summary>
public sealed class UIClickOutsideHide : Component, IPointerEnter, IPointerExit
{
    Action? onHideEvent;
    bool isInside;

    public void RegisterEvent(Action? callback) => onHideEvent = callback;

    // Told of all that is below it, too, and before the press.
    public void OnEnter(PointerEvent pointer) => isInside = true;
    public void OnExit(PointerEvent pointer) => isInside = false;

    protected override void Deactivated()
    {
        isInside = false;
        base.Deactivated();
    }

    protected override void Frame()
    {
        base.Frame();
        if (World.Current.Touch.PressedNow && !isInside) onHideEvent?.Invoke();
    }
}

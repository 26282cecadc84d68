/*
 * Checks each frame for a new press and calls the one registered callback when the press hits
 * something, but nothing at or below this object; hiding the panel is left to that callback.
 */
using Engine;

namespace WordSort;

/// <summary>For a panel that closes when the player presses something else.</summary>
public sealed class UIClickOutsideHide : Component
{
    Action? onHideEvent;

    /// <summary>
    /// Replaces the callback before it instead of adding to it; null switches the notice off.
    /// </summary>
    public void RegisterEvent(Action? callback) => onHideEvent = callback;

    protected override void Frame()
    {
        base.Frame();
        var touch = World.Current.Touch;
        if (!touch.PressedNow) return;
        var pressed = touch.At(touch.PressPosition);
        // A press that hits nothing at all is ignored, and one hit inside the panel is enough to
        // keep it open, whatever else lies under the finger.
        if (pressed.Count > 0 && !pressed.Exists(part => IsInside(part.Owner))) onHideEvent?.Invoke();
    }

    bool IsInside(SceneObject? part)
    {
        while (part != null && part != Owner) part = part.Parent;
        return part != null;
    }
}

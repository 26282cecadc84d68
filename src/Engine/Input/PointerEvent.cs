using System.Numerics;

namespace Engine;

/// <summary>What one finger or the mouse is doing, told to the handlers of the objects it touches.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger; 0 for the left mouse button.</summary>
    public int Id { get; internal set; }

    /// <summary>In pixels of the screen from its lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Where on its way the press became a drag. From here on things follow it.</summary>
    public Vector2 DragPosition { get; internal set; }
    public Vector2 Scroll { get; internal set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object under the pointer now, whether it handles anything or not.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The object that is being dragged.</summary>
    public SceneObject? Dragged { get; internal set; }
    public bool Dragging { get; internal set; }

    /// <summary>Set by the press: its drag begins with the first move, in place of after a short way.</summary>
    public bool DragsAtOnce { get; set; }

    /// <summary>A handler may note that it has dealt with the event.</summary>
    public bool Used { get; set; }

    public Vector3 WorldPosition => World.Current.Screen.ToWorld(Position);

    internal SceneObject? ClickTarget;
    internal SceneObject? Entered;
}

public interface IPointerEnter { void OnEnter(PointerEvent pointer); }
public interface IPointerExit { void OnExit(PointerEvent pointer); }
public interface IPointerDown { void OnDown(PointerEvent pointer); }

/// <summary>Told where the press began, wherever the pointer is released, and before the click.</summary>
public interface IPointerUp { void OnUp(PointerEvent pointer); }

/// <summary>Pressed and released on the same object, with no drag between.</summary>
public interface IPointerClick { void OnClick(PointerEvent pointer); }

/// <summary>Told of a press that may become a drag, before anything else. When it marks the event as used nothing is pressed.</summary>
public interface IBeforeDrag { void OnBeforeDrag(PointerEvent pointer); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }

/// <summary>The wheel was turned. Who has nothing to move marks the event as not used: then what lies around it hears of it.</summary>
public interface IScroll { void OnScroll(PointerEvent pointer); }

/// <summary>Enter was pressed while the object had the focus.</summary>
public interface ISubmit { void OnSubmit(); }

/// <summary>Keys and typed text go to the object with the focus.</summary>
public interface IFocus
{
    void OnFocus(bool focused);
    void OnInput(InputEvent input);
}

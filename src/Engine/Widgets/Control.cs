namespace Engine;

public enum ControlState { Normal, Pressed, Disabled }

/// <summary>
/// Base of what players press. Sprites and tints show its state; a control without them shows it in its own way,
/// by <see cref="ShowState"/>.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool interactable = true, held, over;

    /// <summary>Off: it can't be used, and looks so.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            UpdateState();
        }
    }

    /// <summary>Interactable itself and by all groups above it.</summary>
    public bool IsInteractable => interactable && Engine.Group.IsInteractable(Owner);

    /// <summary>What shows the state; null = the graphic on its own object.</summary>
    public Graphic? Target { get; set; }

    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }
    public Color PressedTint { get; set; } = Color.White;
    public Color DisabledTint { get; set; } = Color.White;

    public ControlState State { get; private set; }

    protected Graphic? ShownBy => Target.OrNull() ?? Owner.Graphic;

    /// <summary>Called with each new state, and when the control becomes active.</summary>
    protected virtual void ShowState(ControlState state)
    {
        if (ShownBy is not { } graphic) return;
        graphic.Shade = state switch { ControlState.Pressed => PressedTint, ControlState.Disabled => DisabledTint, _ => Color.White };
        if (graphic is Image image && (PressedSprite ?? DisabledSprite) != null)
            image.OverrideSprite = state switch { ControlState.Pressed => PressedSprite, ControlState.Disabled => DisabledSprite, _ => null };
    }

    void UpdateState()
    {
        if (!ActiveAndEnabled || FindState() == State) return;
        State = FindState();
        ShowState(State);
    }

    ControlState FindState() => !IsInteractable ? ControlState.Disabled : held && over ? ControlState.Pressed : ControlState.Normal;

    public virtual void OnDown(PointerEvent pointer) => Hold(true);
    public virtual void OnUp(PointerEvent pointer) => Hold(false);

    void Hold(bool on)
    {
        held = on;
        UpdateState();
    }

    public virtual void OnEnter(PointerEvent pointer) => Hover(true);
    public virtual void OnExit(PointerEvent pointer) => Hover(false);

    void Hover(bool on)
    {
        over = on;
        UpdateState();
    }

    protected override void Activated()
    {
        base.Activated();
        State = FindState();
        ShowState(State);
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        // Nobody tells when a group above is switched, or when the control moves under another one.
        UpdateState();
    }

    protected override void Deactivated()
    {
        held = over = false;
        base.Deactivated();
    }
}

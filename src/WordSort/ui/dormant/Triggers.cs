using Engine;

namespace WordSort;

public enum TriggerEvent
{
    None, PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick, Drag, Drop, Scroll, UpdateSelected, Select, Deselect, Move,
    InitializePotentialDrag, BeginDrag, EndDrag, Submit, Cancel, EndEdit, BeforeClick, DoubleClick, Count,
}

/// <param name="data">the <see cref="PointerEvent"/> or the <see cref="InputEvent"/>, where there is one</param>
public delegate void OnEvent(TriggerEvent kind, BaseTrigger sender, object? data);

/// <summary>Tells listeners of one kind of input of its object, under the name that it was given.</summary>
public abstract class BaseTrigger : Component
{
    OnEvent? CallDelegate;

    public ulong Key { get; private set; }
    public TriggerEvent EventType { get; private set; }

    public void Initialization(TriggerEvent kind, ulong key)
    {
        (EventType, Key) = (kind, key);
        OnInitialized(kind);
    }

    protected virtual void OnInitialized(TriggerEvent kind) { }

    public void AddListener(OnEvent listener) => CallDelegate += listener;
    public void RemoveListener(OnEvent listener) => CallDelegate -= listener;
    public void OnEnableSwitch(bool on) => Enabled = on;

    public void Clear()
    {
        CallDelegate = null;
        Initialization(TriggerEvent.None, 0);
    }

    protected void Fire(object? data) => CallDelegate?.Invoke(EventType, this, data);
}

public sealed class PointerEnterTrigger : BaseTrigger, IPointerEnter { public void OnEnter(PointerEvent pointer) => Fire(pointer); }
public sealed class PointerExitTrigger : BaseTrigger, IPointerExit { public void OnExit(PointerEvent pointer) => Fire(pointer); }
public sealed class PointerDownTrigger : BaseTrigger, IPointerDown { public void OnDown(PointerEvent pointer) => Fire(pointer); }
public sealed class PointerUpTrigger : BaseTrigger, IPointerDown, IPointerUp
{
    // Who wants to hear of the end takes the press.
    public void OnDown(PointerEvent pointer) { }
    public void OnUp(PointerEvent pointer) => Fire(pointer);
}

public sealed class PointerClickTrigger : BaseTrigger, IPointerClick { public void OnClick(PointerEvent pointer) => Fire(pointer); }
public sealed class DragTrigger : BaseTrigger, IDrag { public void OnDrag(PointerEvent pointer) => Fire(pointer); }
public sealed class ScrollTrigger : BaseTrigger, IScroll { public void OnScroll(PointerEvent pointer) => Fire(pointer); }

// The engine asks only objects that can be dragged.
public sealed class InitializePotentialDragTrigger : BaseTrigger, IBeforeDrag, IDrag
{
    public void OnBeforeDrag(PointerEvent pointer) => Fire(pointer);
    public void OnDrag(PointerEvent pointer) { }
}

public sealed class BeginDragTrigger : BaseTrigger, IBeginDrag, IDrag
{
    public void OnBeginDrag(PointerEvent pointer) => Fire(pointer);
    public void OnDrag(PointerEvent pointer) { }
}

public sealed class EndDragTrigger : BaseTrigger, IEndDrag, IDrag
{
    public void OnEndDrag(PointerEvent pointer) => Fire(pointer);
    public void OnDrag(PointerEvent pointer) { }
}

/// <summary>The second of two clicks within half a second.</summary>
public sealed class DoublePointerClickTrigger : BaseTrigger, IPointerClick
{
    double time = double.NegativeInfinity;

    public void OnClick(PointerEvent pointer)
    {
        var now = World.Current.Clock.RealTime;
        var isSecond = now - time < 0.5;
        time = isSecond ? double.NegativeInfinity : now;
        if (isSecond) Fire(pointer);
    }
}

// --- Of the object with the focus

/// <summary>A press on its object gives it the focus.</summary>
public abstract class FocusTrigger : BaseTrigger, IFocus, IPointerDown
{
    public void OnDown(PointerEvent pointer) => World.Current.Touch.SetFocus(Owner);
    public virtual void OnFocus(bool focused) { }
    public virtual void OnInput(InputEvent input) { }
}

public sealed class SelectTrigger : FocusTrigger
{
    public override void OnFocus(bool focused) { if (focused) Fire(null); }
}

public sealed class DeselectTrigger : FocusTrigger
{
    public override void OnFocus(bool focused) { if (!focused) Fire(null); }
}

/// <summary>An arrow key.</summary>
public sealed class MoveTrigger : FocusTrigger
{
    public override void OnInput(InputEvent input) { if (input is KeyInput { Key: Engine.Key.Left or Engine.Key.Right or Engine.Key.Up or Engine.Key.Down }) Fire(input); }
}

public sealed class UpdateSelectedTrigger : FocusTrigger
{
    protected override void Frame()
    {
        base.Frame();
        if (World.Current.Touch.Focus == Owner) Fire(null);
    }
}

public sealed class SubmitTrigger : FocusTrigger, ISubmit { public void OnSubmit() => Fire(null); }

// --- Without an event of the engine

/// <summary>Something that was dragged is let go over its object.</summary>
public sealed class DropTrigger : BaseTrigger, IPointerEnter, IPointerExit
{
    PointerEvent? over;
    bool isDragging;

    public void OnEnter(PointerEvent pointer) => over = pointer;

    // A finger that is lifted leaves before the frame.
    public void OnExit(PointerEvent pointer)
    {
        Look();
        over = null;
    }

    protected override void Frame()
    {
        base.Frame();
        Look();
    }

    void Look()
    {
        var dropped = isDragging && over is { Dragging: false };
        isDragging = over is { Dragging: true };
        if (dropped) OnDrop(over);
    }

    public void OnDrop(object? data) => Fire(data);
}

/// <summary>The back key (Escape), while nothing has the focus.</summary>
public sealed class CancelTrigger : BaseTrigger
{
    protected override void Activated()
    {
        base.Activated();
        World.Current.Touch.Back += OnBack;
        TakeBack(() => World.Current.Touch.Back -= OnBack);
    }

    void OnBack() => OnCancel(null);

    public void OnCancel(object? data) => Fire(data);
}

// --- Code calls them

public sealed class EndEditTrigger : BaseTrigger { public void OnEndEdit(object? data) => Fire(data); }
public sealed class BeforeClickTrigger : BaseTrigger { public void OnBeforeClick(object? data) => Fire(data); }

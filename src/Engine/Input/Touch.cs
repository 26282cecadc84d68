using System.Numerics;

namespace Engine;

/// <summary>Finds what the player touches and tells its handlers.</summary>
public sealed class Touch
{
    /// <summary>A press that moves further than this, in pixels, is a drag.</summary>
    const float DragDistance = 20;

    readonly World world;
    readonly Dictionary<int, PointerEvent> pointers = [];
    readonly List<Canvas> canvases = [];

    internal Touch(World world) => this.world = world;

    /// <summary>Off: only the first finger counts.</summary>
    public bool SeveralFingers { get; set; } = true;

    /// <summary>A pointer went down, or up, in this frame.</summary>
    public bool PressedNow { get; private set; }
    public bool ReleasedNow { get; private set; }

    /// <summary>Where the last press was, in pixels of the screen.</summary>
    public Vector2 PressPosition { get; private set; }

    /// <summary>Something is held by a finger.</summary>
    public bool IsPressing => pointers.Values.Any(static pointer => pointer.Pressed != null);

    /// <summary>The object that keys and text go to.</summary>
    public SceneObject? Focus { get; private set; }

    /// <summary>The back key was pressed (Escape, or the back button of a mouse).</summary>
    public event Action? Back;

    /// <summary>What lies over all screens hears of that key in place of them.</summary>
    public Action? BackTaker { get; set; }

    /// <summary>Every key that no focused object got.</summary>
    public event Action<KeyInput>? KeyPressed;

    public void SetFocus(SceneObject? wanted)
    {
        if (wanted == Focus) return;
        var before = Focus.OrNull();
        Focus = wanted;
        if (before != null) Tell<IFocus>(before, handler => handler.OnFocus(false));
        if (wanted.Alive()) Tell<IFocus>(wanted, handler => handler.OnFocus(true));
    }

    /// <summary>Everything touchable at a point of the screen, the frontmost first.</summary>
    public List<Graphic> At(Vector2 position)
    {
        var found = new List<Graphic>();
        var point = world.Screen.ToWorld(position);
        Painter.InOrder(world, canvases);
        foreach (var canvas in canvases) Collect(canvas.Owner, canvas, false, point, found);
        found.Reverse();
        return found;
    }

    static void Collect(SceneObject node, Canvas top, bool receives, Vector3 point, List<Graphic> found)
    {
        if (!node.Active || node.Canvas is { DrawsAlone: true } other && other != top) return;
        if (node.Canvas is { Enabled: true }) receives = node.Get<TouchReceiver>() is { Enabled: true };
        var seen = IsVisible(node.Box);
        var local = seen ? node.Box.PointFromWorld(point) : default;
        var spot = new Vector2(local.X, local.Y);
        if (seen && receives && node.Graphic is { Enabled: true, Touchable: true } graphic && graphic.Covers(spot) && !Ignores(node)) found.Add(graphic);
        if (node.Clip is { Enabled: true } clip && !(seen && clip.Area.Contains(spot))) return;
        foreach (var child in node.children) Collect(child, top, receives, point, found);
    }

    static bool IsVisible(Box box) => box.WorldScale is { X: not 0, Y: not 0 };

    static bool Ignores(SceneObject node)
    {
        for (var at = node; at != null; at = at.Holder)
        {
            if (at.Group is not { Enabled: true } group) continue;
            if (!group.BlocksTouches) return true;
            if (group.IgnoreParents) return false;
        }
        return false;
    }

    internal void Process(IReadOnlyList<InputEvent> input)
    {
        PressedNow = ReleasedNow = false;
        foreach (var each in input)
        {
            try
            {
                switch (each)
                {
                    case PointerInput pointer: Process(pointer); break;
                    case ScrollInput scroll: Process(scroll); break;
                    case KeyInput { Key: Key.Back }:
                        SetFocus(null);
                        Signal.Raise(BackTaker ?? Back);
                        break;
                    default: ProcessKey(each); break;
                }
            }
            catch (Exception failure) { Log.Exception(failure, $"input {each}"); }
        }
    }

    void ProcessKey(InputEvent input)
    {
        if (Focus is { Gone: false, Active: true } focus)
        {
            if (input is KeyInput { Key: Key.Enter }) Tell<ISubmit>(focus, handler => handler.OnSubmit());
            Tell<IFocus>(focus, handler => handler.OnInput(input));
        }
        else if (input is KeyInput key) Signal.Raise(KeyPressed, key);
    }

    void Process(ScrollInput scroll)
    {
        var over = At(scroll.Position).FirstOrDefault()?.Owner;
        var pointer = new PointerEvent { Id = -1, Position = scroll.Position, Scroll = scroll.Amount, Over = over };
        for (var target = Handler<IScroll>(over); target != null; target = Handler<IScroll>(target.Holder))
        {
            pointer.Used = true;
            Tell<IScroll>(target, handler => handler.OnScroll(pointer));
            if (pointer.Used) return;
        }
    }

    void Process(PointerInput input)
    {
        if (!SeveralFingers && input.Id != 0 && !pointers.ContainsKey(input.Id) && pointers.Values.Any(other => other.Pressed != null)) return;
        if (!pointers.TryGetValue(input.Id, out var pointer))
            pointers[input.Id] = pointer = new PointerEvent { Id = input.Id, Position = input.Position };
        pointer.Delta = input.Position - pointer.Position;
        pointer.Position = input.Position;
        pointer.Used = false;
        Look(pointer);
        switch (input.Phase)
        {
            case PointerPhase.Down: Press(pointer); break;
            case PointerPhase.Move: Move(pointer); break;
            case PointerPhase.Up: Release(pointer, click: true); break;
            case PointerPhase.Cancel: Release(pointer, click: false); break;
        }
        // A lifted finger is nowhere; the mouse stays where it is.
        if (input.Phase is PointerPhase.Up or PointerPhase.Cancel && input.Id != 0)
        {
            Hover(pointer, null);
            pointers.Remove(input.Id);
        }
    }

    void Look(PointerEvent pointer)
    {
        pointer.Over = At(pointer.Position).FirstOrDefault()?.Owner;
        Hover(pointer, pointer.Over);
    }

    /// <summary>Every object from the one under the pointer up to the root counts as entered.</summary>
    static void Hover(PointerEvent pointer, SceneObject? over)
    {
        var before = pointer.Entered.OrNull();
        if (before == over) return;
        pointer.Entered = over;
        for (var at = before; at != null && !Holds(at, over); at = at.Holder) Tell<IPointerExit>(at, handler => handler.OnExit(pointer));
        for (var at = over; at != null && !Holds(at, before); at = at.Holder) Tell<IPointerEnter>(at, handler => handler.OnEnter(pointer));
    }

    static bool Holds(SceneObject ancestor, SceneObject? node)
    {
        for (; node != null; node = node.Holder)
            if (node == ancestor) return true;
        return false;
    }

    void Press(PointerEvent pointer)
    {
        PressedNow = true;
        PressPosition = pointer.PressPosition = pointer.Position;
        pointer.Dragging = false;
        if (Focus != null && !Holds(Focus, pointer.Over))
        {
            SetFocus(null);
            // A text that ends may bring another button under the finger.
            Look(pointer);
        }
        var over = pointer.Over;
        pointer.Dragged = Handler<IDrag>(over);
        pointer.DragsAtOnce = false;
        if (pointer.Dragged != null) Tell<IBeforeDrag>(pointer.Dragged, handler => handler.OnBeforeDrag(pointer));
        if (pointer.Used) return;
        pointer.ClickTarget = Handler<IPointerClick>(over);
        pointer.Pressed = Handler<IPointerDown>(over) ?? pointer.ClickTarget;
        if (pointer.Pressed != null) Tell<IPointerDown>(pointer.Pressed, handler => handler.OnDown(pointer));
    }

    static void Move(PointerEvent pointer)
    {
        if (pointer.Dragged is not { Gone: false, Active: true } dragged) return;
        if (!pointer.Dragging)
        {
            var distance = Vector2.Distance(pointer.Position, pointer.PressPosition);
            if (!pointer.DragsAtOnce && distance < DragDistance) return;
            pointer.Dragging = true;
            pointer.DragPosition = pointer.DragsAtOnce ? pointer.PressPosition : Vector2.Lerp(pointer.PressPosition, pointer.Position, DragDistance / distance);
            Tell<IBeginDrag>(dragged, handler => handler.OnBeginDrag(pointer));
            // What was pressed and is not what moves is let go, so that a list can be dragged by its buttons.
            if (pointer.Pressed is { } pressed && pressed != dragged)
            {
                pointer.Pressed = pointer.ClickTarget = null;
                Tell<IPointerUp>(pressed, handler => handler.OnUp(pointer));
            }
        }
        Tell<IDrag>(dragged, handler => handler.OnDrag(pointer));
    }

    void Release(PointerEvent pointer, bool click)
    {
        ReleasedNow = true;
        if (pointer.Pressed is { } pressed) Tell<IPointerUp>(pressed, handler => handler.OnUp(pointer));
        if (click && !pointer.Dragging && pointer.ClickTarget is { Gone: false, Active: true } target && Handler<IPointerClick>(pointer.Over) == target)
            Tell<IPointerClick>(target, handler => handler.OnClick(pointer));
        if (pointer is { Dragging: true, Dragged: { } dragged }) Tell<IEndDrag>(dragged, handler => handler.OnEndDrag(pointer));
        pointer.Pressed = pointer.ClickTarget = pointer.Dragged = null;
        pointer.Dragging = false;
    }

    /// <summary>The object itself or its nearest parent with a handler of that kind.</summary>
    static SceneObject? Handler<T>(SceneObject? node) where T : class
    {
        for (; node != null; node = node.Holder)
            foreach (var component in node.components)
                if (component is T && component.Enabled) return node;
        return null;
    }

    static void Tell<T>(SceneObject node, Action<T> tell) where T : class
    {
        if (!node.Alive()) return;
        foreach (var component in node.components.ToArray())
        {
            if (component is not T handler || !component.ActiveAndEnabled) continue;
            try { tell(handler); }
            catch (Exception failure) { Log.Exception(failure, $"{typeof(T).Name} of {component}"); }
        }
    }
}

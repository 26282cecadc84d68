using System.Numerics;

namespace Engine;

/// <summary>
/// Content that is larger than its view and moves under the finger. The content lies below the view; whoever moves its box by hand
/// moves the scroll position.
/// </summary>
public class ScrollArea : Component, IBeforeDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float WheelFriction = 14;

    /// <summary>A press on content that is faster than this only stops it.</summary>
    const float CatchSpeed = 150;

    /// <summary>Seconds over which a finger's speed is taken: one uneven frame must not decide how far the content flies.</summary>
    const float Memory = 0.08f;

    readonly List<(float Seconds, Vector2 Way)> moves = [];
    Vector2 offset, written, measured, speed;
    (Vector2 Offset, Vector2 End, Vector2 View) told;
    float friction = 2;
    int? finger;
    Vector3 grip;
    Vector2 gripOffset;

    public Box? Content { get; set; }

    /// <summary>What is seen of the content; null = its own box.</summary>
    public Box? View { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>It can be pulled beyond its ends and springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>It flies on when it is let go.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The part of its speed that flying content loses, in 1/s.</summary>
    public float Friction { get; set => field = Math.Max(0.1f, value); } = 2;

    /// <summary>How far one notch of the wheel moves it.</summary>
    public float WheelStep { get; set; } = 180;
    public ScrollBar? HorizontalBar { get; set; }
    public ScrollBar? VerticalBar { get; set; }

    public bool IsDragging => finger != null;

    /// <summary>The position, the size of the content or that of the view has changed; with <see cref="NormalizedPosition"/>.</summary>
    public event Action<Vector2>? Changed;

    public void RemoveAllChanged() => Changed = null;

    Box ViewBox => View ?? Box;

    public Vector2 ViewSize => ViewBox.Size;

    /// <summary>The largest <see cref="Offset"/>.</summary>
    public Vector2 End => Content == null ? Vector2.Zero : Vector2.Max(Vector2.Zero, Content.Size - ViewSize);

    /// <summary>How far it is scrolled from its upper left corner: grows to the right and downward.</summary>
    public Vector2 Offset
    {
        get
        {
            Adopt();
            return offset;
        }
        set
        {
            Adopt();
            Write(value);
            Tell();
        }
    }

    /// <summary>From 0 (left, bottom) to 1 (right, top); outside of that while it is pulled beyond its ends.</summary>
    public Vector2 NormalizedPosition
    {
        get => (Offset, End) is var (at, end) ? new(end.X > 0 ? at.X / end.X : 0, end.Y > 0 ? 1 - at.Y / end.Y : 1) : default;
        set => Offset = (Offset, End) is var (at, end) ? new(end.X > 0 ? value.X * end.X : at.X, end.Y > 0 ? (1 - value.Y) * end.Y : at.Y) : default;
    }

    /// <summary>How fast the content moves, in units a second to the right and upward.</summary>
    public Vector2 Velocity
    {
        get => new(-speed.X, speed.Y);
        set => (speed, friction) = (new(-value.X, value.Y), Friction);
    }

    /// <summary>Ends all movement where it is.</summary>
    public void Stop() => Velocity = Vector2.Zero;

    /// <summary>Moves the content for its owner, who has changed what lies before the view: drags and flights go on as if nothing had happened.</summary>
    public void Shift(Vector2 by)
    {
        Adopt();
        Write(offset + by);
        measured += by;
        gripOffset += by;
    }

    // --- Hands

    public virtual void OnBeforeDrag(PointerEvent pointer)
    {
        if (speed.Length() > CatchSpeed) pointer.Used = true;
        Stop();
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (finger != null) return;
        (finger, grip) = (pointer.Id, ViewBox.PointFromWorld(World.Current.Screen.ToWorld(pointer.DragPosition)));
        var (at, end, view) = (Offset, End, ViewSize);
        gripOffset = new(ScrollMotion.Pulled(at.X, end.X, view.X), ScrollMotion.Pulled(at.Y, end.Y, view.Y));
        measured = at;
        moves.Clear();
        Stop();
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (finger != pointer.Id) return;
        var way = ViewBox.PointFromWorld(pointer.WorldPosition) - grip;
        var wanted = Vector2.Clamp(gripOffset + new Vector2(-way.X, way.Y), Elastic ? new(float.MinValue) : Vector2.Zero, Elastic ? new(float.MaxValue) : End);
        var (at, end, view) = (Offset, End, ViewSize);
        Write(new(Horizontal ? ScrollMotion.Pull(wanted.X, end.X, view.X) : at.X, Vertical ? ScrollMotion.Pull(wanted.Y, end.Y, view.Y) : at.Y));
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (finger != pointer.Id) return;
        finger = null;
        if (!Inertia) Stop();
    }

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (finger != null) return;
        var notches = pointer.Scroll * WheelStep;
        // A plain wheel moves what can only go sideways too.
        if (!Vertical && notches.X == 0) notches.X = -notches.Y;
        var aim = friction == WheelFriction ? offset + speed / WheelFriction : Offset;
        aim = Vector2.Clamp(aim + new Vector2(notches.X, -notches.Y), Vector2.Zero, End);
        (speed, friction) = ((aim - offset) * WheelFriction * new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0), WheelFriction);
    }

    // --- Movement

    protected override void LateFrame()
    {
        base.LateFrame();
        Adopt();
        var seconds = World.Current.Clock.UnscaledDelta;
        if (finger != null) Measure(seconds);
        else if (Content != null) Glide(seconds);
        Tell();
    }

    void Measure(float seconds)
    {
        moves.Add((seconds, offset - measured));
        measured = offset;
        while (moves.Count > 1 && moves.Sum(move => move.Seconds) - moves[0].Seconds >= Memory) moves.RemoveAt(0);
        var time = moves.Sum(move => move.Seconds);
        speed = time > 0 ? moves.Aggregate(Vector2.Zero, (sum, move) => sum + move.Way) / time : Vector2.Zero;
        friction = Friction;
    }

    void Glide(float seconds)
    {
        var (end, to) = (End, offset);
        for (var axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? Horizontal : Vertical)) continue;
            (to[axis], speed[axis]) = new ScrollMotion(to[axis], speed[axis]).After(seconds, end[axis], friction, Elastic);
        }
        if (to != offset) Write(to);
    }

    /// <summary>Somebody else may have moved the content: then that is where it is.</summary>
    void Adopt()
    {
        var now = Read();
        if (now != written) offset = written = now;
    }

    Vector2 Read()
    {
        if (Content == null) return Vector2.Zero;
        var (place, content, view) = (Content.LocalPosition, Content.Rect, ViewBox.Rect);
        return new(view.X - place.X - content.X, place.Y + content.Top - view.Top);
    }

    void Write(Vector2 to)
    {
        var way = to - offset;
        offset = to;
        if (Content == null || way == Vector2.Zero) return;
        // In steps of whole pixels all that lies on the content moves together, in place of each picture rounding for itself.
        var pixels = World.Current.Screen.Density * Math.Abs(ViewBox.WorldScale.Y);
        var shown = pixels > 0 ? new Vector2(MathF.Round(to.X * pixels), MathF.Round(to.Y * pixels)) / pixels : to;
        var by = shown - written;
        Content.AnchoredPosition += new Vector2(way.X == 0 ? 0 : -by.X, way.Y == 0 ? 0 : by.Y);
        written = Read();
    }

    void Tell()
    {
        var (end, view) = (End, ViewSize);
        if (told == (offset, end, view)) return;
        told = (offset, end, view);
        HorizontalBar.OrNull()?.Show(this, 0);
        VerticalBar.OrNull()?.Show(this, 1);
        Signal.Raise(Changed, NormalizedPosition);
    }

    protected override void Deactivated()
    {
        finger = null;
        Stop();
        base.Deactivated();
    }
}

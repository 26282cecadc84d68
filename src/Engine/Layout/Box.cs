using System.Numerics;

namespace Engine;

/// <summary>Position, rotation in degrees and scale in the world.</summary>
public readonly record struct WorldPlace(Vector3 Position, Vector3 Rotation, Vector3 Scale);

/// <summary>
/// The rectangle and place of a scene object. It hangs on its parent's rectangle by two anchors (0,0 = lower left, 1,1 = upper right):
/// its size is the space between them plus <see cref="SizeDelta"/>, and its pivot stands at <see cref="AnchoredPosition"/> from them.
/// The world has its origin at the middle of the screen, y upward, in screen pixels.
/// </summary>
public sealed class Box
{
    readonly SceneObject owner;
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), position, sizeDelta;
    Vector3 rotation, scale = Vector3.One;
    float z;

    // Worked out when asked for. While this box is stale, every box below it is stale too.
    bool stale = true;
    Vector2 size;
    Vector3 localPosition;
    Matrix4x4 world = Matrix4x4.Identity;

    internal Box(SceneObject owner) => this.owner = owner;

    public SceneObject Owner => owner;

    Box? Above => owner.Holder?.Box;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    public Vector2 AnchoredPosition { get => position; set => Set(ref position, value); }
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Both anchors at one point.</summary>
    public Vector2 Anchor { set => (AnchorMin, AnchorMax) = (value, value); }

    public Vector3 AnchoredPosition3
    {
        get => new(position, z);
        set => (AnchoredPosition, Z) = (new Vector2(value.X, value.Y), value.Z);
    }

    public float Z { get => z; set { if (z != value) { z = value; Invalidate(); } } }

    /// <summary>From the lower anchor to the rectangle's lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => position - sizeDelta * pivot;
        set
        {
            var by = value - OffsetMin;
            SizeDelta -= by;
            AnchoredPosition += by * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper anchor to the rectangle's upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => position + sizeDelta * (Vector2.One - pivot);
        set
        {
            var by = value - OffsetMax;
            SizeDelta += by;
            AnchoredPosition += by * pivot;
        }
    }

    /// <summary>Local rotation in degrees.</summary>
    public Vector3 Rotation { get => rotation; set { if (rotation != value) { rotation = value; Invalidate(); } } }

    /// <summary>Local scale: negative mirrors, 0 hides.</summary>
    public Vector3 Scale { get => scale; set { if (scale != value) { scale = value; Invalidate(); } } }

    public Vector2 Size { get { Refresh(); return size; } }
    public float Width { get => Size.X; set => SetSize(0, value); }
    public float Height { get => Size.Y; set => SetSize(1, value); }

    /// <summary>The rectangle in its own space, whose origin is the pivot.</summary>
    public Rect Rect { get { Refresh(); return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y); } }

    /// <summary>The pivot's place seen from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get { Refresh(); return localPosition; }
        set
        {
            var by = value - LocalPosition;
            AnchoredPosition += new Vector2(by.X, by.Y);
            Z = value.Z;
        }
    }

    /// <summary>From this box's space to the world.</summary>
    public Matrix4x4 World { get { Refresh(); return world; } }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => LocalPosition = Above?.PointFromWorld(value) ?? value;
    }

    /// <summary>World rotation in degrees, exact for turns about z.</summary>
    public Vector3 WorldRotation
    {
        get => rotation + (Above?.WorldRotation ?? Vector3.Zero);
        set => Rotation = value - (Above?.WorldRotation ?? Vector3.Zero);
    }

    public Vector3 WorldScale
    {
        get => scale * (Above?.WorldScale ?? Vector3.One);
        set
        {
            var above = Above?.WorldScale ?? Vector3.One;
            Scale = new(Part(value.X, above.X, scale.X), Part(value.Y, above.Y, scale.Y), Part(value.Z, above.Z, scale.Z));

            // Under a parent of scale 0 no scale gives the wished one: keep what there is.
            static float Part(float wanted, float above, float now) => above == 0 ? now : wanted / above;
        }
    }

    internal WorldPlace WorldPlace
    {
        get => new(WorldPosition, WorldRotation, WorldScale);
        set => (WorldPosition, WorldRotation, WorldScale) = value;
    }

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 PointFromWorld(Vector3 point)
    {
        // A mirrored or turned box can be inverted, a box of scale 0 can't: all its points are its pivot.
        return Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;
    }

    /// <summary>Lower left, upper left, upper right and lower right corner in the world.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = PointToWorld(new(rect.X, rect.Y, 0));
        corners[1] = PointToWorld(new(rect.X, rect.Top, 0));
        corners[2] = PointToWorld(new(rect.Right, rect.Top, 0));
        corners[3] = PointToWorld(new(rect.Right, rect.Y, 0));
    }

    /// <summary>Gives one axis (0 = width, 1 = height) a size, whatever the anchors.</summary>
    public void SetSize(int axis, float value)
    {
        var between = (anchorMax[axis] - anchorMin[axis]) * (Above?.Size[axis] ?? 0);
        var delta = sizeDelta;
        delta[axis] = value - between;
        SizeDelta = delta;
    }

    /// <summary>Fills the parent.</summary>
    public void Stretch()
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (AnchoredPosition, SizeDelta) = (Vector2.Zero, Vector2.Zero);
    }

    public void CopyFrom(Box other)
    {
        (AnchorMin, AnchorMax, Pivot) = (other.anchorMin, other.anchorMax, other.pivot);
        (AnchoredPosition, Z, SizeDelta) = (other.position, other.z, other.sizeDelta);
        (Rotation, Scale) = (other.rotation, other.scale);
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Invalidate();
        LayoutChanged();
    }

    internal void Invalidate()
    {
        Engine.World.Current.Redraw();
        MarkStale();
    }

    void MarkStale()
    {
        if (stale) return;
        stale = true;
        foreach (var child in owner.children) child.Box.MarkStale();
    }

    /// <summary>Tells the layouts around this box that it, or what it shows, changed its size or place.</summary>
    public void LayoutChanged() => Engine.World.Current.Layouts.Mark(owner);

    void Refresh()
    {
        if (!stale) return;
        var above = Above;
        above?.Refresh();
        var parentSize = above?.size ?? Vector2.Zero;
        var parentPivot = above?.pivot ?? Vector2.Zero;
        size = parentSize * (anchorMax - anchorMin) + sizeDelta;
        var origin = parentSize * (anchorMin + (anchorMax - anchorMin) * pivot - parentPivot);
        localPosition = new(origin + position, z);
        var local = Matrix4x4.CreateScale(scale);
        if (rotation != Vector3.Zero)
        {
            const float Radians = MathF.PI / 180;
            local *= Matrix4x4.CreateFromYawPitchRoll(rotation.Y * Radians, rotation.X * Radians, rotation.Z * Radians);
        }
        local.Translation = localPosition;
        world = above == null ? local : local * above.world;
        stale = false;
    }
}

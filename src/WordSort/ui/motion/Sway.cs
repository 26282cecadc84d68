using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// Moves its object there and back for as long as it is seen. Each movement is "from to seconds", the seconds for the way there and back;
/// neighbours begin at different points of their way, so that they never move in step.
/// </summary>
public sealed class Sway : Component
{
    /// <summary>How far apart neighbours begin, in parts of their way: no two of any number come close.</summary>
    const float Apart = 0.618034f;

    Vector2 place;
    Vector3 scale;
    float begin;

    /// <summary>To the right, upward and counterclockwise.</summary>
    public Vector3 move, rise, turn;

    /// <summary>In parts of the object's width, and of its opacity.</summary>
    public Vector3 widen, fade;

    protected override void Created()
    {
        base.Created();
        (place, scale) = (Box.AnchoredPosition, Box.Scale);
        begin = Owner.SiblingIndex * Apart;
    }

    protected override void Frame()
    {
        base.Frame();
        if (move.Z > 0 || rise.Z > 0) Box.AnchoredPosition = place + new Vector2(At(move), At(rise));
        if (turn.Z > 0) Box.Rotation = new(0, 0, At(turn));
        if (widen.Z > 0) Box.Scale = scale with { X = scale.X * At(widen) };
        if (fade.Z > 0) Get<Graphic>()!.Alpha = At(fade);
    }

    float At(Vector3 way)
    {
        if (way.Z <= 0) return 0;
        var turns = World.Current.Clock.Time / way.Z + begin;
        return float.Lerp(way.X, way.Y, 0.5f - 0.5f * (float)Math.Cos(turns * Math.Tau));
    }
}

/// <summary>
/// Lets its object, which hangs on the left edge of the box above it, cross that box again and again. It goes on while nobody looks, so
/// that each visit finds it somewhere else.
/// </summary>
public sealed class Crossing : Component
{
    double begin;

    /// <summary>For one way across.</summary>
    public float seconds = 100;

    float Way => Owner.Parent!.Box.Width + Box.Width;

    protected override void Created()
    {
        base.Created();
        begin = (Box.AnchoredPosition.X + Box.Width / 2) / Way + World.Current.Clock.LocalNow.TimeOfDay.TotalSeconds / seconds;
    }

    protected override void Frame()
    {
        base.Frame();
        var across = World.Current.Clock.Time / seconds + begin;
        Box.AnchoredPosition = Box.AnchoredPosition with { X = (float)(across - Math.Floor(across)) * Way - Box.Width / 2 };
    }
}

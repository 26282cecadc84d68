using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Where the arrow of a tip stands: at its upper edge when the tip hangs below what it explains.</summary>
public enum ComFlowTipArrowDirectional { Up, Down, Left, Right }

/// <summary>The plate of a tip with an arrow on each side, of which one is shown. At the edge of the screen the plate gives way, and the arrow stays.</summary>
public sealed class TipBubble : Component
{
    /// <summary>How near to an end of the plate an arrow may stand.</summary>
    const float ArrowMargin = 82;

    const float ShowTime = 0.2f;

    /// <summary>In the order of <see cref="ComFlowTipArrowDirectional"/>.</summary>
    public List<Box> arrows = [];

    /// <param name="point">the tip of the arrow, in the world</param>
    /// <param name="along">where on the plate the arrow stands by itself, from 0 to 1: left to right, or bottom to top</param>
    /// <param name="margin">left free at the edges of the screen</param>
    public void PointAt(Vector3 point, ComFlowTipArrowDirectional side, float along = 0.5f, float margin = 10)
    {
        var (arrow, axis) = (arrows[(int)side], side is ComFlowTipArrowDirectional.Up or ComFlowTipArrowDirectional.Down ? 0 : 1);
        var far = side is ComFlowTipArrowDirectional.Up or ComFlowTipArrowDirectional.Right;
        var unit = UnitOf(Box);
        var half = Box.Size / 2 * unit;
        var middle = new Vector2(point.X, point.Y);
        middle[axis] += (1 - 2 * along) * half[axis];
        middle[1 - axis] += (far ? -1 : 1) * (half[1 - axis] + arrow.Size[1 - axis] * unit);
        middle = KeepInsideScreen(middle, half, margin * unit);
        Box.Pivot = new(0.5f);
        Box.WorldPosition = new(middle, 0);

        foreach (var each in arrows) each.Owner.ActiveSelf = each == arrow;
        var place = arrow.AnchoredPosition;
        var reach = Math.Max(0, Box.Size[axis] / 2 - ArrowMargin);
        place[axis] = Math.Clamp((new Vector2(point.X, point.Y) - middle)[axis] / unit, -reach, reach);
        arrow.AnchoredPosition = place;
    }

    /// <param name="middle">and half of the size, in the world</param>
    static Vector2 KeepInsideScreen(Vector2 middle, Vector2 half, float margin)
    {
        var room = new Vector2(FitDefine.ScreenWidth, FitDefine.ScreenHeight) / 2 - half - new Vector2(margin);
        // What is larger than the screen stands in its middle.
        room = Vector2.Max(room, Vector2.Zero);
        return Vector2.Clamp(middle, -room, room);
    }

    /// <summary>A unit of its parent in the world, also while the tip itself is small.</summary>
    static float UnitOf(Box box) => box.Owner.Parent is { } above ? Math.Abs(above.Box.WorldScale.Y) : 1;

    /// <summary>The plate grows out of the spot at which its arrow points.</summary>
    public void ShowAin(float seconds = ShowTime)
    {
        World.Current.Tweens.Kill(Box);
        Box.Scale = Vector3.Zero;
        Box.ScaleTo(1, seconds);
    }
}

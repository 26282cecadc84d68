using System.Numerics;

namespace Engine;

public enum RailDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>Places what moves along a rail, by shares from 0 (where the direction begins) to 1. The rail is the box above what is placed.</summary>
static class Rail
{
    public static int Axis(this RailDirection direction) => (int)direction / 2;

    static bool IsBackward(this RailDirection direction) => (int)direction % 2 == 1;

    /// <summary>The share at a point of the world, outside of 0 to 1 beside the rail.</summary>
    public static float ShareAt(this RailDirection direction, Box rail, Vector3 worldPoint)
    {
        var axis = direction.Axis();
        var along = (rail.PointFromWorld(worldPoint)[axis] - rail.Rect.Min[axis]) / Math.Max(1, rail.Size[axis]);
        return direction.IsBackward() ? 1 - along : along;
    }

    public static void Place(this RailDirection direction, Box box, float from, float to)
    {
        var axis = direction.Axis();
        if (direction.IsBackward()) (from, to) = (1 - to, 1 - from);
        var (min, max) = (box.AnchorMin, box.AnchorMax);
        (min[axis], max[axis]) = (from, to);
        (box.AnchorMin, box.AnchorMax) = (min, max);
    }

    /// <summary>Stretches a box from the rail's begin to a share, or fills its image where that is a filled one.</summary>
    /// <param name="least">length at the smallest share above 0, so that round ends stay round</param>
    public static void Fill(this RailDirection direction, Box fill, float share, float least = 0)
    {
        if (fill.Owner.Graphic is Image { Type: ImageType.Filled } image)
        {
            image.FillAmount = share;
            return;
        }
        var length = fill.Owner.Holder?.Box.Size[direction.Axis()] ?? 0;
        if (length > 0) share = Math.Clamp(least / length, share, 1);
        fill.Owner.ActiveSelf = share > 0;
        direction.Place(fill, 0, share);
    }
}

using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Keeps touches from all that lies behind it, but for one box.</summary>
public sealed class TouchMask : TouchArea
{
    /// <summary>Null = nothing is left out.</summary>
    public Box? except;

    public override bool Covers(Vector2 point)
    {
        if (except is not { Owner.Active: true }) return base.Covers(point);
        var there = except.PointFromWorld(Box.PointToWorld(new(point, 0)));
        return !except.Rect.Contains(new(there.X, there.Y));
    }
}

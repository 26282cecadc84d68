using System.Numerics;
using Engine;

namespace WordSort;

public readonly record struct ScaleLayout(Vector2 Pivot, Vector3 LocalScale);

/// <summary>Shows its object, with all that is on it, as in a mirror; or right again on an object that is mirrored so.</summary>
public class ScaleReverseHelper : ReverseHelper<ScaleLayout>
{
    protected override ScaleLayout Read() => new(Box.Pivot, Box.Scale);

    protected override ScaleLayout Mirror(ScaleLayout drawn) =>
        new(drawn.Pivot with { X = 1 - drawn.Pivot.X }, drawn.LocalScale with { X = -drawn.LocalScale.X });

    protected override void Write(ScaleLayout layout) => (Box.Pivot, Box.Scale) = (layout.Pivot, layout.LocalScale);
}

using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Gives its object another place on short screens, and another size on all that are not of the design's shape.</summary>
public class AdaptPanel : Component
{
    const float targetValue = 0.5625f, tolerance = 0.02f;

    public Vector3 offset_9_16, scale_9_16 = Vector3.One;
    public bool isScale;

    protected override void Created()
    {
        base.Created();
        var isNineSixteen = MathF.Abs(FitDefine.RealRatio - targetValue) <= tolerance;
        if (!isNineSixteen && !FitDefine.IsShortScreen())
        {
            Box.Scale = new(FitDefine.DefaultRatio / FitDefine.RealRatio);
            return;
        }
        Box.LocalPosition += offset_9_16;
        if (isScale) Box.Scale = scale_9_16;
    }
}

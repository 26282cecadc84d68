using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Moves the edges of its object where the screen is lower than the design's: the whole way on the lowest.</summary>
public sealed class FitShortScreen : Component
{
    /// <summary>Upward.</summary>
    public float top, bottom;

    protected override void Created()
    {
        base.Created();
        var missing = Math.Clamp((FitDefine.PhoneHeight - FitDefine.ScreenHeight) / (FitDefine.PhoneHeight - FitDefine.PhoneMinHeight), 0, 1);
        (Box.OffsetMax, Box.OffsetMin) = (Box.OffsetMax + new Vector2(0, top * missing), Box.OffsetMin + new Vector2(0, bottom * missing));
    }
}

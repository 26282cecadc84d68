using Engine;

namespace WordSort;

/// <summary>Enlarges a picture of the design's size, from its own pivot, until it covers a taller screen.</summary>
public sealed class CoverScreen : Component
{
    protected override void Created()
    {
        base.Created();
        Box.Scale = new(Math.Max(1, FitDefine.ScreenHeight / FitDefine.PhoneHeight));
    }
}

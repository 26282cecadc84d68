using Engine;

namespace WordSort;

/// <summary>Dims what lies behind, as dark everywhere.</summary>
public class MaskAlphaAdaptive : Component
{
    protected override void Created()
    {
        base.Created();
        Get<Image>()!.Color = Color.Black.WithAlpha(0.8f);
    }
}

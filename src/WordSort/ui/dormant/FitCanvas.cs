using Engine;

namespace WordSort;

/// <summary>Shows more to the sides on a short screen, in place of cutting above and below.</summary>
public class FitCanvas : Component
{
    protected override void Created()
    {
        base.Created();
        if (FitDefine.IsShortScreen()) Get<Canvas>()!.Reference = new(FitDefine.PadWidth, FitDefine.PhoneHeight);
    }
}

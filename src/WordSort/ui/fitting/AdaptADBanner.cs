using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Makes room for the advert at the bottom while there is one.</summary>
public class AdaptADBanner : Component
{
    const float BannerHeight = 135;

    Vector2 oriPos;

    protected override void Created()
    {
        base.Created();
        oriPos = Box.AnchoredPosition;
    }

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.BannerAdStateChange, RefreshBannerOffset);
        RefreshBannerOffset();
    }

    void RefreshBannerOffset() =>
        Box.AnchoredPosition = oriPos + new Vector2(0, ModuleCenter.GetAdsModule() is { IsSuccessOpenBanner: true } ? BannerHeight : 0);
}

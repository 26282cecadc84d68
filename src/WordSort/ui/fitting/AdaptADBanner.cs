using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Makes room for the advert at the bottom while there is one.</summary>
public class AdaptADBanner : Component
{
    Vector2 oriPos;

    /// <summary>Of the banner's height: what has room below it gives way by less.</summary>
    public float part = 1;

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

    void RefreshBannerOffset() => Box.AnchoredPosition = oriPos + new Vector2(0, part * ModuleCenter.GetAdsModule()?.BannerRoom ?? 0);
}

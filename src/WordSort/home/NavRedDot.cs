using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A sign at a button of the lobby's bar: a dot, and a bubble that stands over the home page. Other pages need its room.</summary>
public abstract class NavRedDot : Component
{
    bool hasTip;

    public SceneObject redPoint = null!, tips = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.OnGuideUIRefresh, PlaceTip);
    }

    void PlaceTip() => tips.ActiveSelf = hasTip && MainNavBar.Instance?.CheckPage(MainNav.Home) == true;

    /// <returns>whether it is seen</returns>
    protected bool ShowTip(bool shown)
    {
        hasTip = shown;
        PlaceTip();
        World.Current.Tweens.Kill(tips);
        tips.Box.Scale = Vector3.One;
        return tips.ActiveSelf;
    }

    protected void PopIn()
    {
        tips.Box.Scale = Vector3.Zero;
        new Sequence().TieTo(tips).Append(tips.Box.ScaleTo(1.2f, 0.3f)).Append(tips.Box.ScaleTo(1, 0.2f));
    }
}

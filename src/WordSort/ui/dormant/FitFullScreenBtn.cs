using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Moves what stands at the top of the whole screen down from a notch that is higher than its margin.</summary>
public class FitFullScreenBtn : Component
{
    public float offsetY = 30;
    public List<Box> fitBtnList = [];

    protected override void Started()
    {
        base.Started();
        var notch = OSUtils.GetNotchHeight();
        foreach (var box in fitBtnList) box.AnchoredPosition -= new Vector2(0, notch - Math.Min(offsetY, notch));
    }
}

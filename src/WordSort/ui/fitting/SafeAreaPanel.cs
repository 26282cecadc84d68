using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Keeps its object below the notch.</summary>
public class SafeAreaPanel : Component
{
    const float SpaceAtNotch = 30;

    /// <summary>Goes on to the top of the screen all the same.</summary>
    public Box? m_bg;

    /// <summary>How much further up it may reach beside a notch.</summary>
    public float offsetY;

    protected override void Created()
    {
        base.Created();
        Box.FitSafeArea(OSUtils.HasNotch ? offsetY + SpaceAtNotch : 0);
        if (m_bg != null) m_bg.OffsetMax += new Vector2(0, (1 - Box.AnchorMax.Y) * FitDefine.PhoneHeight);
    }
}

static class SafeAreaExtensions
{
    /// <param name="above">how far it reaches over the safe area, in pixels of the screen</param>
    public static void FitSafeArea(this Box box, float above)
    {
        var (notch, safe, screen) = (OSUtils.GetSafeAreaRect(), World.Current.Screen.SafeArea, World.Current.Screen);
        box.AnchorMin = Vector2.Zero;
        box.AnchorMax = new(Math.Min(notch.Width, safe.Width) / screen.Width, (Math.Min(notch.Height, safe.Height) + above) / screen.Height);
    }
}

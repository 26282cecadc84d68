/*
 * Once, at creation, insets its object by an amount that depends on the notch, then shifts the top
 * edge of NoMoveRect and restores its size.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Keeps its object below the notch, and one part of it where it was.</summary>
public class FitNotchPanel : Component
{
    const float HighNotch = 100;

    public Box? NoMoveRect;
    public float MoveOffset;

    protected override void Created()
    {
        base.Created();
        var notch = OSUtils.GetNotchHeight();
        if (notch == 0) return;
        // Read before the fit, which can resize a stretched child.
        var size = NoMoveRect?.Size ?? default;
        // With MoveOffset 30, a notch of 60 gives -30 and one of 120 gives 120.
        Box.FitSafeArea(notch < HighNotch ? MoveOffset - notch : notch > MoveOffset && MoveOffset > 0 ? notch : MoveOffset);
        if (NoMoveRect == null) return;
        NoMoveRect.OffsetMax += new Vector2(0, (1 - Box.AnchorMax.Y) * World.Current.Screen.Height);
        (NoMoveRect.Width, NoMoveRect.Height) = (size.X, size.Y);
    }
}

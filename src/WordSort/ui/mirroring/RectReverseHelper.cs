using System.Numerics;
using Engine;

namespace WordSort;

public readonly record struct RectLayout(Vector2 Pivot, Vector2 AnchorMin, Vector2 AnchorMax, Vector2 AnchoredPosition);

/// <summary>Moves its object to the other side of the box above it.</summary>
public class RectReverseHelper : ReverseHelper<RectLayout>
{
    /// <summary>Added to the mirrored place.</summary>
    public Vector2 m_reverseOffset;

    /// <summary>It stands at the top of the whole screen and gives way to a notch, as far as that is higher than <see cref="androidFitOffsetY"/>.</summary>
    public bool m_fullScreenBtn;
    public float androidFitOffsetY = 30;

    /// <summary>After each switch, for who keeps the place of the object.</summary>
    public event Action? OnRectChange;

    protected override RectLayout Read() => new(Box.Pivot, Box.AnchorMin, Box.AnchorMax, Box.AnchoredPosition);

    protected override RectLayout Mirror(RectLayout drawn) => new(
        drawn.Pivot with { X = 1 - drawn.Pivot.X },
        drawn.AnchorMin with { X = 1 - drawn.AnchorMax.X },
        drawn.AnchorMax with { X = 1 - drawn.AnchorMin.X },
        drawn.AnchoredPosition with { X = -drawn.AnchoredPosition.X } + m_reverseOffset);

    protected override void Write(RectLayout layout)
    {
        (Box.Pivot, Box.AnchorMin, Box.AnchorMax) = (layout.Pivot, layout.AnchorMin, layout.AnchorMax);
        Box.AnchoredPosition = layout.AnchoredPosition - new Vector2(0, NotchOffset());
        Signal.Raise(OnRectChange);
    }

    float NotchOffset() => m_fullScreenBtn ? Math.Max(0, OSUtils.GetNotchHeight() - androidFitOffsetY) : 0;
}

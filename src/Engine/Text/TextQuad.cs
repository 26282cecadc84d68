using SkiaSharp;

namespace Engine;

/// <summary>
/// One letter of a painted text, free to be moved, turned, scaled and coloured. The corners are those of the letter's own
/// box, from the top of the capitals to the baseline; what reaches beyond it, like an outline, goes along.
/// </summary>
public struct TextQuad
{
    /// <summary>Its index in <see cref="TextLayout.Characters"/>; one more than the last for the dots after a cut.</summary>
    public int Letter;

    public SKPoint TopLeft, TopRight, BottomLeft, BottomRight;
    public Color TopLeftColor, TopRightColor, BottomLeftColor, BottomRightColor;

    public readonly SKPoint Center => new((TopLeft.X + BottomRight.X) / 2, (TopLeft.Y + BottomRight.Y) / 2);

    public void Transform(in SKMatrix matrix)
    {
        TopLeft = matrix.MapPoint(TopLeft);
        TopRight = matrix.MapPoint(TopRight);
        BottomLeft = matrix.MapPoint(BottomLeft);
        BottomRight = matrix.MapPoint(BottomRight);
    }

    public void SetColor(Color color) => TopLeftColor = TopRightColor = BottomLeftColor = BottomRightColor = color;

    /// <summary>The point at these parts of width and height; below 0 and above 1 it lies outside of the box.</summary>
    internal readonly SKPoint PointAt(float x, float y)
    {
        var top = TopLeft + Scale(TopRight - TopLeft, x);
        var bottom = BottomLeft + Scale(BottomRight - BottomLeft, x);
        return top + Scale(bottom - top, y);
    }

    internal readonly Color ColorAt(float x, float y) => new TextGradient(TopLeftColor, TopRightColor, BottomLeftColor, BottomRightColor).At(x, y);

    static SKPoint Scale(SKPoint point, float factor) => new(point.X * factor, point.Y * factor);
}

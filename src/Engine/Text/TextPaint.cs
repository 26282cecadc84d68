using SkiaSharp;

namespace Engine;

/// <summary>Colours of the four corners, multiplied with the colour of the text: over all of it, or over each letter anew (such a text takes no light).</summary>
public readonly record struct TextGradient(Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight, bool PerLetter = false)
{
    /// <summary>Four colours in that order.</summary>
    public static TextGradient Parse(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var a, var b, var c, var d]
        ? new(Color.Parse(a), Color.Parse(b), Color.Parse(c), Color.Parse(d))
        : throw new FormatException("write four colours: top left, top right, bottom left, bottom right");

    /// <summary>The colour at these parts of width and height, from the top left.</summary>
    public Color At(float x, float y)
    {
        (x, y) = (Math.Clamp(x, 0, 1), Math.Clamp(y, 0, 1));
        return Color.Lerp(Color.Lerp(TopLeft, TopRight, x), Color.Lerp(BottomLeft, BottomRight, x), y);
    }
}

/// <summary>A stripe of light over the letters. Position runs from 0 (left of the text) to 1 (right of it), the width is in em.</summary>
public readonly record struct TextLight(Color Color, float Position, float Width = 0.8f, float Angle = 35);

/// <summary>How letters are painted. All lengths are in em, parts of the font size.</summary>
public sealed record TextPaint
{
    public static readonly TextPaint Default = new();

    /// <summary>The softness of our letters: a stroke of this thickness in their own colour, with round joins.</summary>
    public float Soft { get; init; } = 0.055f;

    /// <summary>What shows of the outline around the letters.</summary>
    public float Outline { get; init; }

    public Color OutlineColor { get; init; } = Color.Clear;

    /// <summary>The letters with their outline once more, below: moved, wider by the spread, softened by the blur.</summary>
    public Color ShadowColor { get; init; } = Color.Clear;

    public SKPoint ShadowOffset { get; init; }

    public float ShadowSpread { get; init; }

    public float ShadowBlur { get; init; }

    public TextGradient? Gradient { get; init; }

    internal bool HasOutline => Outline > 0 && OutlineColor.A > 0;

    internal bool HasShadow => ShadowColor.A > 0 && (ShadowOffset != default || ShadowSpread > 0 || ShadowBlur > 0);

    internal float Reach => Soft / 2 + (HasOutline ? Outline : 0) + (HasShadow ? Math.Max(0, ShadowSpread) + ShadowBlur * 2 + ShadowOffset.Length : 0);

    /// <summary>True when both give letters of one shape: colours may differ, they are mixed in while drawing.</summary>
    internal bool SameShape(TextPaint other) => ReferenceEquals(this, other) || Shape == other.Shape;

    (float, float, bool, bool, SKPoint, float, float) Shape => (Soft, Outline, HasOutline, HasShadow, ShadowOffset, ShadowSpread, ShadowBlur);
}

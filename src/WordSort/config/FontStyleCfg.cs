using Engine;

namespace WordSort;

public enum ComDoubleStyle { Default, MallYellowDeepRed, MallYellowDeepBlue, MallYellowDeepPurple }

/// <summary>A look for texts. Its lengths count in spreads and shifts of the font, see <see cref="FontStyleCfg"/>.</summary>
public sealed record UITextStyleCfg(Color effectColor, float outlineWidth, float shadowWidth, float shadowOffsetY, TextGradient? gradient = null)
{
    public Color fontColor { get; init; } = Color.White;
}

/// <summary>The named looks of the shop's texts.</summary>
public static class FontStyleCfg
{
    /// <summary>What one unit of a look is, in parts of the font size.</summary>
    const float Spread = 0.055f, Shift = 0.11f;

    static readonly TextGradient yellow = TextGradient.Parse("#fdf179 #fdf179 #f2c554 #f2c554");

    public static readonly IReadOnlyDictionary<ComDoubleStyle, UITextStyleCfg> mallComDoubleConfig = new Dictionary<ComDoubleStyle, UITextStyleCfg>
    {
        [ComDoubleStyle.MallYellowDeepRed] = new(Color.Parse("#8f3829"), 0.5f, 1, -1, TextGradient.Parse("#ffffff #ffffff #fbed4d #fbed4d")),
        [ComDoubleStyle.MallYellowDeepBlue] = new(Color.Parse("#4038a1"), 0.5f, 1, -1, yellow),
        [ComDoubleStyle.MallYellowDeepPurple] = new(Color.Parse("#5e1db4"), 0.5f, 1, -1, yellow),
    };

    /// <summary>For the names of the value packs: each is written on the glaze of its own card.</summary>
    public static readonly IReadOnlyList<UITextStyleCfg> mallValuePackConfig = [Ink("#053e31"), Ink("#520f4e"), Ink("#12296b")];

    static UITextStyleCfg Ink(string color) => new(default, 0, 0, 0) { fontColor = Color.Parse(color) };

    /// <summary>Everything but the gradient.</summary>
    public static void ApplyStyle(Text text, UITextStyleCfg style)
    {
        text.Color = style.fontColor;
        text.OutlineColor = text.ShadowColor = style.effectColor;
        text.Outline = style.outlineWidth * Spread * text.Size;
        // The engine's shadow grows from the outline, not from the letters.
        text.ShadowSpread = Math.Max(0, style.shadowWidth - style.outlineWidth) * Spread * text.Size;
        text.ShadowOffset = new(0, style.shadowOffsetY * Shift * text.Size);
    }

    public static void ApplyGradientStyle(Text text, UITextStyleCfg style)
    {
        ApplyStyle(text, style);
        if (style.gradient != null) text.Gradient = style.gradient;
    }
}

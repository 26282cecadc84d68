using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>A colour with parts from 0 to 1, not premultiplied. Written as "#rrggbb" or "#rrggbbaa".</summary>
public readonly record struct Color(float R, float G, float B, float A = 1) : IParsable<Color>
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float t) =>
        new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public SKColor ToSkia() => new(Byte(R), Byte(G), Byte(B), Byte(A));

    public static implicit operator SKColorF(Color c) => new(c.R, c.G, c.B, c.A);

    public override string ToString() => A < 1 ? $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}" : $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}";

    public static Color Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var color) ? color : throw new FormatException($"'{text}' is no colour; write #rrggbb or #rrggbbaa");

    public static bool TryParse(string? text, out Color color) => TryParse(text, null, out color);

    public static bool TryParse(string? text, IFormatProvider? provider, out Color color)
    {
        color = default;
        if (text is not { Length: 7 or 9 } || text[0] != '#') return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        if (text.Length == 7) bits = bits << 8 | 0xff;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}

using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One cut of a font: for Skia, which draws it, and for HarfBuzz, which shapes it. Its measures are in em.</summary>
public sealed class FontFace
{
    internal const int Em = 1 << 16;

    // Glyph shapes are kept at this size, and scaled from there.
    internal const float ShapeSize = 256;

    static readonly HashSet<uint> colourTables = [Tag.Parse("CBDT"), Tag.Parse("COLR"), Tag.Parse("sbix"), Tag.Parse("SVG ")];

    readonly byte[] known = new byte[char.MaxValue + 1];
    readonly ConcurrentDictionary<(ushort Glyph, float Stroke), SKPath?> shapes = new();

    internal FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        // Tables one by one: an emoji font has 10 MB of pictures that shaping never looks at.
        var face = new Face((_, tag) => Table(typeface, tag)) { UnitsPerEm = typeface.UnitsPerEm, GlyphCount = typeface.GlyphCount };
        Shaper = new Font(face);
        Coloured = typeface.TryGetTableTags(out var tables) && Array.Exists(tables, colourTables.Contains);
        Shaper.SetScale(Em, Em);
        // All weights of a variable font lie in one file, and it measures as regular until it knows which one is drawn.
        if (typeface.VariationDesignPosition is { Length: > 0 } axes) Shaper.SetVariations([.. axes.Select(axis => new Variation { Tag = axis.Axis, Value = axis.Value })]);

        using var font = new SKFont(typeface, 1000);
        var metrics = font.Metrics;
        Ascent = -metrics.Ascent / 1000;
        Descent = metrics.Descent / 1000;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight / 1000 : 0.7f;
    }

    public SKTypeface Typeface { get; }

    public float Ascent { get; }

    public float Descent { get; }

    public float CapHeight { get; }

    /// <summary>True for emoji: their glyphs are pictures that no paint changes.</summary>
    public bool Coloured { get; }

    internal Font Shaper { get; }

    public bool Has(int codePoint)
    {
        if (codePoint > char.MaxValue) return Shaper.TryGetNominalGlyph(codePoint, out _);
        if (known[codePoint] == 0) known[codePoint] = Shaper.TryGetNominalGlyph(codePoint, out _) ? (byte)1 : (byte)2;
        return known[codePoint] == 1;
    }

    /// <summary>The outline of a glyph, fattened by a round stroke of this thickness in em; null for a blank.</summary>
    internal SKPath? Shape(ushort glyph, float stroke) => shapes.GetOrAdd((glyph, stroke), key =>
    {
        using var font = new SKFont(Typeface, ShapeSize) { Hinting = SKFontHinting.None, LinearMetrics = true };
        var shape = font.GetGlyphPath(key.Glyph);
        if (shape == null || shape.IsEmpty || key.Stroke <= 0) return shape;
        using var brush = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = key.Stroke * ShapeSize, StrokeJoin = SKStrokeJoin.Round };
        var fat = brush.GetFillPath(shape);
        // Without the edges inside of it the shape is drawn in half the time.
        return fat?.Simplify() ?? fat;
    });

    static Blob? Table(SKTypeface typeface, Tag tag)
    {
        var size = typeface.GetTableSize(tag);
        if (size == 0) return null;
        // The shaper keeps the pointer, so the table must not lie where the garbage collector moves things.
        var memory = Marshal.AllocHGlobal(size);
        typeface.TryGetTableData(tag, 0, size, memory);
        return new Blob(memory, size, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
    }
}

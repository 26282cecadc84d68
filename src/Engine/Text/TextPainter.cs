using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>The layers of a painted text, from the bottom up. The last holds what brings its own colours.</summary>
enum TextLayer { Shadow, Outline, Face, Coloured }

/// <summary>Draws the glyphs of a layout, one layer at a time.</summary>
static class TextPainter
{
    public const int LayerCount = 4;

    // Joined scripts have finer inner shapes, which a full stroke would close.
    const float CursiveSoftness = 0.55f;
    const float Slant = -0.2f;
    const float UnderlineDepth = 0.1f;
    const float UnderlineThickness = 0.045f;

    public static bool Has(TextLayout layout, TextPaint paint, TextLayer layer) => layer switch
    {
        TextLayer.Shadow => paint.HasShadow,
        TextLayer.Outline => paint.HasOutline,
        TextLayer.Face => true,
        _ => layout.HasOwnColours,
    };

    /// <summary>Draws one letter, or all of them for -1.</summary>
    public static void Draw(SKCanvas canvas, TextLayout layout, TextPaint paint, TextLayer layer, Color color, SKShader? shader = null, int only = -1)
    {
        if (!Has(layout, paint, layer)) return;
        using var brush = new SKPaint { IsAntialias = true, Shader = shader };
        var blur = layer == TextLayer.Shadow ? paint.ShadowBlur * layout.Size / 2 : 0;
        // Letters overlap: alpha and blur go over all of them at once.
        var layered = color.A < 1 || blur > 0;
        if (layered)
        {
            using var filter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
            using var whole = new SKPaint { ImageFilter = filter, Color = SKColors.White.WithAlpha((byte)MathF.Round(color.A * 255)) };
            canvas.SaveLayer(whole);
            color = color with { A = 1 };
        }
        var letters = CollectionsMarshal.AsSpan(layout.Letters);
        foreach (var run in layout.Runs)
        {
            for (int start = run.Start, end; start < run.End; start = end)
            {
                var letter = letters[start];
                var style = layout.StyleOf(letter);
                for (end = start + 1; end < run.End; end++)
                {
                    if (letters[end] == letter) continue;
                    if (only >= 0 || layout.StyleOf(letters[end]) != style) break;
                }
                if (only >= 0 && letter != only) continue;

                var picture = run.Face.Coloured || style.Picture != null;
                var belongs = layer switch
                {
                    TextLayer.Face => !picture && style.Color == null,
                    TextLayer.Coloured => picture || style.Color != null,
                    _ => !picture,
                };
                if (!belongs) continue;
                brush.Color = (layer == TextLayer.Coloured ? style.Color ?? color : color).ToSkia();
                var stroke = (run.Cursive ? CursiveSoftness : 1) * paint.Soft + 2 * Spread(paint, layer);
                var offset = layer == TextLayer.Shadow ? paint.ShadowOffset : default;
                canvas.Save();
                canvas.Translate(offset.X * run.Size, offset.Y * run.Size);
                if (style.Picture != null) DrawPicture(canvas, layout, run, style, start);
                else DrawGlyphs(canvas, layout, run, start, end, stroke, brush);
                if (style.Underline) DrawUnderline(canvas, layout, run, letters[start..end], stroke, brush);
                canvas.Restore();
            }
        }
        if (layered) canvas.Restore();
    }

    static float Spread(TextPaint paint, TextLayer layer) => layer switch
    {
        TextLayer.Outline => paint.Outline,
        TextLayer.Shadow => (paint.HasOutline ? paint.Outline : 0) + paint.ShadowSpread,
        _ => 0,
    };

    static void DrawGlyphs(SKCanvas canvas, TextLayout layout, in TextLayout.PlacedRun run, int start, int end, float stroke, SKPaint brush)
    {
        if (stroke <= 0 || run.Face.Coloured)
        {
            using var font = new SKFont(run.Face.Typeface, run.Size, 1, run.Style.Italic ? Slant : 0)
            {
                Subpixel = true,
                LinearMetrics = true,
                Hinting = SKFontHinting.None,
                Edging = SKFontEdging.Antialias,
            };
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(layout.Glyphs)[start..end], font, CollectionsMarshal.AsSpan(layout.Points)[start..end]);
            using var blob = builder.Build();
            canvas.DrawText(blob, 0, 0, brush);
            return;
        }
        // Drawn as text, the edges of fattened letters come out ragged.
        using var placed = new SKPath();
        var scale = run.Size / FontFace.ShapeSize;
        for (var glyph = start; glyph < end; glyph++)
        {
            if (run.Face.Shape(layout.Glyphs[glyph], stroke) is not { } shape) continue;
            var at = layout.Points[glyph];
            var place = new SKMatrix(scale, run.Style.Italic ? Slant * scale : 0, at.X, 0, scale, at.Y, 0, 0, 1);
            shape.Transform(in place, placed);
            canvas.DrawPath(placed, brush);
        }
    }

    static void DrawPicture(SKCanvas canvas, TextLayout layout, in TextLayout.PlacedRun run, in TextStyle style, int glyph)
    {
        var height = ShapedText.PictureHeight * run.Size;
        var at = layout.Points[glyph];
        var top = at.Y - (layout.Face.CapHeight * run.Size + height) / 2;
        layout.Pictures!.Draw(canvas, style.Picture!, SKRect.Create(at.X, top, height * style.Aspect, height));
    }

    static void DrawUnderline(SKCanvas canvas, TextLayout layout, in TextLayout.PlacedRun run, ReadOnlySpan<int> letters, float stroke, SKPaint brush)
    {
        var (left, right, baseline) = (float.PositiveInfinity, float.NegativeInfinity, 0f);
        foreach (var letter in letters)
        {
            if (letter >= layout.Characters.Length) continue;
            var character = layout.Characters[letter];
            (left, right) = (Math.Min(left, character.X), Math.Max(right, character.X + character.Width));
            baseline = layout.Lines[character.Line].Baseline;
        }
        if (left >= right) return;
        var thick = stroke / 2 * run.Size;
        var area = SKRect.Create(left, baseline + UnderlineDepth * run.Size, right - left, UnderlineThickness * run.Size);
        area.Inflate(thick, thick);
        canvas.DrawRoundRect(area, thick, thick, brush);
    }
}

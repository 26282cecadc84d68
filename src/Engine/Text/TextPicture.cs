using SkiaSharp;

namespace Engine;

/// <summary>
/// Keeps a text as it was painted, at the density at which it is shown: drawing it again is one copy. Only another layout,
/// another shape of the paint or another density paint the letters anew. Other colours are filled into masks of them, and
/// alpha and light are mixed in with each drawing.
/// </summary>
public sealed class TextPicture : IDisposable
{
    readonly SKImage?[] masks = new SKImage?[TextPainter.LayerCount];
    readonly SKPaint brush = new();

    SKImage? image;
    TextLayout? layout;
    TextPaint? paint;
    Color color;
    DensityWatch watch;
    SKRectI area;
    TextLetters? letters;
    (TextLight Stripe, float Em) lit;
    SKShader? light;

    /// <summary>False while a text changes its scale: it is then stretched, and painted anew when drawn at the same scale again.</summary>
    public bool Sharp => watch.Sharp;

    internal bool IsPainted => image != null;

    /// <summary>Draws the text with the top left corner of its box at the canvas's origin.</summary>
    public void Draw(SKCanvas canvas, TextLayout layout, TextPaint paint, Color color, TextLight? light = null)
    {
        if (color.A <= 0 || layout.Runs.Count == 0) return;
        if (paint.Gradient is { PerLetter: true })
        {
            letters ??= new TextLetters();
            letters.Prepare(canvas, layout, paint, color);
            letters.Draw(canvas);
            return;
        }
        var matrix = canvas.TotalMatrix;
        Prepare(layout, paint, color with { A = 1 }, PixelGrid.Density(matrix));

        canvas.Save();
        var aligned = PixelGrid.Aligned(matrix, watch.Density);
        if (aligned) canvas.SetMatrix(SKMatrix.CreateTranslation(PixelGrid.Snap(matrix.TransX) + area.Left, PixelGrid.Snap(matrix.TransY) + area.Top));
        else
        {
            canvas.Scale(1 / watch.Density);
            canvas.Translate(area.Left, area.Top);
        }
        var sampling = new SKSamplingOptions(aligned ? SKFilterMode.Nearest : SKFilterMode.Linear);
        brush.Color = SKColors.White.WithAlpha((byte)MathF.Round(color.A * 255));
        canvas.DrawImage(image, 0, 0, sampling, brush);
        if (light is { Color.A: > 0 } stripe) DrawLight(canvas, stripe, sampling);
        canvas.Restore();
    }

    public void Dispose()
    {
        Clear();
        letters?.Dispose();
        light?.Dispose();
        brush.Dispose();
    }

    internal void Prepare(TextLayout newLayout, TextPaint newPaint, Color newColor, float density)
    {
        var known = newLayout == layout && newPaint.SameShape(paint!);
        var stale = watch.Stale(density, known);
        if (!stale && newColor == color && newPaint == paint) return;
        (layout, paint, color) = (newLayout, newPaint, newColor);
        if (stale)
        {
            Clear();
            area = PixelGrid.Area(layout.InkArea(paint), watch.Density);
        }
        image?.Dispose();
        image = stale ? Paint() : Fill();
    }

    SKImage Paint()
    {
        using var surface = PixelGrid.Surface(area.Size);
        surface.Canvas.SetMatrix(ToPixels);
        using var tint = Tint(SKMatrix.Identity);
        for (var layer = TextLayer.Shadow; layer <= TextLayer.Coloured; layer++)
            TextPainter.Draw(surface.Canvas, layout!, paint!, layer, ColorOf(layer), layer == TextLayer.Face ? tint : null);
        return surface.Snapshot();
    }

    SKImage Fill()
    {
        using var surface = PixelGrid.Surface(area.Size);
        using var tint = Tint(ToPixels);
        for (var layer = TextLayer.Shadow; layer <= TextLayer.Coloured; layer++)
        {
            if (!TextPainter.Has(layout!, paint!, layer)) continue;
            brush.Color = ColorOf(layer).ToSkia();
            brush.Shader = layer == TextLayer.Face ? tint : null;
            surface.Canvas.DrawImage(Mask(layer), 0, 0, SKSamplingOptions.Default, brush);
        }
        brush.Shader = null;
        return surface.Snapshot();
    }

    SKMatrix ToPixels => SKMatrix.CreateScaleTranslation(watch.Density, watch.Density, -area.Left, -area.Top);

    Color ColorOf(TextLayer layer) => layer switch
    {
        TextLayer.Shadow => paint!.ShadowColor,
        TextLayer.Outline => paint!.OutlineColor,
        TextLayer.Face when paint!.Gradient == null => color,
        _ => Color.White,
    };

    SKImage Mask(TextLayer layer)
    {
        if (masks[(int)layer] is { } known) return known;
        using var surface = PixelGrid.Surface(area.Size, layer == TextLayer.Coloured ? SKImageInfo.PlatformColorType : SKColorType.Alpha8);
        surface.Canvas.SetMatrix(ToPixels);
        TextPainter.Draw(surface.Canvas, layout!, paint!, layer, Color.White);
        return masks[(int)layer] = surface.Snapshot();
    }

    void Clear()
    {
        image?.Dispose();
        image = null;
        foreach (var mask in masks) mask?.Dispose();
        Array.Clear(masks);
    }

    // Two by two pixels, smoothed over the text from the middle of one to the middle of the next.
    SKShader? Tint(SKMatrix toCanvas)
    {
        if (paint!.Gradient is not { } gradient) return null;
        var text = layout!.LetterArea;
        using var corners = new SKBitmap(2, 2, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        corners.SetPixel(0, 0, (gradient.TopLeft * color).ToSkia());
        corners.SetPixel(1, 0, (gradient.TopRight * color).ToSkia());
        corners.SetPixel(0, 1, (gradient.BottomLeft * color).ToSkia());
        corners.SetPixel(1, 1, (gradient.BottomRight * color).ToSkia());
        var place = SKMatrix.CreateScaleTranslation(text.Width, text.Height, text.Left - text.Width / 2, text.Top - text.Height / 2);
        using var image = SKImage.FromBitmap(corners);
        return image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), toCanvas.PreConcat(place));
    }

    void DrawLight(SKCanvas canvas, TextLight stripe, SKSamplingOptions sampling)
    {
        var em = layout!.Size * watch.Density;
        var still = stripe with { Position = 0 };
        if (light == null || lit != (still, em))
        {
            light?.Dispose();
            (light, lit) = (Stripe(still, em), (still, em));
        }
        var middle = area.Height / 2;
        var reach = MathF.Abs(MathF.Tan(stripe.Angle * MathF.PI / 180)) * middle + stripe.Width * em;
        var x = (area.Width + 2 * reach) * stripe.Position - reach;
        canvas.ClipRect(new SKRect(x - reach, 0, x + reach, area.Height));
        using var moved = light.WithLocalMatrix(SKMatrix.CreateTranslation(x, middle));
        brush.Shader = moved;
        canvas.DrawImage(Mask(TextLayer.Face), 0, 0, sampling, brush);
        brush.Shader = null;
    }

    static SKShader Stripe(TextLight stripe, float em)
    {
        var (sin, cos) = MathF.SinCos(stripe.Angle * MathF.PI / 180);
        var half = new SKPoint(cos * stripe.Width * em / 2, sin * stripe.Width * em / 2);
        var bright = stripe.Color.ToSkia();
        var dark = bright.WithAlpha(0);
        return SKShader.CreateLinearGradient(new SKPoint(-half.X, -half.Y), half, [dark, bright, bright, dark], [0, 0.4f, 0.6f, 1], SKShaderTileMode.Clamp);
    }
}

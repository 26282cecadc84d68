using SkiaSharp;

namespace WordSort;

/// <summary>The README's picture: four screens side by side, each in a frame of clay. Around them it is transparent, for white and dark pages.</summary>
static class Gallery
{
    const int Width = 1200, Height = 629, Step = 298;

    /// <summary>Pixels for each unit: enough for sharp screens at full width, and a file of under 300 KB.</summary>
    const float Density = 1.6f;

    static readonly SKRect frame = SKRect.Create(17, 5, 272, 588.5f), screen = SKRect.Create(24, 12, 258, 574.5f);

    /// <param name="draw">one screen by its name</param>
    public static SKImage Draw(Func<string, SKImage> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(Width * Density), (int)(Height * Density)));
        var canvas = surface.Canvas;
        canvas.Scale(Density);
        foreach (var name in new[] { "home-offers", "level", "daily", "ranking" })
        {
            using var picture = draw(name);
            DrawFrame(canvas);
            canvas.Save();
            canvas.ClipRoundRect(new(screen, 26), antialias: true);
            canvas.DrawImage(picture, screen, new SKSamplingOptions(SKCubicResampler.Mitchell));
            canvas.Restore();
            canvas.Translate(Step, 0);
        }
        return surface.Snapshot();
    }

    static void DrawFrame(SKCanvas canvas)
    {
        using var shadow = new SKPaint { Color = new(0x3a, 0x12, 0x06, 90), ImageFilter = SKImageFilter.CreateBlur(6, 6), IsAntialias = true };
        Fill(new SKRect(frame.Left, frame.Top + 18, frame.Right, frame.Bottom + 14), 32, shadow);
        Fill(frame with { Top = frame.Top + 8, Bottom = frame.Bottom + 8 }, 32, new() { Color = new(0x7c, 0x3a, 0x1e), IsAntialias = true });
        Fill(frame, 32, Shade(0xffc9794a, 0xffa65c38));
        Fill(SKRect.Inflate(frame, -2, -2), 30, Shade(0xfffffdf6, 0xfff1dcb6));

        void Fill(SKRect box, float radius, SKPaint paint) => canvas.DrawRoundRect(box, radius, radius, paint);
    }

    static SKPaint Shade(uint top, uint bottom) => new()
    {
        Shader = SKShader.CreateLinearGradient(new(0, frame.Top), new(0, frame.Bottom), [new(top), new(bottom)], SKShaderTileMode.Clamp),
        IsAntialias = true,
    };
}

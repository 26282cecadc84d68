using SkiaSharp;

namespace Engine;

/// <summary>A graphic drawn once into a picture of its own, for a shader to work on.</summary>
sealed class Snapshot : IDisposable
{
    SKSurface? surface;
    SKImage? image;
    int version;
    float density;

    /// <summary>What the picture covers, from the upper left corner of the graphic's box.</summary>
    public SKRect Area { get; private set; }

    /// <summary>A canvas to draw the graphic on, or null when the picture still holds.</summary>
    public SKCanvas? Update(Graphic graphic, SKRect area, float density)
    {
        if (surface != null && version == graphic.Version && Area == area && this.density == density) return null;
        (version, Area, this.density) = (graphic.Version, area, density);
        Dispose();
        surface = SKSurface.Create(new SKImageInfo(Pixels(area.Width), Pixels(area.Height), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(density);
        surface.Canvas.Translate(-area.Left, -area.Top);
        return surface.Canvas;

        int Pixels(float length) => Math.Clamp((int)MathF.Ceiling(length * density), 1, 4096);
    }

    public SKShader ToShader() => (image ??= surface!.Snapshot())
        .ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, new SKSamplingOptions(SKFilterMode.Linear), new SKMatrix(1 / density, 0, Area.Left, 0, 1 / density, Area.Top, 0, 0, 1));

    public void Dispose()
    {
        image?.Dispose();
        surface?.Dispose();
        (image, surface) = (null, null);
    }
}

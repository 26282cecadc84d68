using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A graphic drawn once into a picture of its own, for a shader to work on.</summary>
sealed class Snapshot : IDisposable
{
    SKSurface? surface;
    SKImage? image;
    int version;
    float density;
    Vector2 size;

    public SKRect Area => SKRect.Create(size.X, size.Y);

    /// <summary>A canvas to draw the graphic on, or null when the picture still holds.</summary>
    public SKCanvas? Update(Graphic graphic, Vector2 size, float density)
    {
        if (surface != null && version == graphic.Version && this.size == size && this.density == density) return null;
        (version, this.size, this.density) = (graphic.Version, size, density);
        Dispose();
        surface = SKSurface.Create(new SKImageInfo(Pixels(size.X), Pixels(size.Y), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(density);
        return surface.Canvas;

        int Pixels(float length) => Math.Clamp((int)MathF.Ceiling(length * density), 1, 4096);
    }

    public SKShader ToShader() => (image ??= surface!.Snapshot())
        .ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(1 / density, 1 / density));

    public void Dispose()
    {
        image?.Dispose();
        surface?.Dispose();
        (image, surface) = (null, null);
    }
}

using SkiaSharp;

namespace Engine;

/// <summary>How pictures and painted texts meet the pixels of the screen.</summary>
static class PixelGrid
{
    const int LargestSide = 32767;

    /// <summary>The pixel at which something begins. Halves fall to one side, small errors included: else things that scroll together would tremble.</summary>
    public static float Snap(float place) => MathF.Floor(place + 0.53f);

    /// <summary>Pixels for one unit, in the direction that has most of them.</summary>
    public static float Density(in SKMatrix matrix)
    {
        var density = Math.Max(MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY),
            MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX));
        // Differences below this come from rounding on the way through the scene.
        return MathF.Round(Math.Max(density, 0.01f) * 2048) / 2048;
    }

    /// <summary>True when a picture of this density can be copied pixel by pixel.</summary>
    public static bool Aligned(in SKMatrix matrix, float density) =>
        matrix.SkewX == 0 && matrix.SkewY == 0 && Math.Abs(matrix.ScaleX - density) < 0.0005f && Math.Abs(matrix.ScaleY - density) < 0.0005f;

    public static SKRectI Area(SKRect area, float density) => new(
        (int)MathF.Floor(area.Left * density) - 1, (int)MathF.Floor(area.Top * density) - 1,
        (int)MathF.Ceiling(area.Right * density) + 1, (int)MathF.Ceiling(area.Bottom * density) + 1);

    public static SKSurface Surface(SKSizeI size, SKColorType? type = null)
    {
        // Texts are copied in the colours of the screen: a copy from another order of bytes takes twenty times as long.
        var info = new SKImageInfo(Math.Min(size.Width, LargestSide), Math.Min(size.Height, LargestSide), type ?? SKImageInfo.PlatformColorType);
        var surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        return surface;
    }
}

/// <summary>Decides when a painted text must be painted anew for the scale at which it is shown.</summary>
struct DensityWatch
{
    /// <summary>How far a text may be stretched before letters blur.</summary>
    const float Stretch = 1.5f;

    float asked;
    bool stretched;

    public float Density { get; private set; }

    /// <summary>False while the text is drawn stretched. One that never was drawn, such as an empty one, has nothing to mend.</summary>
    public readonly bool Sharp => !stretched;

    /// <summary>
    /// While a scale is moving a known text is stretched, and painted with room to grow where that would blur it. It is painted
    /// exactly as soon as the scale rests.
    /// </summary>
    public bool Stale(float wanted, bool known)
    {
        var moving = known && wanted != asked;
        asked = wanted;
        stretched = wanted != Density && moving;
        if (known && (wanted == Density || moving && wanted <= Density * Stretch)) return false;
        Density = moving ? wanted * Stretch : wanted;
        return true;
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A sprite as it is shown: its body in so many pixels, in a colour, and turned.</summary>
/// <param name="Turn">where a pixel to the right and one down lead on the screen; nowhere = not turned</param>
readonly record struct SpriteLook(Sprite Sprite, SKSizeI Size, SKColor Tint, Vector4 Turn = default)
{
    public bool IsPlain => Tint == SKColors.White && Turn == default;
}

/// <summary>How a sprite's body comes to cover an area of the canvas.</summary>
readonly struct SpriteFit
{
    /// <summary>Pixels from which on a colour or a turn deserves an image of its own: mixing them in costs fifty times as much as a copy.</summary>
    const int Large = 128 * 128;

    /// <summary>Pixels in one unit.</summary>
    public readonly SKSize Density;

    /// <summary>The scale of the borders; 0 = there are none, everything stretches.</summary>
    public readonly float BorderScale;

    /// <summary>The area in pixels.</summary>
    public readonly SKSizeI Room;

    public readonly SpriteLook Look;

    public SpriteFit(in SKMatrix matrix, Sprite sprite, SKRect area, bool whole, SKColor tint)
    {
        Density = new(Length(matrix.ScaleX, matrix.SkewY), Length(matrix.SkewX, matrix.ScaleY));
        if (area.Width <= 0 || area.Height <= 0 || Density.Width == 0 || Density.Height == 0) return;
        BorderScale = whole ? 0 : sprite.BorderScale(area.Size);
        Room = SpriteRaster.PixelSize(area.Width * Density.Width, area.Height * Density.Height);
        var size = BorderScale == 0 ? Room
            : SpriteRaster.PixelSize(sprite.Size.Width * BorderScale * Density.Width, sprite.Size.Height * BorderScale * Density.Height);
        var isLarge = Room.Width * Room.Height >= Large;
        var isTurned = isLarge && BorderScale == 0 && (matrix.SkewX != 0 || matrix.SkewY != 0);
        Look = new(sprite, size, isLarge ? tint : SKColors.White, isTurned ? Turn(matrix) : default);
    }

    public bool IsEmpty => Room.IsEmpty;

    Vector4 Turn(in SKMatrix matrix)
    {
        // Differences below this come from rounding on the way through the scene.
        const float step = 4096;
        var turn = new Vector4(matrix.ScaleX / Density.Width, matrix.SkewY / Density.Width, matrix.SkewX / Density.Height, matrix.ScaleY / Density.Height);
        return Vector4.Round(turn * step) / step;
    }

    static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);
}

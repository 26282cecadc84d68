using SkiaSharp;

namespace Engine;

/// <summary>Draws sprites on a canvas, sharp at every size of the window.</summary>
public static class SpriteCanvas
{
    /// <summary>
    /// Fills <paramref name="target"/> with the sprite's body; shadow and rim are painted around it. If it has borders only its
    /// middle stretches, unless <paramref name="whole"/> is set. The paint adds opacity, a colour filter or a blend mode.
    /// </summary>
    /// <param name="tint">the colour that the paint's filter gives; an image that has it already is drawn without the filter</param>
    /// <returns>the part of the screen where nothing shines through the picture, as far as that is known</returns>
    public static SKRect DrawSprite(this SKCanvas canvas, SpriteRaster raster, Sprite sprite, SKRect target, SKPaint? paint = null, bool whole = false, SKColor? tint = null)
    {
        var matrix = canvas.TotalMatrix;
        var fit = new SpriteFit(matrix, sprite, target, whole, tint ?? SKColors.White);
        if (fit.IsEmpty) return default;
        var (pixels, scale, room, size) = (fit.Density, fit.BorderScale, fit.Room, fit.Look.Size);
        var drawn = raster.Get(fit.Look);
        var (image, body) = drawn;
        if (drawn.Look.Tint != SKColors.White) paint!.ColorFilter = null;
        if (drawn.Look.Turn != default)
        {
            DrawTurned(canvas, image, body, matrix.MapPoint(target.Location), (float)size.Width / body.Width, paint);
            return default;
        }

        // At rest every pixel of the image meets one of the screen: sharp, and ten times as fast.
        var exact = body.Size == size && matrix.SkewX == 0 && matrix.SkewY == 0;
        if (exact) target = Snap(target, matrix, room);

        // What one pixel of the image measures here. Where the middle stretches, the edges tell.
        var (x, y) = (target.Width / body.Width, target.Height / body.Height);
        var stretches = scale != 0 && !(exact && size == room);
        if (stretches && sprite.Slices.Left + sprite.Slices.Right > 0) x = exact ? 1 / pixels.Width : sprite.Size.Width * scale / body.Width;
        if (stretches && sprite.Slices.Top + sprite.Slices.Bottom > 0) y = exact ? 1 / pixels.Height : sprite.Size.Height * scale / body.Height;
        var (left, top) = (target.Left - body.Left * x, target.Top - body.Top * y);
        if (!stretches)
        {
            canvas.DrawImage(image, SKRect.Create(left, top, image.Width * x, image.Height * y), new SKSamplingOptions(SKFilterMode.Linear), paint);
            return image.AlphaType == SKAlphaType.Opaque && matrix.SkewX == 0 && matrix.SkewY == 0 ? matrix.MapRect(target) : default;
        }
        // Only plain stretches grow: repeating their pixels looks the same as blending them, and costs a third.
        var filter = exact && room.Width >= size.Width && room.Height >= size.Height ? SKFilterMode.Nearest : SKFilterMode.Linear;
        canvas.Save();
        canvas.Translate(left, top);
        canvas.Scale(x, y);
        canvas.DrawImageNinePatch(image, Middle(sprite, image, body),
            SKRect.Create(image.Width - body.Width + target.Width / x, image.Height - body.Height + target.Height / y), filter, paint);
        canvas.Restore();
        return default;
    }

    /// <param name="corner">where the body's upper left corner lies on the screen</param>
    static void DrawTurned(SKCanvas canvas, SKImage image, SKRectI body, SKPoint corner, float grown, SKPaint? paint)
    {
        if (grown == 1) corner = new(PixelGrid.Snap(corner.X), PixelGrid.Snap(corner.Y));
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateScaleTranslation(grown, grown, corner.X - body.Left * grown, corner.Y - body.Top * grown));
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    static SKRectI Middle(Sprite sprite, SKImage image, SKRectI body)
    {
        var (x, y) = (body.Width / sprite.Size.Width, body.Height / sprite.Size.Height);
        var left = Math.Clamp(body.Left + (int)MathF.Round(sprite.Borders.Left * x), 0, image.Width - 1);
        var top = Math.Clamp(body.Top + (int)MathF.Round(sprite.Borders.Top * y), 0, image.Height - 1);
        return new SKRectI(left, top,
            Math.Clamp(body.Right - (int)MathF.Round(sprite.Borders.Right * x), left + 1, image.Width),
            Math.Clamp(body.Bottom - (int)MathF.Round(sprite.Borders.Bottom * y), top + 1, image.Height));
    }

    /// <summary>Moves the rectangle by less than a pixel, so that it begins and ends with whole ones.</summary>
    static SKRect Snap(SKRect target, SKMatrix matrix, SKSizeI size)
    {
        var place = matrix.MapRect(target).Location;
        return matrix.Invert().MapRect(SKRect.Create(PixelGrid.Snap(place.X), PixelGrid.Snap(place.Y), size.Width, size.Height));
    }
}

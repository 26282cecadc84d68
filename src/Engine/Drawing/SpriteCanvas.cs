using SkiaSharp;

namespace Engine;

/// <summary>Draws sprites on a canvas, sharp at every size of the window.</summary>
public static class SpriteCanvas
{
    /// <summary>
    /// Fills <paramref name="target"/> with the sprite. If it has borders only its middle stretches, unless
    /// <paramref name="whole"/> is set. The paint adds opacity, a colour filter or a blend mode.
    /// </summary>
    public static void DrawSprite(this SKCanvas canvas, SpriteRaster raster, Sprite sprite, SKRect target, SKPaint? paint = null, bool whole = false)
    {
        var matrix = canvas.TotalMatrix;
        var pixels = new SKSize(Length(matrix.ScaleX, matrix.SkewY), Length(matrix.SkewX, matrix.ScaleY)); // in one unit
        if (target.Width <= 0 || target.Height <= 0 || pixels.Width == 0 || pixels.Height == 0) return;

        var room = SpriteRaster.PixelSize(target.Width * pixels.Width, target.Height * pixels.Height);
        var scale = whole || sprite.Borders.None ? 0 : BorderScale(sprite, target);
        var size = scale == 0 ? room : SpriteRaster.PixelSize(sprite.Size.Width * scale * pixels.Width, sprite.Size.Height * scale * pixels.Height);
        var image = raster.Get(sprite, size);

        // At rest every pixel of the image meets one of the screen: sharp, and ten times as fast.
        var exact = image.Width == size.Width && image.Height == size.Height && matrix.SkewX == 0 && matrix.SkewY == 0;
        if (exact) target = Snap(target, matrix, room);

        if (scale == 0 || exact && size == room)
        {
            canvas.DrawImage(image, target, new SKSamplingOptions(SKFilterMode.Linear), paint);
            return;
        }
        var unit = exact ? new SKSize(1 / pixels.Width, 1 / pixels.Height)
            : new SKSize(sprite.Size.Width * scale / image.Width, sprite.Size.Height * scale / image.Height);
        // Only plain stretches grow: repeating their pixels looks the same as blending them, and costs a third.
        var filter = exact && room.Width >= size.Width && room.Height >= size.Height ? SKFilterMode.Nearest : SKFilterMode.Linear;
        canvas.Save();
        canvas.Translate(target.Left, target.Top);
        canvas.Scale(unit.Width, unit.Height);
        canvas.DrawImageNinePatch(image, Middle(sprite, image), new SKRect(0, 0, target.Width / unit.Width, target.Height / unit.Height), filter, paint);
        canvas.Restore();
    }

    /// <summary>1 where the borders fit; else the whole picture shrinks, so that round corners stay round.</summary>
    static float BorderScale(Sprite sprite, SKRect target)
    {
        var (left, top, right, bottom) = sprite.Borders;
        var scale = sprite.Borders.WidthOnly ? target.Height / sprite.Size.Height : Math.Min(1, target.Height / (top + bottom));
        return Math.Min(scale, target.Width / (left + right));
    }

    static SKRectI Middle(Sprite sprite, SKImage image)
    {
        var (x, y) = (image.Width / sprite.Size.Width, image.Height / sprite.Size.Height);
        var left = Math.Min((int)MathF.Round(sprite.Borders.Left * x), image.Width - 1);
        var top = Math.Min((int)MathF.Round(sprite.Borders.Top * y), image.Height - 1);
        return new SKRectI(left, top,
            Math.Max(left + 1, image.Width - (int)MathF.Round(sprite.Borders.Right * x)),
            Math.Max(top + 1, image.Height - (int)MathF.Round(sprite.Borders.Bottom * y)));
    }

    /// <summary>Moves the rectangle by less than a pixel, so that it begins and ends with whole ones.</summary>
    static SKRect Snap(SKRect target, SKMatrix matrix, SKSizeI size)
    {
        var place = matrix.MapRect(target).Location;
        return matrix.Invert().MapRect(SKRect.Create(MathF.Floor(place.X + .5f), MathF.Floor(place.Y + .5f), size.Width, size.Height));
    }

    static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);
}

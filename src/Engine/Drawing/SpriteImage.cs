using SkiaSharp;

namespace Engine;

/// <summary>
/// A sprite in pixels, drawn by the first thread that needs them. Its body lies on whole ones, and reaches out of the image where the
/// painting is smaller.
/// </summary>
public sealed class SpriteImage
{
    /// <summary>Large pictures are drawn in bands, several at a time.</summary>
    const int BandHeight = 256;

    readonly Lazy<SKImage> image;
    readonly SKImageInfo info;
    readonly SKMatrix toPixels;

    internal SpriteImage(SpriteLook look)
    {
        Look = look;
        var (sprite, size) = (look.Sprite, look.Size);
        var (x, y) = (size.Width / sprite.Size.Width, size.Height / sprite.Size.Height);
        var bleed = sprite.Bleed;
        var turn = look.Turn == default ? SKMatrix.Identity : new SKMatrix(look.Turn.X, look.Turn.Z, 0, look.Turn.Y, look.Turn.W, 0, 0, 0, 1);
        // Seen from the body's upper left corner.
        var painted = turn.MapRect(new SKRect(-bleed.Left * x, -bleed.Top * y, size.Width + bleed.Right * x, size.Height + bleed.Bottom * y));
        Body = SKRectI.Create(Whole(-painted.Left), Whole(-painted.Top), size.Width, size.Height);
        info = new SKImageInfo(Math.Max(1, Body.Left + Whole(painted.Right)), Math.Max(1, Body.Top + Whole(painted.Bottom)));
        toPixels = SKMatrix.CreateTranslation(Body.Left, Body.Top).PreConcat(turn)
            .PreConcat(SKMatrix.CreateScale(x, y)).PreConcat(SKMatrix.CreateTranslation(-bleed.Left, -bleed.Top));
        image = new(Draw);

        // Room for a pixel that is covered in part, but not for one touched by an error of rounding.
        static int Whole(float length) => (int)MathF.Ceiling(length - .001f);
    }

    /// <summary>Waits for the thread that is drawing it, or draws it.</summary>
    public SKImage Image => image.Value;

    /// <summary>Of a turned one only the place of its upper left corner tells anything.</summary>
    public SKRectI Body { get; }

    internal SpriteLook Look { get; }
    internal bool IsDrawn => image.IsValueCreated;
    internal long Bytes => info.BytesSize64;
    internal int LastFrame;

    public void Deconstruct(out SKImage image, out SKRectI body) => (image, body) = (Image, Body);

    SKImage Draw()
    {
        // The memory that is drawn on becomes the image's own: copying a full screen costs as much as drawing one.
        using var memory = SKData.Create(info.BytesSize64);
        var picture = Look.Sprite.Picture;
        // A worker leaves the other cores to the frames that are drawn meanwhile.
        var threads = new ParallelOptions { MaxDegreeOfParallelism = TaskScheduler.Current is Workers ? 1 : -1 };
        Parallel.For(0, (info.Height + BandHeight - 1) / BandHeight, threads, band =>
        {
            var top = band * BandHeight;
            var rows = info.WithSize(info.Width, Math.Min(BandHeight, info.Height - top));
            using var surface = SKSurface.Create(rows, memory.Data + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear();
            surface.Canvas.SetMatrix(SKMatrix.CreateTranslation(0, -top).PreConcat(toPixels));
            surface.Canvas.DrawPicture(picture);
            if (Look.Tint != SKColors.White) surface.Canvas.DrawColor(Look.Tint, SKBlendMode.Modulate);
        });
        using var pixels = new SKPixmap(info, memory.Data, info.RowBytes);
        // What hides everything below it is copied to the screen instead of blended.
        var type = pixels.ComputeIsOpaque() ? SKAlphaType.Opaque : info.AlphaType;
        return SKImage.FromPixels(info.WithAlphaType(type), memory, info.RowBytes);
    }
}

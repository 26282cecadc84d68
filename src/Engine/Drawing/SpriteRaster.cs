using SkiaSharp;

namespace Engine;

/// <summary>A sprite in pixels. Its body lies on whole ones, and reaches out of the image where the painting is smaller.</summary>
public sealed class SpriteImage(SKImage image, SKRectI body)
{
    public SKImage Image => image;
    public SKRectI Body => body;
    internal int LastFrame;

    public void Deconstruct(out SKImage image, out SKRectI body) => (image, body) = (Image, Body);
}

/// <summary>
/// Pictures drawn to pixels, each once for the size at which it is shown, then kept. What was not shown for longest is
/// let go when the images take more than <paramref name="budget"/> bytes; it is drawn anew when it is wanted again.
/// Main thread only.
/// </summary>
public sealed class SpriteRaster(long budget = 160 << 20) : IDisposable
{
    /// <summary>Things that overshoot while they pop up are drawn from the image in which they come to rest.</summary>
    const float Overshoot = 1.12f;

    const int LargestSide = 4096;

    /// <summary>Large pictures are drawn in bands, several at a time.</summary>
    const int BandHeight = 256;

    readonly Dictionary<(Sprite, SKSizeI), SpriteImage> images = [];
    readonly Dictionary<(Sprite, SKSizeI), (int LastFrame, int Frames)> passing = [];
    int frame;

    /// <summary>Pixels per unit of the window: the density at which most things rest.</summary>
    public float WindowDensity { get; set; } = 1;

    /// <summary>Bytes in images now.</summary>
    public long Memory { get; private set; }

    /// <summary>For pictures of a single frame set it to 1: every size counts as settled.</summary>
    public int SettledFrames { get; init; } = 3;

    /// <summary>Something was drawn from an image of another size: drawn again in the next frames it becomes sharp.</summary>
    public bool IsSettling => passing.Count > 0;

    public SpriteImage Get(Sprite sprite, float density) => Get(sprite, PixelSize(sprite.Size.Width * density, sprite.Size.Height * density));

    /// <summary>
    /// The sprite with its body in so many pixels. While the size changes from frame to frame, the image may have up to twice as
    /// many: it shows the same, only scaled. Good until the end of the frame.
    /// </summary>
    public SpriteImage Get(Sprite sprite, SKSizeI size)
    {
        if (Math.Max(size.Width, size.Height) > LargestSide)
        {
            var shrink = LargestSide / (float)Math.Max(size.Width, size.Height);
            size = PixelSize(size.Width * shrink, size.Height * shrink);
        }
        if (Find(sprite, size) is { } exact) return exact;
        var step = Step(sprite, size);
        if (step == size || HasSettled(sprite, size)) return Draw(sprite, size);
        return Find(sprite, step) ?? Draw(sprite, step);
    }

    /// <summary>Called after each frame. Only here are images let go, and never one that this frame has shown.</summary>
    public void EndFrame()
    {
        foreach (var (key, seen) in passing)
        {
            if (seen.LastFrame < frame) passing.Remove(key);
        }
        if (Memory > budget)
        {
            foreach (var (key, kept) in images.Where(i => i.Value.LastFrame < frame).OrderBy(i => i.Value.LastFrame).ToList())
            {
                if (Memory <= budget) break;
                Drop(key, kept);
            }
        }
        frame++;
    }

    /// <summary>Lets everything go that the last frame did not show: after a change of the window's size, or when memory is short.</summary>
    public void Trim()
    {
        foreach (var (key, kept) in images.Where(i => i.Value.LastFrame < frame - 1).ToList()) Drop(key, kept);
    }

    public void Dispose()
    {
        foreach (var (key, kept) in images.ToList()) Drop(key, kept);
    }

    /// <summary>How many whole pixels a picture of this size fills; a half covered edge would let the ground shine through.</summary>
    internal static SKSizeI PixelSize(float width, float height) =>
        new(Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height)));

    SKSizeI Step(Sprite sprite, SKSizeI size)
    {
        var (width, height) = (sprite.Size.Width * WindowDensity, sprite.Size.Height * WindowDensity);
        var ratio = Math.Max(size.Width / width, size.Height / height);
        var step = ratio is > .5f and <= Overshoot ? 1 : MathF.Pow(2, MathF.Ceiling(MathF.Log2(ratio)));
        return PixelSize(width * step, height * step);
    }

    /// <summary>A size that comes back frame after frame is no passing one of a growing window: it deserves its own image.</summary>
    bool HasSettled(Sprite sprite, SKSizeI size)
    {
        var (last, frames) = passing.GetValueOrDefault((sprite, size), (-1, 0));
        if (last != frame) passing[(sprite, size)] = (frame, ++frames);
        return frames >= SettledFrames;
    }

    SpriteImage? Find(Sprite sprite, SKSizeI size)
    {
        if (!images.TryGetValue((sprite, size), out var kept)) return null;
        kept.LastFrame = frame;
        return kept;
    }

    SpriteImage Draw(Sprite sprite, SKSizeI size)
    {
        var (x, y) = (size.Width / sprite.Size.Width, size.Height / sprite.Size.Height);
        var bleed = sprite.Bleed;
        var body = SKRectI.Create(Whole(bleed.Left * x), Whole(bleed.Top * y), size.Width, size.Height);
        var info = new SKImageInfo(Math.Max(1, body.Right + Whole(bleed.Right * x)), Math.Max(1, body.Bottom + Whole(bleed.Bottom * y)));
        // The memory that is drawn on becomes the image's own: copying a full screen costs as much as drawing one.
        using var memory = SKData.Create(info.BytesSize64);
        var picture = sprite.Picture;
        Parallel.For(0, (info.Height + BandHeight - 1) / BandHeight, band =>
        {
            var top = band * BandHeight;
            var rows = info.WithSize(info.Width, Math.Min(BandHeight, info.Height - top));
            using var surface = SKSurface.Create(rows, memory.Data + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear();
            surface.Canvas.Translate(body.Left, body.Top - top);
            surface.Canvas.Scale(x, y);
            surface.Canvas.Translate(-bleed.Left, -bleed.Top);
            surface.Canvas.DrawPicture(picture);
        });
        using var pixels = new SKPixmap(info, memory.Data, info.RowBytes);
        // What hides everything below it is copied to the screen instead of blended.
        if (pixels.ComputeIsOpaque()) info = info.WithAlphaType(SKAlphaType.Opaque);
        var drawn = new SpriteImage(SKImage.FromPixels(info, memory, info.RowBytes), body) { LastFrame = frame };
        images.Add((sprite, size), drawn);
        Memory += info.BytesSize64;
        return drawn;

        // Room for a pixel that is covered in part, but not for one touched by an error of rounding.
        static int Whole(float length) => (int)MathF.Ceiling(length - .001f);
    }

    void Drop((Sprite, SKSizeI) key, SpriteImage kept)
    {
        images.Remove(key);
        Memory -= kept.Image.Info.BytesSize64;
        kept.Image.Dispose();
    }
}

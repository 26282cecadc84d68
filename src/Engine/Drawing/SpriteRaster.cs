using SkiaSharp;

namespace Engine;

/// <summary>
/// Pictures drawn to pixels, each once for the size at which it is shown, then kept. What was not shown for longest is
/// let go when the images take more than <see cref="Budget"/> bytes; it is drawn anew when it is wanted again.
/// Main thread only.
/// </summary>
/// <param name="workers">draw whatever can be shown in another size meanwhile; without them it is drawn when it is wanted</param>
public sealed class SpriteRaster(Workers? workers = null) : IDisposable
{
    /// <summary>Things that overshoot while they pop up are drawn from the image in which they come to rest.</summary>
    const float Overshoot = 1.12f;

    /// <summary>So many times larger than its pixels a picture may be for a few frames, while a worker draws a better one.</summary>
    const float Blurred = 3;

    const int LargestSide = 4096;

    readonly Dictionary<SpriteLook, SpriteImage> images = [];
    readonly Dictionary<SpriteLook, (int LastFrame, int Frames)> passing = [];
    int frame;
    bool asksForAll;
    volatile bool disposed;

    /// <summary>Pixels per unit of the window: the density at which most things rest.</summary>
    public float WindowDensity { get; set; } = 1;

    /// <summary>Off where a graphics card mixes colours and turns pictures at no cost: there each image serves all.</summary>
    public bool KeepsColors { get; set; } = true;

    /// <summary>Bytes that images may take.</summary>
    public long Budget { get; set; } = long.MaxValue;

    /// <summary>Bytes in images now.</summary>
    public long Memory { get; private set; }

    /// <summary>For pictures of a single frame set it to 1: every size counts as settled.</summary>
    public int SettledFrames { get; init; } = 3;

    /// <summary>Called by the first picture of a frame that is missing: the chance to have all others that are drawn together with it.</summary>
    internal Action? Missing { get; set; }

    /// <summary>Something was drawn from another image than its own: drawn again in the next frames it becomes sharp.</summary>
    public bool IsSettling => passing.Count > 0;

    public SpriteImage Get(Sprite sprite, float density) => Get(sprite, PixelSize(sprite.Size.Width * density, sprite.Size.Height * density));

    /// <summary>
    /// The sprite with its body in so many pixels. While the size changes from frame to frame, the image may have up to twice as
    /// many: it shows the same, only scaled. Good until the end of the frame.
    /// </summary>
    public SpriteImage Get(Sprite sprite, SKSizeI size) => Get(new SpriteLook(sprite, size, SKColors.White));

    /// <summary>The image may lack the colour or the turn too; its own look tells.</summary>
    internal SpriteImage Get(SpriteLook look)
    {
        look = Limit(look);
        var image = images.GetValueOrDefault(look);
        if (image is not { IsDrawn: true })
        {
            var similar = FindSimilar(look, out var scale);
            if (similar == null && Missing != null && !asksForAll)
            {
                asksForAll = true;
                Missing();
                similar = FindSimilar(look, out scale);
            }
            var step = StepOf(look);
            var wanted = HasSettled(look) ? look : step;
            if (similar == null) _ = (image ??= images.GetValueOrDefault(wanted) ?? Keep(wanted)).Image;
            else
            {
                // Good enough while things move; what is not must only last until the workers have drawn a better one.
                if (wanted == look || scale is <= .5f or > Overshoot) image = Order(wanted);
                if (image is not { IsDrawn: true }) image = similar;
            }
        }
        image.LastFrame = frame;
        return image;
    }

    /// <summary>The image that <see cref="Get(SpriteLook)"/> would have to wait for, in a frame that shows this look for the first time.</summary>
    internal SpriteImage? FindMissing(SpriteLook look)
    {
        look = Limit(look);
        var known = images.GetValueOrDefault(look);
        if (known is { IsDrawn: true } || FindSimilar(look, out _) != null) return null;
        return known ?? images.GetValueOrDefault(StepOf(look)) ?? Keep(StepOf(look));
    }

    /// <summary>Has a worker draw what will be shown soon.</summary>
    internal void Prepare(SpriteLook look)
    {
        if (workers == null) return;
        look = Limit(look);
        Order(look);
        // It may be in another turn by then, and keep moving: that is drawn from the upright picture.
        if (look.Turn != default) Order(look with { Turn = default });
    }

    /// <summary>Draws what workers have not done yet.</summary>
    internal void Finish()
    {
        foreach (var image in images.Values) _ = image.Image;
    }

    /// <summary>Called after each frame. Only here are images let go, and never one that this frame has shown.</summary>
    public void EndFrame()
    {
        foreach (var (key, seen) in passing)
        {
            if (seen.LastFrame < frame) passing.Remove(key);
        }
        if (Memory > Budget)
        {
            foreach (var image in images.Values.Where(i => i.LastFrame < frame && i.IsDrawn).OrderBy(i => i.LastFrame).ToList())
            {
                if (Memory <= Budget) break;
                Drop(image);
            }
        }
        frame++;
        asksForAll = false;
    }

    /// <summary>Lets everything go that the last frame did not show: after a change of the window's size, or when memory is short.</summary>
    public void Trim()
    {
        foreach (var image in images.Values.Where(i => i.LastFrame < frame - 1 && i.IsDrawn).ToList()) Drop(image);
    }

    public void Dispose()
    {
        disposed = true;
        foreach (var image in images.Values.ToList()) Drop(image);
    }

    /// <summary>How many whole pixels a picture of this size fills; a half covered edge would let the ground shine through.</summary>
    internal static SKSizeI PixelSize(float width, float height) =>
        new(Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height)));

    SpriteLook Limit(SpriteLook look)
    {
        if (!KeepsColors) look = new(look.Sprite, look.Size, SKColors.White);
        var longest = Math.Max(look.Size.Width, look.Size.Height);
        if (longest <= LargestSide) return look;
        var shrink = LargestSide / (float)longest;
        return look with { Size = PixelSize(look.Size.Width * shrink, look.Size.Height * shrink), Turn = default };
    }

    /// <summary>What serves for all sizes of a picture that grows or shrinks. A line that is stretched over the screen is no thicker for it.</summary>
    SpriteLook StepOf(SpriteLook look)
    {
        var (sprite, size) = (look.Sprite, look.Size);
        return new(sprite, PixelSize(Step(sprite.Size.Width * WindowDensity, size.Width), Step(sprite.Size.Height * WindowDensity, size.Height)), SKColors.White);

        static float Step(float own, float shown) => own * (shown / own is > .5f and <= Overshoot ? 1 : MathF.Pow(2, MathF.Ceiling(MathF.Log2(shown / own))));
    }

    /// <summary>A look that comes back frame after frame is no passing one of a growing window: it deserves its own image.</summary>
    bool HasSettled(SpriteLook look)
    {
        var (last, frames) = passing.GetValueOrDefault(look, (-1, 0));
        if (last != frame) passing[look] = (frame, ++frames);
        return frames >= SettledFrames;
    }

    /// <summary>The image that comes nearest: large enough rather than not, in the same colour rather than in none.</summary>
    /// <param name="scale">of the image when it is shown instead</param>
    SpriteImage? FindSimilar(SpriteLook look, out float scale)
    {
        SpriteImage? best = null;
        var least = float.MaxValue;
        scale = 0;
        foreach (var image in images.Values)
        {
            var other = image.Look;
            if (other.Sprite != look.Sprite || other.Tint != look.Tint && other.Tint != SKColors.White || !image.IsDrawn) continue;
            var (x, y) = (look.Size.Width / (float)other.Size.Width, look.Size.Height / (float)other.Size.Height);
            // What is turned grows only as a whole.
            if (other.Turn != default && (other.Turn != look.Turn || Math.Abs(x - y) > 0.01f * x)) continue;
            var ratio = Math.Max(x, y);
            var fault = (ratio > Overshoot ? 10 * ratio : 1 / ratio) + (other.Tint == look.Tint ? 0 : 1) + (other.Turn == look.Turn ? 0 : 1);
            if (ratio > Blurred || fault >= least) continue;
            (best, least, scale) = (image, fault, ratio);
        }
        return best;
    }

    SpriteImage Order(SpriteLook look)
    {
        if (images.TryGetValue(look, out var known)) return known;
        var image = Keep(look);
        if (workers == null) _ = image.Image;
        else workers.Run(() => _ = disposed ? null : image.Image);
        return image;
    }

    SpriteImage Keep(SpriteLook look)
    {
        var image = images[look] = new SpriteImage(look) { LastFrame = frame };
        Memory += image.Bytes;
        return image;
    }

    void Drop(SpriteImage image)
    {
        images.Remove(image.Look);
        Memory -= image.Bytes;
        if (image.IsDrawn) image.Image.Dispose();
    }
}

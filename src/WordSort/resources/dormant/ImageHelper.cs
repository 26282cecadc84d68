using Engine;
using SkiaSharp;

namespace WordSort;

public static class ImageHelper
{
    /// <summary>Makes a picture small enough; one that is gets a copy.</summary>
    /// <param name="size">for its longer side</param>
    public static SKImage ScaleTextureToFit(SKImage texture, int size)
    {
        var factor = Math.Min(1, (double)size / Math.Max(texture.Width, texture.Height));
        return Resize(texture, Side(texture.Width), Side(texture.Height));

        // A product that should be whole may lie just above.
        int Side(int length) => factor < 1 ? Math.Min(size, (int)Math.Ceiling(factor * length)) : length;
    }

    /// <summary>Whose pixels can be read, wherever those of the original lie.</summary>
    public static SKImage CopyTexture(SKImage texture) => Resize(texture, texture.Width, texture.Height);

    public static SKImage Resize(SKImage texture, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.DrawImage(texture, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();
    }

    /// <summary>Takes the colour from a picture and from all below it, or gives it back.</summary>
    public static void SetGrey(Image? image, bool grey)
    {
        if (!image.Alive()) return;
        foreach (var each in image.Owner.GetInChildren<Image>()) each.Material = grey ? GetGreyMaterial() : null;
    }

    public static Material GetGreyMaterial() => new("Grey") { ["strength"] = 1 };
}

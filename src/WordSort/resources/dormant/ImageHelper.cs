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

    /// <summary>The body of a drawing in its natural size.</summary>
    public static SKImage Draw(Sprite sprite)
    {
        var size = new SKSizeI((int)MathF.Ceiling(sprite.Size.Width), (int)MathF.Ceiling(sprite.Size.Height));
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        using var raster = new SpriteRaster();
        surface.Canvas.DrawSprite(raster, sprite, SKRect.Create(size));
        return surface.Snapshot();
    }

    /// <summary>Takes the colour from a picture and from all below it, or gives it back.</summary>
    /// <param name="tint">for what has lost its colour</param>
    public static void SetGrey(Image? image, bool grey, Color tint = default)
    {
        if (!image.Alive()) return;
        foreach (var each in image.Owner.GetInChildren<Image>()) SetGreyAlone(each, grey, tint);
    }

    public static void SetGreyAlone(Image? image, bool grey, Color tint = default)
    {
        if (image.Alive()) image.Material = grey ? GetGreyMaterial(tint) : null;
    }

    public static Material GetGreyMaterial(Color tint = default)
    {
        var material = new Material("Grey") { ["strength"] = 1 };
        if (tint != default) material.Set("tint", tint.R, tint.G, tint.B, 1);
        return material;
    }
}

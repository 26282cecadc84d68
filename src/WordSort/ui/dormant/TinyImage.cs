using System.Numerics;
using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>
/// What of the picture its sprite holds: the left half, the bottom half, the lower left quarter, or all of it; of "Tiled" only the right
/// border is missing.
/// </summary>
public enum MirrorType { Horizontal, Vertical, Quarter, Tiled, Sliced }

/// <summary>A picture from half of it, or a quarter: the rest is the same sprite again, mirrored. Tiles take turns.</summary>
public sealed class TinyImage : Image
{
    MirrorType m_mirrorType;
    bool fillCenter = true;

    public MirrorType mirrorType { get => m_mirrorType; set => Set(ref m_mirrorType, value); }

    /// <summary>Off: of a picture with borders only these are seen.</summary>
    public bool FillCenter { get => fillCenter; set => Set(ref fillCenter, value); }

    bool MirrorsX => mirrorType is MirrorType.Horizontal or MirrorType.Quarter;
    bool MirrorsY => mirrorType is MirrorType.Vertical or MirrorType.Quarter;

    public override void SetNativeSize()
    {
        base.SetNativeSize();
        if (Sprite != null) Box.SizeDelta *= new Vector2(mirrorType == MirrorType.Vertical ? 1 : 2, mirrorType == MirrorType.Horizontal ? 1 : 2);
    }

    public override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite)
        {
            base.Draw(painter);
            return;
        }
        var (canvas, area) = (painter.Canvas, SKRect.Create(Box.Size.X, Box.Size.Y));
        if (PreserveAspect && Type == ImageType.Simple) area = area.AspectFit(new(sprite.Size.Width * (MirrorsX ? 2 : 1), sprite.Size.Height * (MirrorsY ? 2 : 1)));
        if (area.Width <= 0 || area.Height <= 0) return;
        var restore = canvas.Save();
        canvas.Translate(area.Left, area.Top);
        if (Type == ImageType.Tiled) DrawTiles(painter, sprite, area.Size);
        else DrawParts(painter, sprite, area.Size);
        canvas.RestoreToCount(restore);
    }

    void DrawParts(Painter painter, Sprite sprite, SKSize size)
    {
        var canvas = painter.Canvas;
        if (!fillCenter && Type == ImageType.Sliced)
        {
            var (left, top, right, bottom) = sprite.Borders;
            var centre = new SKRect(left, MirrorsY ? bottom : top, size.Width - (MirrorsX ? left : right), size.Height - bottom);
            canvas.ClipRect(centre, SKClipOperation.Difference);
        }
        var (width, height) = (size.Width / (MirrorsX ? 2 : 1), size.Height / (MirrorsY ? 2 : 1));
        // From the lower left corner on.
        for (var row = 0; row < (MirrorsY ? 2 : 1); row++)
            for (var column = 0; column < (MirrorsX ? 2 : 1); column++)
            {
                var area = SKRect.Create(column * width, size.Height - (row + 1) * height, width, height);
                var restore = canvas.Save();
                canvas.Scale(column == 1 ? -1 : 1, row == 1 ? -1 : 1, area.MidX, area.MidY);
                painter.Sprite(sprite, area, whole: Type != ImageType.Sliced);
                canvas.RestoreToCount(restore);
            }
    }

    // --- Tiles

    /// <summary>A stretch of one axis, and of the sprite that is seen there.</summary>
    readonly record struct Stripe(float At, float Length, float From, bool Mirrored, bool IsBorder);

    /// <summary>The near border, the sprite without its borders again and again, and the far border.</summary>
    static IEnumerable<Stripe> Stripes(float length, float sprite, float near, float far, bool mirrorsTiles, bool mirrorsBorder)
    {
        var (end, tile) = (length - (mirrorsBorder ? near : far), sprite - near - far);
        if (near > 0) yield return new(0, near, 0, false, true);
        if (tile <= 0) tile = end - near;
        var number = 0;
        for (var at = near; at < end && tile > 0; at += tile)
        {
            var mirrored = mirrorsTiles && number++ % 2 == 1;
            var shown = Math.Min(tile, end - at);
            yield return new(at, shown, mirrored ? near + tile - shown : near, mirrored, false);
        }
        if (mirrorsBorder && near > 0) yield return new(end, near, 0, true, true);
        else if (!mirrorsBorder && far > 0) yield return new(end, far, sprite - far, false, true);
    }

    void DrawTiles(Painter painter, Sprite sprite, SKSize size)
    {
        var (canvas, edges) = (painter.Canvas, sprite.Borders);
        var columns = Stripes(size.Width, sprite.Size.Width, edges.Left, edges.Right, MirrorsX, MirrorsX || mirrorType == MirrorType.Tiled).ToArray();
        foreach (var row in Stripes(size.Height, sprite.Size.Height, edges.Bottom, edges.Top, MirrorsY, MirrorsY))
            foreach (var column in columns)
            {
                if (!fillCenter && !row.IsBorder && !column.IsBorder) continue;
                var area = SKRect.Create(column.At, size.Height - row.At - row.Length, column.Length, row.Length);
                var restore = canvas.Save();
                canvas.ClipRect(area);
                canvas.Scale(column.Mirrored ? -1 : 1, row.Mirrored ? -1 : 1, area.MidX, area.MidY);
                var place = new SKPoint(area.Left - column.From, area.Bottom + row.From - sprite.Size.Height);
                painter.Sprite(sprite, SKRect.Create(place, sprite.Size), whole: true);
                canvas.RestoreToCount(restore);
            }
    }
}

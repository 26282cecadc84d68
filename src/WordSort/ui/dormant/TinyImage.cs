using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>What of the picture its sprite holds: the left half, the bottom half, the lower left quarter, or all of it.</summary>
public enum MirrorType { Horizontal, Vertical, Quarter, Tiled, Sliced }

/// <summary>A picture from half of it, or a quarter: the rest is the same sprite again, mirrored. Tiles take turns.</summary>
public sealed class TinyImage : Image
{
    MirrorType m_mirrorType;

    public MirrorType mirrorType { get => m_mirrorType; set => Set(ref m_mirrorType, value); }

    bool MirrorsX => mirrorType is MirrorType.Horizontal or MirrorType.Quarter;
    bool MirrorsY => mirrorType is MirrorType.Vertical or MirrorType.Quarter;

    public override void SetNativeSize()
    {
        base.SetNativeSize();
        if (Sprite != null) Box.SizeDelta *= new System.Numerics.Vector2(mirrorType == MirrorType.Vertical ? 1 : 2, mirrorType == MirrorType.Horizontal ? 1 : 2);
    }

    public override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite || !MirrorsX && !MirrorsY)
        {
            base.Draw(painter);
            return;
        }
        var (canvas, size) = (painter.Canvas, Box.Size);
        var cell = Type == ImageType.Tiled ? sprite.Size : new SKSize(size.X / (MirrorsX ? 2 : 1), size.Y / (MirrorsY ? 2 : 1));
        if (cell.Width <= 0 || cell.Height <= 0) return;
        var whole = canvas.Save();
        if (Type == ImageType.Tiled) canvas.ClipRect(SKRect.Create(size.X, size.Y));
        // From the lower left corner on.
        for (var row = 0; row * cell.Height < size.Y; row++)
            for (var column = 0; column * cell.Width < size.X; column++)
            {
                var area = SKRect.Create(column * cell.Width, size.Y - (row + 1) * cell.Height, cell.Width, cell.Height);
                var restore = canvas.Save();
                canvas.Scale(MirrorsX && column % 2 == 1 ? -1 : 1, MirrorsY && row % 2 == 1 ? -1 : 1, area.MidX, area.MidY);
                painter.Sprite(sprite, area, whole: Type != ImageType.Sliced);
                canvas.RestoreToCount(restore);
            }
        canvas.RestoreToCount(whole);
    }
}

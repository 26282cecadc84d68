using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>A player's name on a plate of its own, over which a light runs from time to time.</summary>
public sealed class GoldName : EmojiText
{
    const double SweepTime = 1.1, Pause = 3.4;
    const float Slope = 35;

    /// <summary>The plate in parts of the letters' size: how high it is, and how far it reaches beyond the name on each side.</summary>
    const float PlateHeight = 72 / 44f, PlateEnd = 59 / 44f;

    public Sprite? plate;

    /// <summary>The room that the plate needs on each side of the name.</summary>
    public float Margin => plate == null ? 0 : Settings.Size * PlateEnd;

    public override SKRect PaintedArea => plate == null ? base.PaintedArea : SKRect.Union(base.PaintedArea, plate.PaintedAround(PlateArea, 1));

    SKRect PlateArea
    {
        get
        {
            var (line, size) = (Layout.Lines[0], Layout.Size);
            return new(line.Left - size * PlateEnd, line.Top + (line.Height - size * PlateHeight) / 2, line.Left + line.Width + size * PlateEnd, line.Top + (line.Height + size * PlateHeight) / 2);
        }
    }

    public override void Draw(Painter painter)
    {
        if (plate != null && Content != "") painter.Sprite(plate, PlateArea, whole: false);
        base.Draw(painter);
    }

    protected override void Frame()
    {
        base.Frame();
        // By the world's clock: all names on a screen shine together.
        var share = (float)(World.Current.Clock.Time % (SweepTime + Pause) / SweepTime);
        var arabic = LangMgr.Instance.IsArabic();
        LightAngle = arabic ? -Slope : Slope;
        LightPosition = share >= 1 ? -1 : arabic ? 1 - share : share;
    }
}

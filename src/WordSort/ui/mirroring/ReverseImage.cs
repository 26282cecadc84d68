/*
 * Draws an image through a matrix that flips it about the centre of its box, horizontally by
 * language and vertically on request.
 */
using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>A picture that is shown as in a mirror for Arabic.</summary>
public class ReverseImage : Image
{
    bool flipHor, flipVer;

    /// <summary>Follows the language.</summary>
    public bool FlipHorizontal { get => flipHor; set => Set(ref flipHor, value); }

    /// <summary>Upside down, in every language.</summary>
    public bool FlipVertical { get => flipVer; set => Set(ref flipVer, value); }

    public override void Draw(Painter painter)
    {
        var restore = painter.Canvas.Save();
        // Must precede the base drawing, and the restore afterwards keeps the flip from reaching
        // whatever is drawn next.
        painter.Canvas.Concat(Flip);
        base.Draw(painter);
        painter.Canvas.RestoreToCount(restore);
    }

    public override SKRect PaintedArea => Flip.MapRect(base.PaintedArea);

    /// <summary>
    /// Scaling by -1 about the centre keeps the picture in its box: at width 100, x 10 lands on 90.
    /// </summary>
    SKMatrix Flip => SKMatrix.CreateScale(flipHor ? -1 : 1, flipVer ? -1 : 1, Box.Size.X / 2, Box.Size.Y / 2);

    protected override void Activated()
    {
        base.Activated();
        // Needed because the listener reports only later changes.
        RefreshFlip(LangMgr.Instance.CurLang);
        this.Listen(EventManager.Instance.languageChanged, RefreshFlip);
    }

    void RefreshFlip(eLanguageType language) => FlipHorizontal = language == eLanguageType.Arabic;
}

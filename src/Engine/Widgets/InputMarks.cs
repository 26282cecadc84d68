using SkiaSharp;

namespace Engine;

/// <summary>The caret of an input field, what is selected, and the line under text that is still being composed. Lies behind the text, in a box like its.</summary>
public sealed class InputMarks : Graphic
{
    readonly SKPaint paint = new() { IsAntialias = true };
    IReadOnlyList<SKRect> selected = [], composed = [];
    SKRect caret;
    bool caretSeen;
    Color caretColor;

    /// <summary>Off in every other half second.</summary>
    public bool CaretSeen { get => caretSeen; internal set => Set(ref caretSeen, value); }

    internal void Show(IReadOnlyList<SKRect> selected, IReadOnlyList<SKRect> composed, SKRect caret, Color caretColor)
    {
        (this.selected, this.composed, this.caret, this.caretColor) = (selected, composed, caret, caretColor);
        Changed();
    }

    public override void Draw(Painter painter)
    {
        foreach (var area in selected) painter.Fill(area);
        paint.ColorF = caretColor.WithAlpha(caretColor.A * painter.Tint.A / Math.Max(0.01f, Color.A));
        foreach (var area in composed) painter.Canvas.DrawRect(new SKRect(area.Left, area.Bottom - 6, area.Right, area.Bottom - 3), paint);
        if (caretSeen) painter.Canvas.DrawRoundRect(caret, caret.Width / 2, caret.Width / 2, paint);
    }

    protected override void Destroyed()
    {
        paint.Dispose();
        base.Destroyed();
    }
}

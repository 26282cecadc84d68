/*
 * Plays the commands of a Svg.Skia drawing onto a new Skia recording. Record opens the recording
 * and Draw goes through the commands, calling Record again for a nested picture, so that text
 * inside it is outlined too.
 */
using ShimSkiaSharp;
using Svg.Skia;
using SKPicture = SkiaSharp.SKPicture;
using SKPictureRecorder = SkiaSharp.SKPictureRecorder;

namespace Pictures;

/// <summary>Records a drawing with its letters as outlines: a saved picture that holds text carries the whole font with it.</summary>
static class Replay
{
    /// <summary>
    /// The caller owns the returned picture and must dispose of it.
    /// </summary>
    public static SKPicture Record(ShimSkiaSharp.SKPicture drawing, SkiaModel model)
    {
        using var recorder = new SKPictureRecorder();
        Draw(drawing, recorder.BeginRecording(model.ToSKRect(drawing.CullRect)), model);
        return recorder.EndRecording();
    }

    static void Draw(ShimSkiaSharp.SKPicture drawing, SkiaSharp.SKCanvas canvas, SkiaModel model)
    {
        foreach (var command in drawing.Commands ?? [])
        {
            switch (command)
            {
                case DrawTextCanvasCommand text:
                    DrawOutlines(text, canvas, model);
                    break;
                case DrawPictureCanvasCommand { Picture: { } inner }:
                    using (var picture = Record(inner, model)) canvas.DrawPicture(picture);
                    break;
                case DrawTextBlobCanvasCommand or DrawTextOnPathCanvasCommand or DrawPositionedTextRunCanvasCommand:
                    // Sheet.Guard catches this and reports it at the element being baked.
                    throw new InvalidDataException("its text is set in a way that can't be baked; draw it as a path");
                default:
                    model.Draw(command, canvas, false);
                    break;
            }
        }
    }

    static void DrawOutlines(DrawTextCanvasCommand text, SkiaSharp.SKCanvas canvas, SkiaModel model)
    {
        if (text is not { Text: { } words, Paint: not null }) return;
        using var font = text.Font == null ? model.ToSKFont(text.Paint) : model.ToSKFont(text.Font);
        if (font == null) return;
        using var paint = model.ToSKPaint(text.Paint);
        // Moves the start left by the share of the width that the alignment asks for: at X 100 and
        // 40 wide, centred text starts at 80, right-aligned text at 60. The command's own
        // alignment goes before the paint's.
        var x = text.X - font.MeasureText(words) * ((text.TextAlign ?? text.Paint.TextAlign) switch
        {
            SKTextAlign.Center => .5f,
            SKTextAlign.Right => 1,
            _ => 0,
        });
        using var outline = font.GetTextPath(words, new SkiaSharp.SKPoint(x, text.Y));
        canvas.DrawPath(outline, paint);
    }
}

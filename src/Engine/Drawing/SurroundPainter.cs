/*
 * Fills a window beside the screen with the picture and light of the surround added last, darkened
 * by the strongest dim. The public Draw settles the current look, then either paints it straight
 * onto the canvas, while something changes, or copies one kept image of the whole window, which
 * Keep makes anew when the look differs. Both ways end in the private Draw, so they show the same.
 * The paints are shared, so their colour is set before each use.
 */
using System.Drawing;
using SkiaSharp;

namespace Engine;

/// <summary>Draws what lies beside the screen in a window of another shape. One picture gives way to the next in a short fade.</summary>
sealed class SurroundPainter : IDisposable
{
    const double FadeTime = 0.2;

    /// <summary>
    /// Compared by value: any difference from the look of the kept image makes that image stale.
    /// </summary>
    readonly record struct Look(Sprite? Picture, Sprite? Light, float Dim, float Darkest, Size Window);

    readonly List<Surround> active = [];
    readonly SKPaint paint = new(), shade = new();
    Sprite? shown, before;
    double changedAt;
    SKImage? kept;
    Look keptLook;

    /// <summary>The darkest one counts.</summary>
    public List<SurroundDim> Dims { get; } = [];

    public void Add(Surround surround) => active.Add(surround);
    public void Remove(Surround surround) => active.Remove(surround);

    /// <param name="canvas">one unit is one pixel of the screen, its origin the screen's upper left corner</param>
    /// <param name="inside">what the screen fills</param>
    public void Draw(World world, SKCanvas canvas, SpriteRaster raster, SKRect inside)
    {
        var screen = world.Screen;
        if (screen.Offset.IsEmpty || active.Count == 0) return;
        var (now, latest) = (world.Clock.RealTime, active[^1]);
        // The first picture follows null, so it appears at once without a fade.
        if (latest.Picture != shown) (before, shown, changedAt) = (shown, latest.Picture, now);
        var faded = before == null ? 1 : (float)Math.Min((now - changedAt) / FadeTime, 1);
        if (faded < 1) world.Redraw();
        else before = null;

        var dim = Dims.MaxBy(static dim => dim.Share * dim.Darkest);
        var look = new Look(shown, latest.Light, dim?.Share ?? 0, dim?.Darkest ?? 0, screen.Display);
        canvas.Save();
        // Leaves out the screen's own area, so nothing here paints over it.
        canvas.ClipRect(inside, SKClipOperation.Difference);
        // A dim on its way or an unsettled raster would make a kept image stale at once, so such
        // frames are painted directly.
        var changes = look.Dim is > 0 and < 1 || raster.IsSettling;
        if (faded < 1 || changes && look != keptLook) Draw(canvas, raster, screen, look, faded);
        else
        {
            if (look != keptLook) Keep(canvas.TotalMatrix, raster, screen, look);
            // The kept image was drawn with the canvas's matrix and is already in window pixels;
            // applying the matrix again would scale it twice.
            canvas.SetMatrix(SKMatrix.Identity);
            canvas.DrawImage(kept, 0, 0, SKSamplingOptions.Default);
        }
        canvas.Restore();
    }

    /// <summary>While nothing changes, all of it is one image.</summary>
    void Keep(SKMatrix matrix, SpriteRaster raster, VirtualScreen screen, Look look)
    {
        kept?.Dispose();
        using var surface = SKSurface.Create(new SKImageInfo(look.Window.Width, look.Window.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        surface.Canvas.SetMatrix(matrix);
        // The default look has an empty window and matches no real one, so an unsettled image is
        // replaced at the next draw.
        Draw(surface.Canvas, raster, screen, look, 1);
        // A picture may have been drawn from another size for the moment.
        (kept, keptLook) = (surface.Snapshot(), raster.IsSettling ? default : look);
    }

    void Draw(SKCanvas canvas, SpriteRaster raster, VirtualScreen screen, Look look, float faded)
    {
        // The window in screen units: offset 240 at density 2 puts its left edge at -120.
        var window = SKRect.Create(-screen.Offset.X / screen.Density, -screen.Offset.Y / screen.Density, look.Window.Width / screen.Density, look.Window.Height / screen.Density);
        if (before != null) Repeat(canvas, raster, before, window, 1);
        if (look.Picture != null) Repeat(canvas, raster, look.Picture, window, faded);
        if (screen.Offset.X > 0 && look is { Light: { } light, Dim: < 1 })
        {
            paint.ColorF = new SKColorF(1, 1, 1, 1 - look.Dim);
            var area = SKRect.Create(screen.Width, window.Top, light.Size.Width, window.Height);
            canvas.DrawSprite(raster, light, area, paint, whole: true);
            canvas.Save();
            // Maps x to the screen's width minus x: with width 640, a light over 640 to 740 lands
            // on 0 to -100.
            canvas.Translate(screen.Width, 0);
            canvas.Scale(-1, 1);
            canvas.DrawSprite(raster, light, area, paint, whole: true);
            canvas.Restore();
        }
        if (look.Dim == 0) return;
        shade.ColorF = new SKColorF(0, 0, 0, look.Dim * look.Darkest);
        canvas.DrawRect(window, shade);
    }

    void Repeat(SKCanvas canvas, SpriteRaster raster, Sprite picture, SKRect window, float alpha)
    {
        paint.ColorF = new SKColorF(1, 1, 1, alpha);
        // A window higher than the picture shows it larger.
        var scale = Math.Max(1, window.Height / picture.Size.Height);
        var (width, height) = (picture.Size.Width * scale, picture.Size.Height * scale);
        // Rounding down keeps a copy's edge at 0: from -120 with width 500, copies start at -500,
        // 0, 500.
        for (var left = MathF.Floor(window.Left / width) * width; left < window.Right; left += width)
            canvas.DrawSprite(raster, picture, SKRect.Create(left, window.Bottom - height, width, height), paint, whole: true);
    }

    public void Dispose()
    {
        kept?.Dispose();
        paint.Dispose();
        shade.Dispose();
    }
}

using SkiaSharp;

namespace Engine;

/// <summary>Draws what lies beside the screen in a window of another shape. One picture gives way to the next in a short fade.</summary>
sealed class SurroundPainter : IDisposable
{
    const double FadeTime = 0.2;

    readonly List<Surround> active = [];
    readonly SKPaint paint = new(), shade = new();
    Sprite? shown, before;
    double changedAt;

    public SurroundDim? Dim { get; set; }

    public void Add(Surround surround) => active.Add(surround);
    public void Remove(Surround surround) => active.Remove(surround);

    /// <param name="canvas">one unit is one pixel of the screen, its origin the screen's upper left corner</param>
    public void Draw(World world, SKCanvas canvas, SpriteRaster raster)
    {
        var screen = world.Screen;
        if (screen.Offset.IsEmpty || active.Count == 0) return;
        var (now, latest) = (world.Clock.RealTime, active[^1]);
        if (latest.Picture != shown) (before, shown, changedAt) = (shown, latest.Picture, now);
        var faded = before == null ? 1 : (float)Math.Min((now - changedAt) / FadeTime, 1);
        if (faded < 1) world.Redraw();
        else before = null;

        var window = SKRect.Create(-screen.Offset.X / screen.Density, -screen.Offset.Y / screen.Density, screen.Display.Width / screen.Density, screen.Display.Height / screen.Density);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(screen.Width, screen.Height), SKClipOperation.Difference);
        if (before != null) Repeat(canvas, raster, before, window, 1);
        if (shown != null) Repeat(canvas, raster, shown, window, faded);
        var dim = Dim?.Share ?? 0;
        if (screen.Offset.X > 0 && latest.Light is { } light && dim < 1)
        {
            paint.ColorF = new SKColorF(1, 1, 1, 1 - dim);
            var area = SKRect.Create(screen.Width, window.Top, light.Size.Width, window.Height);
            canvas.DrawSprite(raster, light, area, paint, whole: true);
            canvas.Translate(screen.Width, 0);
            canvas.Scale(-1, 1);
            canvas.DrawSprite(raster, light, area, paint, whole: true);
            canvas.Scale(-1, 1);
            canvas.Translate(-screen.Width, 0);
        }
        if (dim > 0)
        {
            shade.ColorF = new SKColorF(0, 0, 0, dim * Dim!.Darkest);
            canvas.DrawRect(window, shade);
        }
        canvas.Restore();
    }

    void Repeat(SKCanvas canvas, SpriteRaster raster, Sprite picture, SKRect window, float alpha)
    {
        paint.ColorF = new SKColorF(1, 1, 1, alpha);
        // A window higher than the picture shows it larger.
        var scale = Math.Max(1, window.Height / picture.Size.Height);
        var (width, height) = (picture.Size.Width * scale, picture.Size.Height * scale);
        for (var left = MathF.Floor(window.Left / width) * width; left < window.Right; left += width)
            canvas.DrawSprite(raster, picture, SKRect.Create(left, window.Bottom - height, width, height), paint, whole: true);
    }

    public void Dispose()
    {
        paint.Dispose();
        shade.Dispose();
    }
}

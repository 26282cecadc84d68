using SkiaSharp;

namespace Engine.Tests.Drawing;

public sealed class SpriteDrawingTests : IDisposable
{
    readonly SpriteRaster raster = new();

    public void Dispose() => raster.Dispose();

    /// <summary>40 x 20 units: a red rim of 8 at the left and right, of 4 at the top and bottom, green inside.</summary>
    static Sprite Framed(Borders borders)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new SKRect(0, 0, 40, 20));
        canvas.Clear(SKColors.Red);
        canvas.DrawRect(new SKRect(8, 4, 32, 16), new SKPaint { Color = SKColors.Lime });
        return new Sprite("framed", new SKSize(40, 20), recorder.EndRecording(), borders);
    }

    [Theory]
    [InlineData(8, 4, 8, 4, 100, 60, 1, 8, 4)]       // the rim keeps its size
    [InlineData(8, 4, 8, 4, 100, 60, 2.5, 20, 10)]   // also on a denser screen
    [InlineData(8, 4, 8, 4, 100, 60, -2, 16, 8)]     // and mirrored
    [InlineData(8, 0, 8, 0, 100, 20, 1, 8, 4)]       // width only
    [InlineData(8, 0, 8, 0, 100, 40, 1, 16, 8)]      // width only, but twice as high: a larger picture
    [InlineData(0, 0, 0, 0, 80, 60, 1, 16, 12)]      // no borders: everything stretches
    public void BordersKeepTheirSize(float left, float top, float right, float bottom, float width, float height, float scale, int rimWidth, int rimHeight)
    {
        var target = new SKRect(3, 3, 3 + width, 3 + height);
        using var bitmap = new SKBitmap(300, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(scale < 0 ? 280 : 0, 0);
        canvas.Scale(scale, Math.Abs(scale));
        canvas.DrawSprite(raster, Framed(new Borders(left, top, right, bottom)), target);

        var area = canvas.TotalMatrix.MapRect(target);
        var (x, y) = ((int)MathF.Floor(area.Left + .5f), (int)MathF.Floor(area.Top + .5f));
        var (middleX, middleY) = (x + (int)area.Width / 2, y + (int)area.Height / 2);
        Assert.Equal(SKColors.Empty, bitmap.GetPixel(x - 1, middleY));
        Assert.Equal(SKColors.Red, bitmap.GetPixel(x, middleY));
        Assert.Equal(SKColors.Red, bitmap.GetPixel(x + rimWidth - 1, middleY));
        Assert.Equal(SKColors.Lime, bitmap.GetPixel(x + rimWidth, middleY));
        Assert.Equal(SKColors.Lime, bitmap.GetPixel(x + (int)area.Width - rimWidth - 1, middleY));
        Assert.Equal(SKColors.Red, bitmap.GetPixel(x + (int)area.Width - 1, middleY));
        Assert.Equal(SKColors.Empty, bitmap.GetPixel(x + (int)area.Width + 1, middleY));
        Assert.Equal(SKColors.Red, bitmap.GetPixel(middleX, y + rimHeight - 1));
        Assert.Equal(SKColors.Lime, bitmap.GetPixel(middleX, y + rimHeight));
    }

    [Fact]
    public void AGrowingPictureSharesOneImageAndGetsItsOwnWhenItRests()
    {
        var sprite = Framed(default);
        var grown = new[] { .6f, .8f, .95f, 1.08f, 1 }.Select(density => Shown(sprite, density)).Distinct();
        Assert.Equal(new SKSizeI(40, 20), Assert.Single(grown));

        Assert.Equal([40, 40, 32], new[] { .8f, .8f, .8f }.Select(density => Shown(sprite, density).Width));
    }

    [Fact]
    public void OverTheBudgetOnlyWhatIsNotShownIsLetGo()
    {
        using var small = new SpriteRaster(budget: 2 * 40 * 20 * 4);
        var sprites = Enumerable.Range(0, 4).Select(_ => Framed(default)).ToArray();
        void Frame(params int[] shown)
        {
            foreach (var i in shown) small.Get(sprites[i], 1);
            small.EndFrame();
        }

        Frame(0, 1, 2, 3);
        Assert.Equal(4 * 40 * 20 * 4, small.Memory);
        var kept = small.Get(sprites[3], 1);
        Frame(2, 3);
        Assert.Equal(2 * 40 * 20 * 4, small.Memory);
        Assert.Same(kept, small.Get(sprites[3], 1));
        Assert.Equal(40, small.Get(sprites[0], 1).Width);
    }

    SKSizeI Shown(Sprite sprite, float density)
    {
        var image = raster.Get(sprite, density);
        raster.EndFrame();
        return new SKSizeI(image.Width, image.Height);
    }
}

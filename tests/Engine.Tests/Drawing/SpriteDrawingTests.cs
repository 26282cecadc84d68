using System.Numerics;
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

    /// <summary>The same picture, placed by its green inside: the red rim is painted around it.</summary>
    static Sprite Rimmed(Borders slices)
    {
        var framed = Framed(default);
        return new Sprite("rimmed", framed.Size, framed.Picture, slices, new Borders(8, 4, 8, 4));
    }

    [Theory]
    [InlineData(0, 0, 0, 0, 48, 36, 1, 16, 12)]       // stretched as a whole, the rim with it
    [InlineData(12, 6, 12, 6, 48, 36, 1, 8, 4)]       // beside borders the rim keeps its size
    [InlineData(12, 6, 12, 6, 48, 36, 1.5, 12, 6)]
    [InlineData(12, 0, 12, 0, 48, 24, 1, 16, 8)]      // width only, twice as high
    public void TheBodyFillsItsPlaceAndTheRestIsPaintedAround(float left, float top, float right, float bottom, float width, float height, float scale, int rimWidth, int rimHeight)
    {
        using var bitmap = new SKBitmap(200, 150);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        canvas.DrawSprite(raster, Rimmed(new Borders(left, top, right, bottom)), SKRect.Create(40, 40, width, height));

        var body = SKRectI.Round(SKRect.Create(40 * scale, 40 * scale, width * scale, height * scale));
        Assert.Equal(body, Extent(bitmap, SKColors.Lime));
        Assert.Equal(SKRectI.Inflate(body, rimWidth, rimHeight), Extent(bitmap, SKColors.Red));
    }

    static SKRectI Extent(SKBitmap bitmap, SKColor color)
    {
        var found = SKRectI.Empty;
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y) == color) found = found.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(found, SKRectI.Create(x, y, 1, 1));
        return found;
    }

    class Untouched : Component, IMeshEffect
    {
        public void Change(Mesh mesh) { }
    }

    [Theory]
    [InlineData(ImageType.Simple, 24, 12, 1)]
    [InlineData(ImageType.Sliced, 96, 60, 1)]
    [InlineData(ImageType.Filled, 24, 12, .5f)]
    public void AnImageLooksTheSameWhenItIsDrawnWithAMesh(ImageType type, int width, int height, float amount)
    {
        using var game = new Headless(new() { Screen = new VirtualScreen(200, 150) });
        var canvas = SceneObject.Create("canvas").Add<Canvas>();
        canvas.Reference = new(200, 150);
        var image = SceneObject.Create("image", canvas.Owner).Add<Image>();
        (image.Sprite, image.Type, image.FillMethod, image.FillAmount) = (Rimmed(new Borders(12, 6, 12, 6)), type, FillMethod.Horizontal, amount);
        image.Box.SizeDelta = new(width, height);
        using var before = SKBitmap.FromImage(game.Draw(1));
        image.Owner.Add<Untouched>();
        image.Changed();
        using var after = SKBitmap.FromImage(game.Draw(1));
        Assert.Equal(SKRectI.Create(100 - width / 2, 75 - height / 2, (int)(width * amount), height), Extent(before, SKColors.Lime));
        Assert.Equal(Extent(before, SKColors.Lime), Extent(after, SKColors.Lime));
        Assert.Equal(Extent(before, SKColors.Red), Extent(after, SKColors.Red));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 1)]
    [InlineData(-90, 0.5f)]
    public void ALargePictureInItsOwnColourAndTurnLooksAsBefore(float turn, float alpha)
    {
        using var game = new Headless(new() { Screen = new VirtualScreen(300, 300) });
        var canvas = SceneObject.Create("canvas").Add<Canvas>();
        canvas.Reference = new(300, 300);
        var image = SceneObject.Create("image", canvas.Owner).Add<Image>();
        (image.Sprite, image.Color, image.Box.SizeDelta, image.Box.Rotation) = (Rimmed(default), new Color(0.5f, 0.8f, 1, alpha), new(200, 160), new(0, 0, turn));

        using var first = new SKBitmap(300, 300);
        using var display = new SKCanvas(first);
        display.Clear(SKColors.Black);
        game.World.Draw(display, 1);
        using var settled = SKBitmap.FromImage(game.Draw(1));
        foreach (var (x, y) in new[] { (150, 150), (150, 62), (62, 150), (150, 238), (238, 150), (20, 20), (150, 30), (30, 150) })
        {
            var (before, after) = (first.GetPixel(x, y), settled.GetPixel(x, y));
            Assert.True(Math.Abs(before.Red - after.Red) < 3 && Math.Abs(before.Green - after.Green) < 3, $"{before} {after} at {x} {y}");
        }
    }

    [Fact]
    public void WorkersDrawWhatIsMadeReadyAlsoWhereItIsHidden()
    {
        using var game = new Headless(new() { Screen = new VirtualScreen(200, 150) });
        var canvas = SceneObject.Create("canvas").Add<Canvas>();
        game.Draw(1).Dispose();
        var readers = new System.Collections.Concurrent.ConcurrentBag<Thread>();
        var image = SceneObject.Create("image", canvas.Owner).Add<Image>();
        image.Sprite = new Sprite("framed", new(40, 20), default, default, () =>
        {
            readers.Add(Thread.CurrentThread);
            return Framed(default).Picture;
        });
        (image.Owner.ActiveSelf, image.Box.Scale, image.Box.SizeDelta) = (false, default, new(40, 20));
        game.World.PreparePictures(canvas.Owner);
        game.RunUntil(() => !readers.IsEmpty);
        // It has only begun to read.
        game.World.FinishPictures();
        (image.Owner.ActiveSelf, image.Box.Scale) = (true, Vector3.One);
        game.Draw(1).Dispose();
        Assert.NotSame(Thread.CurrentThread, Assert.Single(readers));
    }

    [Fact]
    public void ANewScreensPicturesAreDrawnTogetherAndHiddenOnesNotAtAll()
    {
        using var game = new Headless(new() { Screen = new VirtualScreen(200, 150) });
        var canvas = SceneObject.Create("canvas").Add<Canvas>();
        using var meeting = new Barrier(2);
        var met = new System.Collections.Concurrent.ConcurrentBag<(string, bool)>();
        foreach (var name in new[] { "hidden", "first", "second", "clear" })
        {
            var image = SceneObject.Create(name, canvas.Owner).Add<Image>();
            image.Sprite = new Sprite(name, new(40, 20), default, default, () =>
            {
                met.Add((name, meeting.SignalAndWait(TimeSpan.FromMinutes(1))));
                return Framed(default).Picture;
            });
            (image.Owner.ActiveSelf, image.Box.SizeDelta) = (name != "hidden", new(40, 20));
            if (name == "clear") image.Alpha = 0;
        }
        game.Draw(1).Dispose();
        Assert.Equal([("first", true), ("second", true)], met.Order());
    }

    [Fact]
    public void APictureThatWorkersHaveYetToDrawIsDrawnOnlyOnce()
    {
        using var workers = new Workers();
        using var busy = new ManualResetEventSlim();
        for (var worker = 0; worker < workers.MaximumConcurrencyLevel; worker++) workers.Run(busy.Wait);
        using var shared = new SpriteRaster(workers);
        var sprite = Framed(default);
        shared.Prepare(new(sprite, new(40, 20), SKColors.White));
        // It pops up before anybody had time for it.
        var grown = new[] { .6f, .8f, 1 }.Select(density => shared.Get(sprite, density)).Distinct().ToArray();
        busy.Set();
        Assert.Equal((40, 40 * 20 * 4), (Assert.Single(grown).Image.Width, shared.Memory));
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
    public void ALineStretchedOverTheScreenIsDrawnNoThicker()
    {
        var (image, _) = raster.Get(Framed(default), new SKSizeI(400, 20));
        Assert.Equal((640, 20), (image.Width, image.Height));
    }

    [Fact]
    public void OverTheBudgetOnlyWhatIsNotShownIsLetGo()
    {
        using var small = new SpriteRaster { Budget = 2 * 40 * 20 * 4 };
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
        Assert.Equal(40, small.Get(sprites[0], 1).Image.Width);
    }

    SKSizeI Shown(Sprite sprite, float density)
    {
        var image = raster.Get(sprite, density).Image;
        raster.EndFrame();
        return new SKSizeI(image.Width, image.Height);
    }
}

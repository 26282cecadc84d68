using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>What lies where on the screen, in a scene of 100 x 100 units.</summary>
public sealed class SceneDrawingTests : IDisposable
{
    static readonly Color red = Color.Parse("#ff0000"), green = Color.Parse("#00ff00"), blue = Color.Parse("#0000ff");

    readonly Headless game = new(new() { Screen = new VirtualScreen(100, 100) });
    readonly SceneObject canvas = SceneObject.Create("canvas");

    public SceneDrawingTests() => canvas.Add<Canvas>().Reference = new(100, 100);

    public void Dispose() => game.Dispose();

    SceneObject Area(Color color, float x, float y, float size, SceneObject? parent = null)
    {
        var node = SceneObject.Create("area", parent ?? canvas);
        (node.Box.AnchoredPosition, node.Box.SizeDelta) = (new(x, y), new(size));
        node.Add<Image>().Color = color;
        return node;
    }

    /// <summary>Colours at places seen from the middle, y upward.</summary>
    string Look(params (int X, int Y)[] places)
    {
        using var image = game.Draw(1);
        using var pixels = SKBitmap.FromImage(image);
        return string.Join(" ", places.Select(place => Name(pixels.GetPixel(50 + place.X, 49 - place.Y))));
    }

    static string Name(SKColor color) =>
        color == SKColors.Red ? "red" : color == SKColors.Lime ? "green" : color == SKColors.Blue ? "blue" : color == SKColors.Black ? "-" : color.ToString();

    [Fact]
    public void A_wide_window_shows_the_latest_surround_dimmed_with_the_screen()
    {
        Area(green, 0, 0, 300);
        Surround first = Add(SKColors.Red), latest = Add(SKColors.Blue);
        Assert.Equal("blue green blue", LookWide());
        var mask = Area(Color.Black.WithAlpha(0.45f), 0, 0, 300);
        mask.Add<SurroundDim>();
        Assert.Equal("#ff000099 #ff008c00 #ff000099", LookWide());
        // One window may dim it over another; the darker one counts.
        var lighter = Area(Color.Black.WithAlpha(0), 0, 0, 300);
        lighter.Add<SurroundDim>();
        Assert.Equal("#ff000099 #ff008c00 #ff000099", LookWide());
        lighter.ActiveSelf = false;
        Assert.Equal("#ff000099 #ff008c00 #ff000099", LookWide());
        mask.ActiveSelf = latest.Owner.ActiveSelf = false;
        // One gives way to the other.
        Assert.Equal("blue green blue", LookWide());
        game.Run(0.3);
        Assert.Equal("red green red", LookWide());

        Surround Add(SKColor color)
        {
            using var recorder = new SKPictureRecorder();
            recorder.BeginRecording(SKRect.Create(70, 100)).Clear(color);
            var surround = SceneObject.Create("surround", canvas).Add<Surround>();
            surround.Picture = new Sprite($"{color}", new SKSize(70, 100), recorder.EndRecording());
            return surround;
        }

        string LookWide()
        {
            using var image = game.DrawWindow(300, 100);
            using var pixels = SKBitmap.FromImage(image);
            return string.Join(" ", new[] { 3, 150, 296 }.Select(x => Name(pixels.GetPixel(x, 50))));
        }
    }

    [Fact]
    public void Later_siblings_and_higher_canvases_lie_in_front()
    {
        var back = Area(red, 0, 0, 60);
        Area(green, 10, 10, 20);
        Assert.Equal("green red -", Look((10, 10), (-20, -20), (40, 40)));
        back.ToLast();
        Assert.Equal("red", Look((10, 10)));
        var front = Area(blue, 10, 10, 20, canvas.Children[0]);
        front.Box.AnchoredPosition = Vector2.Zero;
        (front.Add<Canvas>().OverrideOrder, front.Get<Canvas>()!.Order) = (true, 51);
        Assert.Equal("blue", Look((10, 10)));
        front.Get<Canvas>()!.Order = -1;
        Assert.Equal("red", Look((10, 10)));
    }

    sealed class Counted : Graphic
    {
        public int Drawn;

        public override void Draw(Painter painter)
        {
            Drawn++;
            painter.Fill(SKRect.Create(Box.Size.X, Box.Size.Y));
        }
    }

    [Fact]
    public void What_a_picture_hides_is_drawn_again_as_soon_as_it_can_be_seen()
    {
        var behind = SceneObject.Create("behind", canvas).Add<Counted>();
        (behind.Color, behind.Box.SizeDelta) = (red, new(100));
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(new SKRect(0, 0, 100, 100)).Clear(SKColors.Lime);
        var cover = Area(Color.White, 0, 0, 120);
        cover.Get<Image>()!.Sprite = new Sprite("cover", new(100, 100), recorder.EndRecording());
        Look((0, 0));
        var before = behind.Drawn;
        Assert.Equal("green green", Look((0, 0), (-49, 0)));
        Assert.Equal(before, behind.Drawn);

        cover.Box.AnchoredPosition = new(30, 0);
        Assert.Equal("green red", Look((0, 0), (-49, 0)));
        cover.Box.AnchoredPosition = default;
        Look((0, 0));
        cover.ActiveSelf = false;
        Assert.Equal("red", Look((0, 0)));
        cover.ActiveSelf = true;
        Look((0, 0));
        canvas.Add<Group>().Alpha = 0.5f;
        Assert.NotEqual("green", Look((0, 0)));
        canvas.Get<Group>()!.Alpha = 1;
        Look((0, 0));
        behind.Owner.ToLast();
        Assert.Equal("red", Look((0, 0)));
    }

    [Fact]
    public void Clips_cut_also_when_they_are_mirrored_and_turned()
    {
        var window = SceneObject.Create("window", canvas);
        window.Box.SizeDelta = new(40, 20);
        window.Add<Clip>();
        Area(red, 15, 0, 30, window);
        Assert.Equal("red - - -", Look((10, 0), (-10, 0), (25, 0), (10, 12)));
        window.Box.Scale = new(-1, 1, 1);
        Assert.Equal("- red", Look((10, 0), (-10, 0)));
        window.Box.Rotation = new(0, 0, 90);
        Assert.Equal("red -", Look((0, -10), (0, 10)));
        // By the painted shape, here a round one.
        window.Box.Rotation = Vector3.Zero;
        window.Box.SizeDelta = new(40);
        window.Add<Image>().Sprite = game.World.Assets.Sprite("parts-screens/disc");
        (window.Get<Clip>()!.ByGraphic, window.Get<Clip>()!.ShowGraphic) = (true, false);
        window.Children[0].Box.SizeDelta = new(100);
        Assert.Equal("red -", Look((0, 0), (18, 18)));
    }

    [Fact]
    public void Groups_fade_all_below_them_and_scale_0_hides()
    {
        var outer = SceneObject.Create("outer", canvas);
        outer.Add<Group>().Alpha = 0.5f;
        var area = Area(red, 0, 0, 40, outer);
        Assert.Equal("#ff800000", Look((0, 0)));
        area.Add<Group>().IgnoreParents = true;
        Assert.Equal("red", Look((0, 0)));
        outer.Box.Scale = Vector3.Zero;
        Assert.Equal("-", Look((0, 0)));
    }

    [Theory]
    [InlineData(FillMethod.Horizontal, 0, true, "red red - -")]
    [InlineData(FillMethod.Vertical, 1, true, "red - - red")]
    [InlineData(FillMethod.Radial360, 2, true, "- - red red")]
    [InlineData(FillMethod.Radial360, 2, false, "red red - -")]
    [InlineData(FillMethod.Radial360, 0, true, "red red - -")]
    [InlineData(FillMethod.Radial180, 0, true, "red red - -")]
    [InlineData(FillMethod.Radial180, 0, false, "- - red red")]
    public void A_half_filled_image_shows_its_half(FillMethod method, int origin, bool clockwise, string quarters)
    {
        var image = Area(red, 0, 0, 80).Get<Image>()!;
        (image.Type, image.FillMethod, image.FillOrigin, image.FillClockwise, image.FillAmount) = (ImageType.Filled, method, origin, clockwise, 0.5f);
        Assert.Equal(quarters, Look((-20, 20), (-20, -20), (20, -20), (20, 20)));
    }

    sealed class FlipColors : Component, IMeshEffect
    {
        public void Change(Mesh mesh)
        {
            for (var i = 0; i < mesh.Vertices.Count; i++)
                mesh.Vertices[i] = mesh.Vertices[i] with { Position = mesh.Vertices[i].Position * 0.5f, Color = green };
        }
    }

    [Fact]
    public void Mesh_effects_and_materials_change_how_a_graphic_looks()
    {
        var node = Area(red, 0, 0, 80);
        node.Add<FlipColors>();
        Assert.Equal("green -", Look((0, 0), (30, 0)));
        var second = node.Add<FlipColors>();
        Assert.Equal("-", Look((15, 0)));
        second.Enabled = false;
        Assert.Equal("green", Look((15, 0)));
        node.Get<FlipColors>()!.Enabled = false;
        Assert.Equal("red", Look((30, 0)));
        var grey = new Material("Grey") { ["strength"] = 1 };
        node.Get<Image>()!.Material = grey;
        var look = Look((0, 0));
        Assert.Empty(game.Errors);
        Assert.Equal("#ff4c4c4c", look);
        grey["strength"] = 0;
        Assert.Equal("red", Look((0, 0)));
        foreach (var shader in game.World.Assets.List("Shaders/", ".sksl")) Assert.NotNull(game.World.Assets.Shader(shader["Shaders/".Length..]));
        Assert.Empty(game.Errors);
    }

    sealed class Broken : Graphic
    {
        public override void Draw(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(SKRect.Create(10, 10));
            throw new FormatException("on purpose");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_graphic_that_fails_leaves_the_rest_of_its_frame_whole(bool hasMaterial)
    {
        var broken = SceneObject.Create("broken", canvas).Add<Broken>();
        (broken.Box.SizeDelta, broken.Material) = (new(100), hasMaterial ? new("Grey") : null);
        Area(green, 0, 0, 100);
        using var frame = new SKBitmap(100, 100);
        using (var display = new SKCanvas(frame)) game.World.Draw(display, 1);
        Assert.Single(game.Errors);
        Assert.Equal("green", Name(frame.GetPixel(10, 10)));
    }

    [Fact]
    public void A_still_picture_is_not_drawn_again()
    {
        var node = Area(red, 0, 0, 80);
        Look((0, 0));
        game.Step(5);
        Assert.False(game.World.NeedsDraw);
        node.Box.AnchoredPosition += Vector2.One;
        Assert.True(game.World.NeedsDraw);
    }
}

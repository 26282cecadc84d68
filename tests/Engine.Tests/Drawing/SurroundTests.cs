using SkiaSharp;

namespace Engine.Tests;

public sealed class SurroundTests
{
    [Fact]
    public void No_bright_seam_stands_where_a_darkened_screen_ends_within_a_pixel()
    {
        using var game = new Headless(new() { Screen = new VirtualScreen(100, 150) });
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(70, 100)).Clear(SKColors.White);
        var canvas = SceneObject.Create("canvas");
        canvas.Add<Canvas>().Reference = new(100, 150);
        canvas.Add<Surround>().Picture = new Sprite("white", new SKSize(70, 100), recorder.EndRecording());
        Fill(Color.White, 200);
        Fill(Color.Black, 100).Add<SurroundDim>();

        // The screen is 66.7 pixels wide there.
        using var image = game.DrawWindow(300, 100);
        using var pixels = SKBitmap.FromImage(image);
        var beside = pixels.GetPixel(0, 50);
        Assert.Equal([beside, SKColors.Black], Enumerable.Range(0, 300).Select(x => pixels.GetPixel(x, 50)).Distinct());

        SceneObject Fill(Color color, int width)
        {
            var area = SceneObject.Create("area", canvas);
            area.Box.SizeDelta = new(width, 150);
            area.Add<Image>().Color = color;
            return area;
        }
    }
}

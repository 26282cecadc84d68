/*
 * Checks the transition that lays the old screen over the new one and fades it away. Each test
 * paints the screen red, calls SceneChange.Play, and only then turns it green, so red pixels are
 * the old picture and green ones the new. One test follows the styles over time, the other checks
 * where the old picture lies in a window drawn in memory.
 */
using Engine;
using SkiaSharp;

namespace WordSort.Tests;

public sealed class SceneChangeTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>The colours at the top, a little below the middle, and at the bottom.</summary>
    string Look()
    {
        // At a tenth of the size the picture is 108 pixels wide, so x = 54 is its middle column.
        // Red reads as o, green as n, and any mixture as ~.
        using var image = stage.Game.Draw(0.1f);
        using var pixels = SKBitmap.FromImage(image);
        return string.Concat(new[] { 1, 130, 238 }.Select(y => pixels.GetPixel(54, y)).Select(color => color == SKColors.Red ? 'o' : color == SKColors.Lime ? 'n' : '~'));
    }

    [Theory]
    [InlineData(SceneChangeStyle.GlazeOn, "n~o")]
    [InlineData(SceneChangeStyle.GlazeOff, "o~n")]
    [InlineData(SceneChangeStyle.Sun, "~no")]
    [InlineData(SceneChangeStyle.Fired, "nno")]
    public void The_old_screen_gives_way_in_a_fifth_of_a_second_and_takes_the_touches_until_then(SceneChangeStyle style, string halfway)
    {
        var presses = 0;
        var screen = stage.Add<Button>("screen", set: button => button.Clicked += () => presses++);
        var image = screen.Get<Image>()!;
        (image.Box.SizeDelta, image.Color) = (new(1080, 2405), Color.Parse("#ff0000"));
        Assert.Equal("ooo", Look());

        // Must come before the change of colour, as it is the red screen that has to be kept.
        SceneChange.Play(style);
        image.Color = Color.Parse("#00ff00");
        Assert.Equal("ooo", Look());
        // This tap falls on the overlay; the count stays 0 until the tap after the overlay has
        // gone.
        stage.Game.Tap("Canvas/screen");
        stage.Game.Run(SceneChange.Seconds / 2 - 2 / 60.0);
        Assert.Equal(halfway, Look());
        stage.Game.Run(SceneChange.Seconds / 2 + 0.05);
        Assert.Equal("nnn", Look());
        Assert.Null(stage.Game.World.Find(nameof(SceneChange)));
        Assert.Equal(0, presses);
        stage.Game.Tap("Canvas/screen");
        Assert.Equal(1, presses);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.15f)]
    public void A_window_that_is_drawn_in_memory_keeps_the_old_screen_as_it_was_shown_and_where_also_in_another_size(float density)
    {
        // Blue pixels left free on both sides, which show a picture that is shifted or has the
        // wrong width.
        const int beside = 16;
        var image = stage.Add<Image>("screen");
        (image.Box.SizeDelta, image.Color) = (new(1080, 2405), Color.Parse("#ff0000"));
        // Drawn before Play, so that there is a shown window whose picture and place can be kept.
        using var before = DrawWindow(0.1f);

        SceneChange.Play(SceneChangeStyle.GlazeOn);
        image.Color = Color.Parse("#00ff00");
        stage.Game.Step();
        using var after = DrawWindow(density);
        using var pixels = SKBitmap.FromImage(after.Snapshot());
        var width = (int)(1080 * density);
        // The pixels just outside and just inside both edges. At density 0.1 the width is 108, so
        // x is 15, 16, 123 and 124; at 0.15 it is 162, and the right pair is 177 and 178.
        Assert.Equal([SKColors.Blue, SKColors.Red, SKColors.Red, SKColors.Blue],
            new[] { beside - 1, beside, beside + width - 1, beside + width }.Select(x => pixels.GetPixel(x, pixels.Height / 2)));

        SKSurface DrawWindow(float density)
        {
            var window = SKSurface.Create(new SKImageInfo((int)(1080 * density) + 2 * beside, (int)(2400 * density)));
            window.Canvas.Clear(SKColors.Blue);
            // Moved before it is scaled, so the margin stays 16 pixels at every density. The
            // caller disposes of the surface.
            window.Canvas.Translate(beside, 0);
            window.Canvas.Scale(density);
            stage.Game.World.Draw(window.Canvas, density);
            return window;
        }
    }
}

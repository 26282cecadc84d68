/*
 * Covers which finger a button listens to and how its highlight changes the drawn colour. Make
 * builds the button in the running Game, and clicks counts its clicks next to the local list of
 * down and up events.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class ButtonTests
{
    [Fact]
    public void One_finger_at_a_time_and_none_blocks_the_next()
    {
        var heard = new List<string>();
        var button = Make<SingleDButton>();
        // A later AddDownEvent takes the place of the earlier one, so "replaced" is never heard.
        button.AddDownEvent(() => heard.Add("replaced"));
        button.AddDownEvent(() => heard.Add("down"));
        button.AddUpEvent(() => heard.Add("up"));
        var at = Game.PointAt("Canvas/Button");
        Game.Press(at, finger: 1);
        Game.Press(at, finger: 2);
        Game.Release(at, finger: 2);
        // The second finger's press and release go unheard while the first still holds the button.
        Assert.Equal((1, 0), (heard.Count, clicks));
        Game.Release(at, finger: 1);
        Assert.Equal(1, clicks);

        // Slid off with one finger, pressed with another.
        Game.Press(at, finger: 1);
        // Released away from the button, the press ends with "up" but without a click.
        Game.Release(new(5, 5), finger: 1);
        Game.Press(at, finger: 2);
        Game.Release(at, finger: 2);
        Assert.Equal(2, clicks);
        Assert.Equal(["down", "up", "down", "up", "down", "up"], heard);
    }

    [Fact]
    public void It_lights_up_what_can_be_lit()
    {
        var button = Make<DButton>(set: made => (made.Get<Image>()!.Color, made.Get<Image>()!.Material) = (Color.Parse("#404040"), new("Vornik/UI/UIHighlight")));
        button.SetHighlight(false);
        Assert.Equal(0x40, Brightness());
        button.SetHighlight(true);
        // Lighting up changes nothing until highlightValue is set; with 2 the red channel doubles
        // from 0x40 to 0x80.
        Assert.Equal(0x40, Brightness());
        button.highlightValue = 2;
        button.SetHighlight(true);
        Assert.Equal(0x80, Brightness());

        int Brightness()
        {
            using var picture = Game.Draw(density: 0.1f);
            using var pixels = SkiaSharp.SKBitmap.FromImage(picture);
            return pixels.GetPixel(pixels.Width / 2, pixels.Height / 2).Red;
        }
    }
}

/*
 * Checks how panels, page heads, buttons and the canvas adapt to a notch and to the height of the
 * screen. Each test builds its own Stage with that notch or height, adds the component to a fresh
 * object and reads the resulting anchors, offsets or scale. The set callback gives a component its
 * values and children while it is being added.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class FittingTests
{
    /// <summary>
    /// Anchors are shares of the height 2405. A notch of 80 with 20 given back ends at 2345 / 2405;
    /// a notch of 120 given back whole ends at 1, the top edge.
    /// </summary>
    [Theory]
    [InlineData(80, 100, 20)]
    [InlineData(120, 100, 120)]
    [InlineData(120, 0, 0)]
    public void A_panel_keeps_below_the_notch(int notch, float offset, float above)
    {
        using var stage = new Stage(notch: notch);
        var panel = stage.Add<FitNotchPanel>("Panel", set: made => made.MoveOffset = offset);
        Assert.Equal(Vector2.Zero, panel.Box.AnchorMin);
        Assert.Equal(new Vector2(1, (2405 - notch + above) / 2405), panel.Box.AnchorMax);
        var safe = stage.Add<SafeAreaPanel>("Safe", set: made => made.offsetY = 10);
        Assert.Equal((2405f - notch + 40) / 2405, safe.Box.AnchorMax.Y, 0.0001f);
    }

    /// <summary>
    /// The head stays at -146 until the notch is deeper than that, and the content keeps 142 below
    /// it. The button goes to 10 less than the notch, so 186 gives -176.
    /// </summary>
    [Theory]
    [InlineData(0, -146, -288, -20)]
    [InlineData(146, -146, -288, -136)]
    [InlineData(186, -186, -328, -176)]
    public void Heads_and_buttons_give_way_only_as_far_as_they_must(int notch, float top, float content, float button)
    {
        using var stage = new Stage(notch: notch);
        var page = stage.Add<TabBG>("Page", set: made =>
        {
            SceneObject.Create("Top", made.Owner);
            SceneObject.Create("Content", made.Owner).Box.Stretch();
        });
        var fit = stage.Canvas.Add<FitFullScreenBtn>();
        fit.fitBtnList = [stage.Add<Image>("Button", new(30, -20)).Box];
        stage.Game.Step();
        Assert.Equal((top, content), (page.Owner.Find("Top")!.Box.AnchoredPosition.Y, page.Owner.Find("Content")!.Box.OffsetMax.Y));
        Assert.Equal(new Vector2(30, button), fit.fitBtnList[0].AnchoredPosition);
    }

    /// <summary>
    /// At 9:16 (1920) and on squarer screens the panel takes its own offset and scale. At 2160 the
    /// offset is gone and the scale is 2160 / 2405, or 0.898.
    /// </summary>
    [Theory]
    [InlineData(1920, 10, 0.5f)]
    [InlineData(2160, 0, 0.898f)]
    [InlineData(2405, 0, 1)]
    [InlineData(1500, 10, 0.5f)]
    public void Places_and_sizes_follow_the_shape_of_the_screen(int height, float y, float scale)
    {
        using var stage = new Stage(height);
        var panel = stage.Add<AdaptPanel>("Panel", set: made => (made.offset_9_16, made.scale_9_16, made.isScale) = (new(0, 10, 0), new(0.5f), true));
        Assert.Equal((y, scale), (panel.Box.AnchoredPosition.Y, MathF.Round(panel.Box.Scale.X, 3)));
        stage.Canvas.Add<FitCanvas>();
        Assert.Equal(height == 1500 ? 1450 : 1080, stage.Canvas.Get<Canvas>()!.Reference.X);
    }
}

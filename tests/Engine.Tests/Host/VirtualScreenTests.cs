/*
 * Checks how a VirtualScreen picks its height for a window, and how it maps between window pixels
 * and its own units. The second test fits a screen of 1080 x 2405 units first, because density,
 * offset and both mappings follow from that call.
 */
using System.Drawing;
using System.Numerics;

namespace Engine.Tests;

public class VirtualScreenTests
{
    /// <summary>
    /// The height is 1080 * height / width, held between 1920 and 2520. 445 x 990 would give 2403
    /// but snaps to the design's 2405; 1280 x 800 would give 675 and gets 1920, as does an empty
    /// window.
    /// </summary>
    [Theory]
    [InlineData(450, 1002, 2405)]   // the design's shape, but for the last pixel
    [InlineData(445, 990, 2405)]
    [InlineData(540, 960, 1920)]
    [InlineData(540, 1080, 2160)]
    [InlineData(1280, 800, 1920)]   // no phone is that wide
    [InlineData(300, 1000, 2520)]   // or that narrow
    [InlineData(0, 0, 1920)]
    public void The_window_sets_the_height_within_the_shapes_of_phones(int width, int height, int expected) =>
        Assert.Equal(expected, VirtualScreen.HeightFor(width, height));

    /// <summary>
    /// The tighter direction sets the density and the rest is split: 1540 pixels less about 540
    /// leave 500 on each side.
    /// </summary>
    [Theory]
    [InlineData(540, 1202, 0.5f, 0, 0)]
    [InlineData(2160, 4810, 2f, 0, 0)]
    [InlineData(1540, 1202, 0.5f, 500, 0)]
    [InlineData(540, 1602, 0.5f, 0, 200)]
    public void The_screen_is_centred_and_positions_map_back(int width, int height, float density, int left, int top)
    {
        var screen = new VirtualScreen();
        screen.Fit(width, height);

        Assert.Equal(density, screen.Density, 0.001f);
        Assert.Equal(new Point(left, top), screen.Offset);
        // Display y runs down and screen y up, so the upper left corner is (0, 2405). Whole-pixel
        // offsets cost a few units at density 0.5, hence the tolerances.
        Assert.Equal(0, Vector2.Distance(new Vector2(0, 2405), screen.FromDisplay(left, top)), 1f);
        Assert.Equal(0, Vector2.Distance(new Vector2(1080, 0), screen.FromDisplay(width - left, height - top)), 3f);
        var anywhere = new Vector2(123, 456);
        var display = screen.ToDisplay(anywhere);
        Assert.Equal(0, Vector2.Distance(anywhere, screen.FromDisplay(display.X, display.Y)), 0.01f);
        Assert.False(screen.Contains(screen.FromDisplay(left - 2, top + 9)));
    }
}

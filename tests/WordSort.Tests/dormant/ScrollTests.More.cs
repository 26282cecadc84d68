/*
 * Swipes and steers a paged scroll area, lets the game run on, and compares the offset with whole
 * page widths, to within one unit.
 */
using System.Numerics;

namespace WordSort.Tests;

public sealed partial class ScrollTests
{
    [Theory]
    [InlineData(-190, 1)]
    [InlineData(-210, 2)]
    [InlineData(-590, 2)]
    [InlineData(210, 0)]
    public void A_short_swipe_turns_one_page(float way, int expected)
    {
        view.Add<LoopListViewEasySnap>().m_view = area;
        // Swipes begin on page 1: -190 is too short to leave it, -210 and even -590 reach page 2
        // and no further, and 210 goes back to 0.
        area.Offset = new(PageWidth, 0);
        Game.Drag("Canvas/View", new Vector2(way, 0));
        Game.Run(1.2);
        Assert.Equal(expected * PageWidth, area.Offset.X, 1f);
    }

    [Fact]
    public void What_fits_does_not_scroll()
    {
        view.Add<ScrollViewAdapter>().offsetX = 40;
        area.Vertical = true;
        Game.Step(2);
        Assert.Equal((true, false), (area.Horizontal, area.Vertical));
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(4, 4)]
    public void A_part_of_the_content_comes_to_the_middle(int page, int expected)
    {
        area.Nevigate(view.Find($"Content/Page {page}")!.Box);
        Game.Run(1);
        Assert.Equal(expected * PageWidth, area.Offset.X, 1f);
        // Asking again for a page already in the middle must not move it.
        area.Nevigate(view.Find($"Content/Page {page}")!.Box);
        Game.Run(0.3);
        Assert.Equal(expected * PageWidth, area.Offset.X, 1f);
    }
}

/*
 * Tests the scrolling player list: where a row lies and whether it is in view, an object inserted
 * between rows, and the animated removal of a row. The tests change the shared list, let the game
 * step or run so that the layout settles, and then compare world positions, in which Y falls from
 * row to row.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class PlayerListTests
{
    [Fact]
    public void A_row_knows_its_place_in_the_list()
    {
        list.ScrollToRow(200, RowPlace.Center);
        game.Step();
        Assert.Equal(list.GetRowScrollPosition(200, RowPlace.Center), list.VerticalNormalizedPosition, 0.001f);
        // The first ten rows are seen from the top, the last ten from the end.
        Assert.Equal((false, true, true, false), (list.IsShowAdsorb(8, false), list.IsShowAdsorb(9, false), list.IsShowAdsorb(390, true), list.IsShowAdsorb(391, true)));
        // Three rows fit into the view, so the position reads 1 and even row 0 is not reported as
        // out of sight.
        list.RowCount = 3;
        Assert.Equal((1f, false), (list.VerticalNormalizedPosition, list.IsShowAdsorb(0, true)));
        Card(list.GetItem(0)!).ShowEmptyUser();
        Assert.False(Card(list.GetItem(0)!).m_head.headIcon.Enabled);
    }

    [Fact]
    public void Something_may_stand_between_two_rows()
    {
        var (offer, head) = (SceneObject.Create("Offer", place), SceneObject.Create("Head", place));
        (offer.Box.SizeDelta, head.Box.SizeDelta) = (new(800, 300), new(1000, 200));
        float Top(int row) => list.GetItem(row)!.Box.WorldPosition.Y;
        var first = Top(0);
        list.FirstChildObj = head.Box;
        list.SetRowCountAndInsert(50, 2, offer.Box, toTop: true);
        game.Step(2);
        // Rows are 150 high, so what is left of the stride is the space between neighbours.
        const int gap = Stride - 150;
        // The head's 200 and one gap push row 0 down. Row 3 lies a stride below row 2, plus the
        // offer's 300 and one more gap.
        Assert.Equal([first - 200 - gap, Top(0) - 2 * Stride, Top(2) - Stride - 300 - gap], [Top(0), Top(2), Top(3)]);
        // Positions are box centres: half a row (75), the gap, then half the offer (150).
        Assert.Equal(Top(2) - 75 - gap - 150, offer.Box.WorldPosition.Y, 0.1f);
        Assert.Equal("Player 3", Card(list.GetItem(3)!).Owner.GetInChildren<EmojiText>().First(text => text.Owner.Active).Content);
        // Out of view and back.
        list.ScrollToRow(40, RowPlace.Top);
        game.Step(2);
        // The offer may be switched off or merely moved away; if active, it must be at least five
        // strides up.
        Assert.False(offer.Active && offer.Box.WorldPosition.Y < 10 * Stride / 2);
        list.ScrollToRow(0, RowPlace.Top);
        game.Step(2);
        Assert.Equal(Top(2) - 75 - gap - 150, offer.Box.WorldPosition.Y, 0.1f);

        // Index -1 without a box takes the offer out again, and the rows return to even strides.
        list.SetRowCountAndInsert(50, -1, null, toTop: true);
        game.Step(2);
        Assert.Equal(Top(0) - 3 * Stride, Top(3));
        Assert.False(offer.Active);
    }

    [Fact]
    public void A_row_goes_and_the_others_close_the_gap()
    {
        var (place, closed) = (list.GetItem(1)!.Box.WorldPosition, false);
        var next = list.GetItem(2)!.Box;
        // The callback runs once the next row has reached the freed place, and it is the caller
        // who lowers RowCount there.
        list.RemoveItemWithAnim(1, () =>
        {
            closed = true;
            Assert.Equal(place.Y, next.WorldPosition.Y, 0.1f);
            list.RowCount--;
        });
        game.Run(0.4);
        Assert.False(closed);
        game.Run(0.2);
        Assert.True(closed);
        Assert.Equal(place, list.GetItem(1)!.Box.WorldPosition);
        // Row 300 is not on screen, so there is nothing to animate and the callback runs before
        // the call returns.
        list.RemoveItemWithAnim(300, () => closed = false);
        Assert.False(closed);
    }
}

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
        list.RowCount = 3;
        Assert.Equal((1f, false), (list.VerticalNormalizedPosition, list.IsShowAdsorb(0, true)));
        Card(list.GetItem(0)!).ShowEmptyUser();
        Assert.False(Card(list.GetItem(0)!).m_head.headIcon.Enabled);
    }
}

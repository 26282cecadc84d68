/*
 * Drives GiftLoopListView, a looping row of three pages, through a headless game with real touches
 * and game time. The constructor builds the view by hand on the Demo scene's canvas, Swipe drags
 * across its middle, and Seen reads which item rests in the centre. The single theory checks the
 * automatic turn first and then both swipe directions, all on the same carousel, so each expected
 * value depends on the one before.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed class CarouselTests : IDisposable
{
    readonly Headless game = new();
    readonly GiftLoopListView carousel;

    sealed class Page : GiftLoopListViewItem
    {
        /// <summary>
        /// Keeps the id of the last item handed to SetData, so Seen can tell which offer a page
        /// carries.
        /// </summary>
        public long Shown;
        public override void SetData(MallItem item) => Shown = item.id;
    }

    public CarouselTests()
    {
        game.World.Scenes.Load("Demo");
        game.Run(0.5);
        var canvas = game.World.Scenes.Active.Objects.First(top => top.Tag == "Canvas");
        var view = SceneObject.Create("Carousel", canvas);
        view.Box.SizeDelta = new(1080, 600);
        view.Add<TouchArea>();
        carousel = view.Add<GiftLoopListView>();
        for (var i = 0; i < 3; i++) carousel.m_items.Add(SceneObject.Create($"Page{i}", view).Add<Page>());
        carousel.m_locationTran = SceneObject.Create("Dots", view);
        carousel.m_locationItemPrecast = SceneObject.Create("Dot", carousel.m_locationTran);
        carousel.m_locationItemPrecast.Add<Image>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>The page in the middle; there is only one at rest.</summary>
    long Seen => Assert.Single(carousel.m_items, page => page.Owner.ActiveSelf) is Page page && page.Box.AnchoredPosition.X == 0 ? page.Shown : -1;

    void Swipe(float way)
    {
        var middle = game.World.Screen.FromWorld(carousel.Box.WorldPosition);
        game.Press(middle);
        // The finger travels in five moves, so the view gets a drag and not one jump; the run
        // after the release lets the page come to rest.
        for (var i = 1; i <= 5; i++) game.MoveTo(middle + new Vector2(way * i / 5, 0));
        game.Release(middle + new Vector2(way, 0));
        game.Run(0.4);
    }

    [Theory]
    [InlineData(1, new[] { 0, 0, 0, 0, 0, 0 })]
    [InlineData(2, new[] { 1, 0, 1, 0, 1, 1 })]
    [InlineData(5, new[] { 1, 2, 1, 0, 4, 4 })]
    public void It_turns_on_and_on_in_both_directions(int offers, int[] expected)
    {
        carousel.OnShowData([.. Enumerable.Range(0, offers).Select(id => new MallItem { id = id })], autoSlide: true);
        Assert.Equal((0, offers > 1), (Seen, carousel.m_locationTran.ActiveSelf));
        // By itself, until the player takes over. A short swipe turns nothing.
        game.Run(5.5);
        Assert.Equal(expected[0], Seen);
        // With five offers the automatic turn leaves page 1; -400 leads to 2, three times +400 to
        // 1, 0 and round to 4, and +150 stays at 4.
        foreach (var (turn, way) in ((float[])[-400, 400, 400, 400, 150]).Index())
        {
            Swipe(way);
            Assert.Equal(expected[turn + 1], Seen);
        }
        game.Run(12);
        Assert.Equal(expected[^1], Seen);
        Assert.Equal(offers > 1 ? offers : 1, carousel.m_locationTran.Children.Count(dot => dot.ActiveSelf));
    }
}

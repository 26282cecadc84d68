/*
 * Checks when a horizontal scroll area calls its drag listeners. The constructor builds a view
 * with five pages in a row, and the test drags it by touch through the headless game.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class ScrollTests : IDisposable
{
    const int Pages = 5, PageWidth = 600;

    readonly Stage stage = new();
    readonly SceneObject view;
    readonly ScrollRectPro area;

    /// <summary>A row of pages, each as wide as the view.</summary>
    public ScrollTests()
    {
        view = SceneObject.Create("View", stage.Canvas);
        view.Box.SizeDelta = new(PageWidth, 400);
        view.Add<TouchArea>();
        var content = SceneObject.Create("Content", view);
        (content.Box.Anchor, content.Box.Pivot, content.Box.SizeDelta) = (new(0, 0.5f), new(0, 0.5f), new(Pages * PageWidth, 400));
        for (var i = 0; i < Pages; i++)
        {
            // Pages are placed by their centres from the left edge of the content: page 0 at 300,
            // page 4 at 2700 of 3000.
            var page = SceneObject.Create("Page " + i, content);
            (page.Box.Anchor, page.Box.AnchoredPosition, page.Box.SizeDelta) = (new(0, 0.5f), new((i + 0.5f) * PageWidth, 0), new(PageWidth, 400));
        }
        area = view.Add<ScrollRectPro>();
        (area.Content, area.Horizontal, area.Vertical) = (content.Box, true, false);
        Game.Step();
    }

    public void Dispose() => stage.Dispose();

    Headless Game => stage.Game;

    [Fact]
    public void Listeners_hear_of_a_drag_in_its_order()
    {
        // The offset is noted with each call, which proves that begin comes before any movement
        // and end after it.
        var heard = new List<(string, float)>();
        area.BeginDrag = _ => heard.Add(("begin", area.Offset.X));
        area.EndDrag = _ => heard.Add(("end", area.Offset.X));
        Game.Drag("Canvas/View", new Vector2(-300, 0));
        Assert.Equal(["begin", "end"], heard.Select(each => each.Item1));
        Assert.Equal(0, heard[0].Item2);
        // Dragging left raises the offset, by no more than the finger's 300.
        Assert.InRange(heard[1].Item2, 200, 300);
        area.ClearDragOnComplete();
        Game.Drag("Canvas/View", new Vector2(-300, 0));
        // The second drag adds nothing, since ClearDragOnComplete took off both listeners.
        Assert.Equal(2, heard.Count);
    }
}

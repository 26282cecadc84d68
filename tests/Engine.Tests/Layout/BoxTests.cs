/*
 * Checks the geometry of boxes (size, offsets, world positions) and the layout groups that place
 * children. Each test hangs its nodes under one root canvas on a screen of 1080 x 1920. Box values
 * are right as soon as they are set, while groups place their children in Layouts.Rebuild or in
 * the next frame, so the tests call Rebuild or Step before they read places. Positions count from
 * the middle, with y upwards.
 */
using System.Globalization;
using System.Numerics;

namespace Engine.Tests;

public sealed class BoxTests : IDisposable
{
    readonly Headless game = new(new() { Screen = new VirtualScreen(1080, 1920) });
    readonly SceneObject canvas = SceneObject.Create("Canvas");

    public BoxTests() => canvas.Add<Canvas>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_root_canvas_fits_the_width_and_its_origin_is_the_middle_of_the_screen()
    {
        Assert.Equal(new Vector2(1080, 1920), canvas.Box.Size);
        // The width becomes the reference's and the height follows the screen's shape: 1920 * 1450
        // / 1080 is about 2578, not 2405.
        canvas.Get<Canvas>()!.Reference = new(1450, 2405);
        Assert.Equal(1450, canvas.Box.Width, 0.01);
        Assert.Equal(1920 * 1450f / 1080, canvas.Box.Height, 0.01);
        var corner = SceneObject.Create("corner", canvas);
        corner.Box.Anchor = Vector2.Zero;
        // World positions stay in screen units whatever the reference is: the corner is at -725 in
        // the canvas, and -725 * 1080 / 1450 = -540.
        Assert.Equal(new Vector3(-540, -960, 0), Round(corner.Box.WorldPosition));
    }

    [Fact]
    public void Anchors_and_pivot_keep_position_and_size_delta()
    {
        var box = SceneObject.Create("box", canvas).Box;
        (box.SizeDelta, box.AnchoredPosition) = (new(100, 50), new(10, 20));
        (box.AnchorMin, box.AnchorMax) = (new(0, 1), new(1, 1));
        // The anchors span the parent's width, so the size delta is added to it: 1080 + 100. In y
        // they meet and the delta is the height.
        Assert.Equal(new Vector2(1180, 50), box.Size);
        // The position less the pivot's share of the size delta: 10 - 50 and 20 - 25.
        Assert.Equal(new Vector2(-40, -5), box.OffsetMin);
        // Moving one corner leaves the other at (60, 45), so the size delta becomes (30, 105).
        // Changing the pivot below must not alter that: 1080 + 30 = 1110.
        box.OffsetMin = new(30, -60);
        Assert.Equal(new Vector2(60, 45), box.OffsetMax);
        Assert.Equal(new Vector2(30, -60), box.OffsetMin);
        box.Pivot = new(0, 1);
        Assert.Equal(new Vector2(1110, 105), box.Size);
        box.LocalPosition = new(5, 6, 7);
        Assert.Equal(new Vector3(5, 6, 7), box.LocalPosition);
    }

    [Fact]
    public void Points_go_through_mirrored_and_turned_boxes_and_back()
    {
        var outer = SceneObject.Create("outer", canvas).Box;
        (outer.Scale, outer.Rotation, outer.AnchoredPosition) = (new(-2, 1, 1), new(0, 0, 90), new(100, 0));
        var inner = SceneObject.Create("inner", canvas.Find("outer")).Box;
        inner.AnchoredPosition = new(10, 0);
        // Scale comes first, then rotation, then position: (10, 0) becomes (-20, 0), turned by 90
        // degrees (0, -20), moved (100, -20).
        Assert.Equal(new Vector3(100, -20, 0), Round(inner.WorldPosition));
        Assert.Equal(new Vector3(3, 4, 0), Round(inner.PointFromWorld(inner.PointToWorld(new(3, 4, 0)))));
        inner.WorldPosition = new(7, 8, 0);
        Assert.Equal(new Vector3(7, 8, 0), Round(inner.WorldPosition));
        // A scale of zero has no inverse. The answer is zero rather than infinite or not a number.
        outer.Scale = Vector3.Zero;
        Assert.Equal(Vector3.Zero, inner.PointFromWorld(new(5, 5, 0)));
    }

    [Fact]
    public void Places_are_right_in_the_call_that_rebuilds()
    {
        var column = SceneObject.Create("column", canvas);
        column.Box.SizeDelta = new(200, 10);
        // The padding is left, right, top, bottom. The fitter replaces the column's height of 10
        // by what the group needs.
        var group = column.Add<VerticalGroup>();
        (group.Spacing, group.Padding, group.Alignment) = (10, new Padding(5, 5, 20, 30), Anchor.UpperCenter);
        column.Add<SizeFitter>().Vertical = Fit.Preferred;
        SceneObject[] rows = [.. new[] { 40, 60, 80 }.Select(height => SceneObject.Create("row", column))];
        for (var i = 0; i < rows.Length; i++) rows[i].Box.SizeDelta = new(100, 40 + 20 * i);
        // An inactive row takes neither room nor spacing, so the height is 180 and the column's
        // top is at 90.
        rows[1].ActiveSelf = false;
        game.World.Layouts.Rebuild(column);
        Assert.Equal(20 + 40 + 10 + 80 + 30, column.Box.Height);
        // From the top, padding of 20 and half the row's 40 lead to 50. The last row is reckoned
        // from the bottom: -90 + 30 + 40 = -20.
        Assert.Equal(new Vector2(0, 90 - 20 - 20), Flat(rows[0].Box.LocalPosition));
        Assert.Equal(new Vector2(0, -90 + 30 + 40), Flat(rows[2].Box.LocalPosition));
        // Later changes are picked up once a frame.
        rows[1].ActiveSelf = true;
        game.Step();
        // The row that came back brings its 60 and one more spacing of 10.
        Assert.Equal(250, column.Box.Height);
        group.Reversed = true;
        game.Step();
        Assert.True(rows[2].Box.LocalPosition.Y > rows[0].Box.LocalPosition.Y);
    }

    /// <summary>
    /// Three cells and two gaps take 320 of the 330 units, so columns are at -110, 0 and 110 and
    /// rows at 55 and -55. The fifth cell leaves the last place of its row empty, on the side away
    /// from the start corner.
    /// </summary>
    [Theory]
    [InlineData(Corner.UpperLeft, 0, "-110,55 0,55 110,55 -110,-55 0,-55")]
    [InlineData(Corner.UpperRight, 0, "110,55 0,55 -110,55 110,-55 0,-55")]
    [InlineData(Corner.LowerLeft, 3, "-110,-55 0,-55 110,-55 -110,55 0,55")]
    public void A_grid_fills_its_cells_from_the_start_corner(Corner corner, int columns, string places)
    {
        var node = SceneObject.Create("grid", canvas);
        node.Box.SizeDelta = new(330, 210);
        var grid = node.Add<GridGroup>();
        (grid.Cell, grid.Spacing, grid.StartCorner) = (new(100), new(10), corner);
        // An empty one of any kind has nothing to place.
        grid.Constraint = Constraint.Rows;
        // Rebuilds before there are cells. A failure here would show in game.Errors at the end.
        game.World.Layouts.Rebuild(node);
        grid.Constraint = Constraint.Flexible;
        if (columns > 0) (grid.Constraint, grid.ConstraintCount) = (Constraint.Columns, columns);
        grid.Alignment = Anchor.MiddleCenter;
        for (var i = 0; i < 5; i++) SceneObject.Create("cell", node);
        game.World.Layouts.Rebuild(node);
        Assert.Equal(places, string.Join(" ", node.Children.Select(cell => string.Create(CultureInfo.InvariantCulture, $"{cell.Box.LocalPosition.X:0},{cell.Box.LocalPosition.Y:0}"))));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Children_share_spare_room_and_give_way_when_there_is_too_little()
    {
        var row = SceneObject.Create("row", canvas);
        row.Box.SizeDelta = new(300, 50);
        var group = row.Add<HorizontalGroup>();
        group.ControlWidth = true;
        var (fixedSize, growing) = (SceneObject.Create("a", row), SceneObject.Create("b", row));
        fixedSize.Add<LayoutElement>().Preferred = new(100, 50);
        var element = growing.Add<LayoutElement>();
        (element.Min, element.Preferred, element.Flexible) = (new(20), new(50), new(1));
        game.Step();
        // The preferred widths, 100 + 50, leave 150 of the 300 spare. Only "b" is flexible and
        // takes it all.
        Assert.Equal((100, 200), (fixedSize.Box.Width, growing.Box.Width));
        row.Box.SizeDelta = new(85, 50);
        game.Step();
        Assert.Equal(85, fixedSize.Box.Width + growing.Box.Width, 0.01);
        // With 85 units for 150 both shrink, but "b" not below its minimum of 20.
        Assert.InRange(growing.Box.Width, 20, 50);
    }

    /// <summary>
    /// Rotations and scales leave small float errors, which would fail an exact comparison.
    /// </summary>
    static Vector3 Round(Vector3 value) => new(MathF.Round(value.X, 3), MathF.Round(value.Y, 3), MathF.Round(value.Z, 3));

    static Vector2 Flat(Vector3 value) => new(value.X, value.Y);
}

/*
 * Checks a list that shows 10,000 rows on a few reused objects while it is scrolled, changed and
 * driven to a row. Bind writes the text of a row into the Tag of its object, so Seen can tell from
 * the objects which rows are in view and where. CheckRows compares that with data and HeightOf,
 * which have to describe the same rows as the list. A test that adds or removes rows therefore
 * changes both.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class RecyclingListTests : IDisposable
{
    readonly Headless game = new();
    readonly ScrollArea area;
    readonly RecyclingList list;
    readonly List<string> data = [.. Enumerable.Range(0, 10_000).Select(i => $"row {i}")];

    public RecyclingListTests()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        var view = SceneObject.Create("View", canvas);
        view.Box.SizeDelta = new(600, 1000);
        view.Add<TouchArea>();
        area = view.Add<ScrollArea>();
        area.Content = SceneObject.Create("Content", view).Box;
        SceneObject[] templates = [SceneObject.Create("Plain", view), SceneObject.Create("Title", view)];
        (templates[0].Box.SizeDelta, templates[1].Box.SizeDelta) = (new(600, 100), new(600, 60));
        list = view.Add<RecyclingList>();
        list.Templates = [.. templates];
        list.Spacing = 10;
        // Rows that end with 0 use the second template, 60 high, and the others the first.
        list.KindOf = row => data[row].EndsWith('0') ? 1 : 0;
        list.Bind = (row, shown) =>
        {
            shown.Tag = data[row];
            // Every third row turns out higher than its template.
            if (!data[row].EndsWith('0')) shown.Box.Height = HeightOf(data[row]);
        };
        // Count comes last, when templates, KindOf and Bind are in place for the rows it brings
        // up.
        list.Count = data.Count;
        game.Step();
    }

    /// <summary>
    /// The 0 at the end is checked first: row 30 is 60 high, though 30 is divisible by 3. Row 33 is
    /// 180 high, row 31 is 100.
    /// </summary>
    static float HeightOf(string row) => row.EndsWith('0') ? 60 : int.Parse(row.AsSpan(4)) % 3 == 0 ? 180 : 100;

    public void Dispose() => game.Dispose();

    /// <summary>Where each row is seen, from the top of the view.</summary>
    Dictionary<string, float> Seen()
    {
        var view = area.Box;
        // Y grows upwards, so the difference is 0 at the top of the view and grows downwards.
        // Shown may hold rows outside the view, which the filter drops. ToDictionary throws if two
        // objects show the same row.
        return list.Shown.Select(row => (row.Object, Top: view.Rect.Top - view.PointFromWorld(row.Object.Box.PointToWorld(new(0, row.Object.Box.Rect.Top, 0))).Y))
            .Where(row => row.Top < 1000 && row.Top + row.Object.Box.Height > 0).ToDictionary(row => row.Object.Tag, row => row.Top);
    }

    void CheckRows()
    {
        var seen = Seen().OrderBy(row => row.Value).ToArray();
        var first = data.IndexOf(seen[0].Key);
        Assert.Equal(data.Skip(first).Take(seen.Length), seen.Select(row => row.Key));
        for (var i = 1; i < seen.Length; i++) Assert.Equal(seen[i - 1].Value + HeightOf(seen[i - 1].Key) + 10, seen[i].Value, 0.3f);
        // A gap of up to 10, the spacing, may lie at either edge. Only the first and the last row
        // of the data may leave more.
        Assert.True(first == 0 || seen[0].Value <= 10, "the view is full at its top");
        Assert.True(first + seen.Length == data.Count || seen[^1].Value + HeightOf(seen[^1].Key) >= 990, "the view is full at its bottom");
    }

    [Fact]
    public void Quick_scrolling_shows_each_row_with_its_own_data_on_few_objects()
    {
        area.Velocity = new(0, 30_000);
        for (var i = 0; i < 100; i++)
        {
            game.Step();
            CheckRows();
        }
        Assert.InRange(area.Offset.Y, 10_000, 20_000);
        // Runs from the top to the bottom and back in steps of a twentieth, some 500 rows each.
        // There is no game step before the check, so the rows have to be right as soon as the
        // position is set.
        for (var i = 0; i <= 40; i++)
        {
            area.NormalizedPosition = new(0, Math.Abs(1 - i / 20f));
            CheckRows();
        }
        // 30 rows in a row add up to 3600, so one takes 130 with its spacing, and about 8 fill the
        // view.
        Assert.InRange(list.ObjectCount, 10, 22);
        Assert.Equal(list.ObjectCount, area.Content!.Owner.Children.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_is_seen_stays_when_something_changes_above_or_below()
    {
        list.JumpTo(5000);
        // Also while a finger holds it.
        game.Press("Canvas/View");
        var finger = game.PointAt("Canvas/View");
        game.MoveTo(finger + new Vector2(0, 70));
        var before = Seen();
        // The first 20 of the 70 only start the drag, so the row has moved up by 50.
        Assert.Equal(-50, before["row 5000"], 1f);

        // The new rows get numbers from 20,000 on, so that no text occurs twice and IndexOf and
        // Seen stay unambiguous.
        Change(() => list.Insert(2000, 30), () => data.InsertRange(2000, Enumerable.Range(20_000, 30).Select(i => $"row {i}")));
        Change(() => list.Remove(100, 50), () => data.RemoveRange(100, 50));
        Change(() => list.Remove(9000, 50), () => data.RemoveRange(9000, 50));
        // Row 4999 lies just above the view but still has its object. Its index has become 4999 +
        // 30 - 50 = 4979, hence the search.
        Change(() => list.Find(data.IndexOf("row 4999"))!.Box.Height = 400, () => { });

        game.MoveTo(finger + new Vector2(0, 170));
        // Row 5001 goes from 20 to -80 and, being 180 high, stays in view. Row 5000 would be gone.
        Assert.Equal(before["row 5001"] - 100, Seen()["row 5001"], 0.3f);
        game.Release(finger + new Vector2(0, 170));

        void Change(Action inList, Action inData)
        {
            // The data changes first, as Bind reads it when the list brings up rows.
            inData();
            inList();
            game.Step();
            foreach (var (row, top) in Seen())
                if (before.TryGetValue(row, out var old)) Assert.Equal(old, top, 0.3f);
        }
    }

    [Theory]
    [InlineData(RowPlace.Top, 0)]
    [InlineData(RowPlace.Center, 410)]
    [InlineData(RowPlace.Bottom, 820)]
    public void Jumps_and_drives_end_exactly_at_the_row(RowPlace place, float top)
    {
        // Rows 7203 and 303 are 180 high, so centred they start at (1000 - 180) / 2 = 410 and at
        // the bottom at 820.
        list.JumpTo(7203, place);
        Assert.Equal(top, Seen()["row 7203"], 0.3f);
        list.MoveTo(303, 0.5f, place);
        var last = area.Offset.Y;
        // The drive goes up the list, so the offset may only fall. The rows on the way get their
        // real heights only when they are bound, and the view must have no gaps all the same.
        for (var i = 0; i < 29; i++)
        {
            game.Step();
            CheckRows();
            Assert.True(area.Offset.Y <= last);
            last = area.Offset.Y;
        }
        game.Step(5);
        Assert.Equal(top, Seen()["row 303"], 0.3f);
        // The last rows can't leave the bottom.
        list.JumpTo(9999);
        Assert.Equal(0, area.NormalizedPosition.Y);
        CheckRows();
    }

    [Fact]
    public void A_player_who_takes_hold_stops_the_drive()
    {
        list.MoveTo(5000, 1);
        game.Run(0.3);
        game.Press("Canvas/View");
        // 30 is more than the 20 that start a drag. The second that follows is longer than the
        // rest of the drive.
        game.MoveTo(game.PointAt("Canvas/View") + new Vector2(0, 30));
        game.Step();
        var held = area.Offset.Y;
        game.Run(1);
        Assert.Equal(held, area.Offset.Y);
    }
}

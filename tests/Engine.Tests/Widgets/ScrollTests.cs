/*
 * Checks how a scroll area follows a finger, flies on, bounces, is caught and answers the wheel.
 * The constructor puts content 5000 high into a view of 1000, so the offset runs from 0 at the top
 * to 4000, while the normalised position runs from 1 to 0. Flick plays a timed swipe at a given
 * frame length, the other tests send touches or set Offset and Velocity directly. The results are
 * read from the offset, and in one test from the drawn pixels.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ScrollTests : IDisposable
{
    readonly Headless game = new();
    readonly ScrollArea area;

    public ScrollTests()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        var view = SceneObject.Create("View", canvas);
        view.Box.SizeDelta = new(600, 1000);
        view.Add<TouchArea>();
        var content = SceneObject.Create("Content", view);
        (content.Box.Anchor, content.Box.Pivot, content.Box.SizeDelta) = (new(0, 1), new(0, 1), new(600, 5000));
        area = view.Add<ScrollArea>();
        area.Content = content.Box;
        game.Step();
    }

    public void Dispose() => game.Dispose();

    /// <summary>A finger that moves at an even speed and lifts, whatever the frame rate.</summary>
    void Flick(Vector2 way, double seconds, double frame)
    {
        var from = game.PointAt("Canvas/View");
        game.Send(new PointerInput(0, PointerPhase.Down, from));
        // Half a frame of slack keeps rounding in the sum from losing the last move: 0.1 seconds
        // give 12, 6 or 3 moves at 120, 60 or 30 frames a second.
        for (var time = frame; time < seconds + frame / 2; time += frame)
        {
            game.Send(new PointerInput(0, PointerPhase.Move, from + way * (float)(time / seconds)));
            game.Step(1, frame);
        }
        game.Send(new PointerInput(0, PointerPhase.Up, from + way));
    }

    [Fact]
    public void The_content_follows_the_finger_and_normalised_1_is_the_top()
    {
        var told = new List<Vector2>();
        area.Changed += told.Add;
        var from = game.PointAt("Canvas/View");
        game.Press("Canvas/View");
        game.MoveTo(from + new Vector2(0, 15));
        // 15 is too short for a drag. Once one starts, its first 20 are left out, so 400 moves the
        // content by 380.
        Assert.Equal(0, area.Offset.Y);
        for (var y = 50; y <= 400; y += 50)
        {
            game.MoveTo(from + new Vector2(0, y));
            Assert.Equal(y - 20, area.Offset.Y, 1f);
        }
        Assert.Equal(new Vector2(0, 1 - 380 / 4000f), told[^1]);
        // One report for each of the eight moves from 50 to 400, and none for the 15.
        Assert.Equal(8, told.Count);
        area.NormalizedPosition = new(0, 0.25f);
        // A quarter from the bottom is (1 - 0.25) * 4000 = 3000.
        Assert.Equal((3000, 3000), (area.Offset.Y, area.Content!.AnchoredPosition.Y));
        area.Content.AnchoredPosition = new(0, 1000);
        // The position is read from the content itself, so moving the box from outside counts,
        // too: 1 - 1000 / 4000.
        Assert.Equal(0.75f, area.NormalizedPosition.Y);
    }

    [Theory]
    [InlineData(400, true, 2250, 2400)] // flies on by half of its speed
    [InlineData(-300, true, 0, 0)]      // pulled over the top: comes back
    [InlineData(400, false, 380, 380)]  // without inertia it stays where it was let go
    public void It_comes_to_rest_at_the_same_place_at_every_frame_rate(float way, bool inertia, float least, float most)
    {
        area.Inertia = inertia;
        var ends = new List<float>();
        foreach (var frame in new[] { 1 / 120.0, 1 / 60.0, 1 / 30.0 })
        {
            (area.Offset, area.Velocity) = (Vector2.Zero, Vector2.Zero);
            // 400 in 0.1 seconds is a speed of 4000. After the 380 of the drag it flies on by
            // about 2000 and rests near 2380.
            Flick(new(0, way), 0.1, frame);
            game.Step((int)(5 / frame), frame);
            // Shows that it is really at rest and not just slow.
            Assert.Equal(Vector2.Zero, area.Velocity);
            ends.Add(area.Offset.Y);
        }
        Assert.All(ends, end => Assert.InRange(end, least, most));
        Assert.True(ends.Max() - ends.Min() < 120, string.Join(" ", ends));
    }

    [Fact]
    public void A_flight_swings_over_the_end_once_and_settles_there()
    {
        // Half of the speed would carry it 2000 further, to 5500, so it has to meet the end at
        // 4000.
        area.Offset = new(0, 3500);
        area.Velocity = new(0, 4000);
        var places = new List<float>();
        for (var i = 0; i < 120; i++)
        {
            game.Step();
            places.Add(area.Offset.Y);
        }
        var highest = places.IndexOf(places.Max());
        Assert.InRange(places[highest], 4050, 4300);
        // A sequence that equals its own sorted copy only rises, and below only falls: there is
        // one swing and no second one.
        Assert.Equal(places.Take(highest).Order(), places.Take(highest));
        Assert.Equal(places.Skip(highest).OrderDescending(), places.Skip(highest));
        Assert.Equal(4000, places[^1]);

        // Without the elastic it stops at the end. It starts only 100 before it, so the speed
        // would carry it far over.
        area.Elastic = false;
        area.Offset = new(0, 3900);
        area.Velocity = new(0, 4000);
        game.Run(1);
        Assert.Equal(4000, area.Offset.Y);
    }

    [Fact]
    public void A_press_catches_a_flying_content_without_pressing_what_lies_on_it()
    {
        var button = SceneObject.Create("Button", area.Content!.Owner);
        // The button covers the whole content, so the press hits it wherever the flight has got
        // to.
        button.Box.SizeDelta = new(600, 5000);
        button.Add<TouchArea>();
        var clicks = 0;
        button.Add<Button>().Clicked += () => clicks++;
        area.Velocity = new(0, 1000);
        game.Run(0.1);
        var point = game.PointAt("Canvas/View");
        game.Press(point);
        var caught = area.Offset.Y;
        game.Run(0.2);
        game.Release(point);
        // The first press only stops the flight: the content stays where it was caught, and the
        // release is no click. The next press finds it at rest and does click.
        Assert.Equal((caught, 0), (area.Offset.Y, clicks));
        game.Press(point);
        game.Release(point);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.463f)]
    public void All_that_lies_on_the_content_moves_by_the_same_whole_pixels(float density)
    {
        // The rows lie 173.5 apart and their texts are shifted by 0 to 2, so their edges fall on
        // different fractions of a pixel. Rounded one by one, they would move by different
        // amounts.
        for (var i = 0; i < 20; i++)
        {
            var row = SceneObject.Create("Row", area.Content!.Owner);
            (row.Box.Anchor, row.Box.SizeDelta, row.Box.AnchoredPosition) = (new(0.5f, 1), new(500, 171), new(0, -90 - i * 173.5f));
            (row.Add<Image>().Sprite, row.Get<Image>()!.Type) = (game.World.Assets.Sprite("parts/tile-normal"), ImageType.Sliced);
            var text = SceneObject.Create("Text", row);
            text.Box.AnchoredPosition = new(0, i % 3);
            text.Add<Text>().Content = $"Row {i}";
        }
        area.Owner.Add<Clip>();
        game.World.Screen.Fit((int)(1080 * density), (int)(2405 * density));
        // Read back, because Fit was given whole pixels and the density may differ a little from
        // the one asked for.
        density = game.World.Screen.Density;
        var (top, bottom, middle) = ((int)(720 * density), (int)(1680 * density), (int)(540 * density));
        game.Draw(density).Dispose();

        int[] before = [];
        for (var frame = 0; frame < 30; frame++)
        {
            // Set again for each frame, so that the speed does not die down during the
            // measurement.
            area.Velocity = new(0, 500);
            var from = area.Content!.AnchoredPosition.Y;
            game.Step();
            var way = (area.Content.AnchoredPosition.Y - from) * density;
            Assert.Equal(MathF.Round(way), way, 0.01f);
            using var image = game.Draw(density);
            using var pixels = image.PeekPixels();
            // One number for each pixel line: the red of the 80 pixels around the middle, added
            // up.
            int[] now = [.. Enumerable.Range(top, bottom - top).Select(y => Enumerable.Range(middle - 40, 80).Sum(x => pixels.GetPixelColor(x, y).Red))];
            // The content moves up, so with a way of 4 the lines from the fifth on must now be
            // found 4 higher. The last 4 are new and have nothing to compare with.
            if (frame > 0) Assert.Equal(before[(int)MathF.Round(way)..], now[..^(int)MathF.Round(way)]);
            before = now;
        }
    }

    [Fact]
    public void Wheel_notches_add_up_and_end_exactly_at_the_top()
    {
        var at = game.PointAt("Canvas/View");
        for (var i = 0; i < 3; i++)
        {
            game.Send(new ScrollInput(at, new(0, -1)));
            // Only two frames between the notches, so that one may arrive while the last is still
            // at work. The sum must still come out as three whole steps.
            game.Step(2);
        }
        game.Run(1);
        Assert.Equal(3 * area.WheelStep, area.Offset.Y, 0.01f);
        // Far more than the three steps back, so it has to stop at the top.
        game.Send(new ScrollInput(at, new(0, 30)));
        game.Run(1);
        Assert.Equal(1, area.NormalizedPosition.Y);
    }
}

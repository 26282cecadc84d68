/*
 * Checks the game's movements by running its clock to chosen moments and reading where things are:
 * slides, animated figures, curves, flights, jumping letters, title letters and tween tracks. The
 * moments lie shortly before or after a step should end, so a changed duration or delay shows as a
 * wrong position. Callbacks add to a list or counter, which also proves their order and that a
 * replaced movement stays silent.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class MotionTests
{
    [Fact]
    public void A_new_slide_takes_the_place_of_the_last()
    {
        var done = new List<string>();
        var box = stage.Add<Image>("Bar").Box;
        var slide = MainHelper.MoveAnchorYTwoStep(null, box, 120, 0.2f, 100, 0.1f, () => done.Add("out"));
        Game.Run(0.1);
        // Given the running slide, the helper ends it before starting its own, so "out" is not
        // told even though half of its first step was done.
        MainHelper.MoveAnchorYTwoStep(slide, box, -20, 0.2f, 0, 0.1f, () => done.Add("in"));
        Game.Run(0.25);
        // The way to -20 is over after 0.2, and the way back to 0 takes 0.1 more, so at 0.25 the
        // box is between the two.
        Assert.InRange(box.AnchoredPosition.Y, -20, -1);
        Game.Run(0.2);
        Assert.Equal(0, box.AnchoredPosition.Y);
        Assert.Equal(["in"], done);
    }

    [Fact]
    public void A_figure_that_shows_one_moment_moves_again_when_it_plays()
    {
        var box = stage.Add<Image>("Figure").Box;
        var figure = box.Owner.Add<Animator>();
        figure.Animations = [Game.World.Assets.Animation("Clips/Pop")!];
        var (spine, name) = (new SceneObject("Manager").Add<SpineMgr>(), figure.Animations[0].Name);
        spine.NavToFrameAni(figure, 0, name, 0);
        Game.Run(1);
        // Held at one moment, the figure still counts as playing after a second. PlayAnim has to
        // let its time run again, or it would not have ended below.
        Assert.True(figure.IsPlaying());
        spine.PlayAnim(figure, 0, name, loop: false);
        Game.Run(figure.Length(name) + 0.1);
        Assert.False(figure.IsPlaying());
    }

    [Fact]
    public void Curves_end_where_they_should()
    {
        var (start, control, end) = (Vector3.Zero, new Vector3(100, 200, 0), new Vector3(200, 0, 0));
        Assert.Equal([end], Animations.GetBezierPoints(start, control, end, 1));
        // The start is left out and the points are spread evenly up to the end. Halfway, the curve
        // is at a quarter of start and end plus half of control: x = 50 + 50, y = 100.
        Assert.Equal([new(100, 100, 0), end], Animations.GetBezierPoints(start, control, end, 2));
        Assert.Equal(end, Animations.GetCubicBezierPoints(start, control, control, end, 3)[^1]);
        // The curve runs between the two middle points; the outer ones only shape it.
        Assert.Equal(control, Animations.CatmullRomPoint(start, control, end, start, 0));
        Assert.Equal(end, Animations.CatmullRomPoint(start, control, end, start, 1));

        Animations.GetShakePath(2, 10, 5, 20, out var offsets, out var times);
        // Two seconds at 5 swings each give 10 points. The first is the full 10 away, the next
        // points the other way, and the last is back at zero.
        Assert.Equal((10, 2f, Vector3.Zero), (times.Count, times[^1], offsets[^1]));
        Assert.Equal(10, offsets[0].Length(), 0.001f);
        Assert.True(Vector3.Dot(offsets[0], offsets[1]) < 0);
        // An endless rate can't give a number of points, so the path falls back to two, at half
        // the time and at its end.
        Animations.GetShakePath(2, 10, float.PositiveInfinity, 20, out offsets, out times);
        Assert.Equal([1, 2], times);
    }

    [Fact]
    public void Things_fly_scale_and_tell_when_they_are_there()
    {
        var done = new List<string>();
        var box = stage.Add<Image>("Coin").Box;
        DoTweenUtils.FlyRandomCurveTo(box, new(300, 400, 0), 0.5f, 0.2f, () => done.Add("there"), Ease.Linear);
        // The delay of 0.2 isn't over, so the coin hasn't moved. Delay and flight together take
        // 0.7, and the second check comes at 0.75.
        Game.Run(0.15);
        Assert.Equal(Vector3.Zero, box.WorldPosition);
        Game.Run(0.6);
        Assert.Equal(300, box.WorldPosition.X, 0.01f);

        DoTweenUtils.MoveAndScaleTo(box, Vector3.Zero, new(0.5f), 0.3f, Ease.OutQuad, 0, () => done.Add("small"));
        Game.Run(0.4);
        Assert.Equal((Vector3.Zero, new Vector3(0.5f)), (box.WorldPosition, box.Scale));
        DoTweenUtils.ShakeRotate(box, () => done.Add("calm"));
        Game.Run(0.05);
        Assert.NotEqual(Vector3.Zero, box.Rotation);
        Game.Run(0.35);
        Assert.Equal(Vector3.Zero, box.Rotation);
        Assert.Equal(["there", "small", "calm"], done);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public void Letters_jump_in_turn_and_land_where_they_stood(int count)
    {
        var letters = Enumerable.Range(0, count).Select(i => stage.Add<Image>($"{i}", new(i * 50, 7)).Box).ToArray();
        stage.Canvas.Add<LoadingTxtAnim>().imagesToMove = letters;
        Game.Step();
        Game.Run(0.95);
        // The letters rest for about a second before the first one jumps. Shortly after, the first
        // is higher than the second, which shows that they start one after another.
        Assert.All(letters, letter => Assert.Equal(7, letter.AnchoredPosition.Y));
        Game.Run(0.2);
        Assert.True(letters[0].AnchoredPosition.Y > letters[1].AnchoredPosition.Y && letters[1].AnchoredPosition.Y > 7);
        // Frames are never even.
        float lowest = 100, highest = 0, step = 0;
        for (var i = 0; i < 600; i++)
        {
            var before = letters[0].AnchoredPosition.Y;
            // Steps run from 0.010 to 0.028 seconds, some 11 seconds in all, so an error that adds
            // up over many jumps would show.
            Game.Step(1, 0.01 + i % 7 * 0.003);
            var now = letters[0].AnchoredPosition.Y;
            step = Math.Max(step, Math.Abs(now - before));
            // Heights are taken from the last 99 frames, after many rounds. The letter must still
            // land near 7 and rise about 20 above it.
            if (i > 500) (lowest, highest) = (Math.Min(lowest, now), Math.Max(highest, now));
        }
        Assert.InRange(step, 1, 3);
        Assert.InRange(lowest, 7, 9);
        Assert.InRange(highest, 25, 27);
    }

    [Theory]
    [InlineData("Hi", 100 + 30, 50 - 20)]
    // Too long for the places: it stands on its arc.
    [InlineData("Hey", 5, 5)]
    public void Letters_of_a_title_may_have_places_of_their_own(string text, float x, float y)
    {
        var title = stage.Add<UIText>("Title");
        var effect = title.Owner.Add<TitleEffect>();
        // Without rotation the arc is flat, so a letter standing on it keeps the centre (5, 5)
        // that its corners give.
        effect.MaxRotation = 0;
        effect.cfg.Add(new(eLanguageType.English, "Hi", 70, 0, [new(30, 20), new(60, 0)], [0, 45]));
        (effect.Enabled, effect.Enabled) = (false, true);
        effect.PreLoad(text);
        effect.PlayAni();
        Game.Run(1);
        Assert.Equal(70, title.Size);
        var letters = new TextQuad[text.Length];
        for (var i = 0; i < letters.Length; i++)
            letters[i] = new() { Letter = i, TopLeft = new(i * 10, 0), TopRight = new(i * 10 + 10, 0), BottomLeft = new(i * 10, 10), BottomRight = new(i * 10 + 10, 10) };
        effect.Change(letters, title.Layout);
        Assert.Equal((x, y), (MathF.Round(letters[0].Center.X, 2), MathF.Round(letters[0].Center.Y, 2)));
    }

    [Fact]
    public void Tracks_move_and_turn_too()
    {
        var tool = stage.Add<UITweenTool>("Pop", set: tool =>
        {
            var (move, turn) = (tool.Owner.Add<UITweenPosition>(), tool.Owner.Add<UITweenRotation>());
            (move.duration, move.endPos, turn.duration, turn.endEulerAngle) = (0.2f, new(100, 0), 0.4f, new(0, 0, 90));
        });
        tool.Play();
        Game.Run(0.3);
        // The move is over after 0.2, but the tool plays on until its longest track, the turn of
        // 0.4, has ended.
        Assert.Equal((100f, true), (tool.Box.AnchoredPosition.X, tool.isPlaying));
        Game.Run(0.2);
        Assert.Equal((90f, false), (tool.Box.Rotation.Z, tool.isPlaying));
        tool.Play(reverse: true);
        Game.Run(0.05);
        Assert.InRange(tool.Box.Rotation.Z, 60, 90);
        // Played backwards, the shorter move waits until the turn has gone back to where the move
        // had ended, so after 0.05 the position is still 100.
        Assert.Equal(100, tool.Box.AnchoredPosition.X);
        Game.Run(0.4);
        Assert.Equal((0f, 0f, false), (tool.Box.Rotation.Z, tool.Box.AnchoredPosition.X, tool.isPlaying));
    }
}

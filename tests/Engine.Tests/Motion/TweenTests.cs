/*
 * Checks tweens and sequences in a headless game that each test steps by hand. Small helpers build
 * linear tweens over named entries of a dictionary, and callbacks that add a word to a shared
 * list. A test makes its tweens, runs steps of 0.1 s and compares the dictionary and the list with
 * what it expects. Reading the list through Seen also empties it, so each comparison covers only
 * the calls since the last one. The table of scripts feeds one theory, which plays each script in
 * three ways.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly Headless game = new();
    readonly Dictionary<string, float> values = [];
    readonly List<string> seen = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A name that was never written reads as 0, so a tween starts from 0 unless the test has
    /// stored something first.
    /// </summary>
    ValueTween<float> Value(string name, float to, float seconds) =>
        TweenTargets.To(() => values.GetValueOrDefault(name), value => values[name] = value, to, seconds).Ease(Ease.Linear);

    Action Note(string what) => () => seen.Add(what);

    /// <summary>Steps of 0.1 s, the first of which only takes up what was just made.</summary>
    void Run(double seconds) => game.Step((int)Math.Round(seconds * 10), 0.1);

    string Seen()
    {
        var all = string.Join(" ", seen);
        seen.Clear();
        return all;
    }

    [Fact]
    public void The_start_value_is_read_when_the_tween_starts_and_the_end_is_exact()
    {
        // Run(0.4) passes 0.3 s, so the delay is not over when 5 is stored. Run(0.7) brings the
        // total to 1.0 s, which is 0.5 s into the tween: 5 + (10 - 5) * 0.5 = 7.5. Had the start
        // been read when the tween was made, the value would be 5.
        Value("a", 10, 1).Delay(0.5f).OnStart(Note("start")).OnStep(Note("step")).OnComplete(Note("end"));
        Run(0.4);
        values["a"] = 5;
        Run(0.7);
        Assert.Equal(7.5f, values["a"], 0.3f);
        Run(2);
        Assert.Equal(10, values["a"]);
        Assert.Equal("start step end", Seen());
    }

    /// <summary>
    /// The factories take the test instance because a static property cannot reach its dictionary
    /// or list, and because the theory needs a fresh tween three times. In the first row a ends at
    /// 1 s, b at 1.5 and the joined a at 2; the interval then holds "last" back until 3.
    /// </summary>
    public static TheoryData<string, Func<TweenTests, Tween>, string, float, float> Scripts => new()
    {
        { "appended, joined, inserted", t => new Sequence()
            .Append(t.Value("a", 1, 1).OnComplete(t.Note("a"))).AppendCallback(t.Note("call"))
            .Append(t.Value("b", 1, 0.5f).OnComplete(t.Note("b"))).Join(t.Value("a", 2, 1).OnComplete(t.Note("a2")))
            .InsertCallback(0.3f, t.Note("early")).AppendInterval(1).AppendCallback(t.Note("last")).OnComplete(t.Note("end")),
            "early a call b a2 last end", 2, 1 },
        { "an empty sequence ends too", t => new Sequence().OnComplete(t.Note("end")), "end", 0, 0 },
        { "nested with its own delay, loops and speed", t => new Sequence()
            .Append(new Sequence().Delay(0.2f).Append(t.Value("a", 1, 0.5f)).AppendCallback(t.Note("in")).Loop(2).Speed(0.5f))
            .AppendCallback(t.Note("out")).OnComplete(t.Note("end")),
            "in in out end", 1, 0 },
        { "there and back", t => t.Value("a", 3, 0.5f).Loop(4, LoopKind.BackAndForth).OnStep(t.Note("turn")).OnComplete(t.Note("end")),
            "turn turn turn turn end", 0, 0 },
        { "a sequence there and back", t => new Sequence().Append(t.Value("a", 3, 0.5f)).Append(t.Value("b", 2, 0.5f)).Loop(2, LoopKind.BackAndForth).OnComplete(t.Note("end")),
            "end", 0, 0 },
        { "a call appends to the running sequence", t =>
            {
                // The callback has to name the sequence it runs in, hence the variable. What is
                // joined from there must still play to its end before the sequence completes: b
                // reaches 4, and "joined" comes before "end".
                var sequence = new Sequence();
                return sequence.Append(t.Value("a", 1, 0.5f).OnComplete(() => sequence.Join(t.Value("b", 4, 0.5f).OnComplete(t.Note("joined"))))).OnComplete(t.Note("end"));
            }, "joined end", 1, 4 },
        { "a failing call does not stop the rest", t => new Sequence().AppendCallback(() => throw new InvalidOperationException("oops")).Append(t.Value("a", 1, 0.1f)).OnComplete(t.Note("end")),
            "end", 1, 0 },
    };

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Sequences_call_in_order_and_end_on_their_values(string what, Func<TweenTests, Tween> make, string order, float a, float b)
    {
        make(this);
        Run(6);
        // The script's name stands on both sides only so that a failure shows which row it was.
        Assert.Equal((what, order, a, b), (what, Seen(), values.GetValueOrDefault("a"), values.GetValueOrDefault("b")));
        // Completing at once ends in the same place with the same calls.
        values.Clear();
        make(this).Complete();
        Assert.Equal((what, order, a, b), (what, Seen(), values.GetValueOrDefault("a"), values.GetValueOrDefault("b")));
        // Emptied so that a value left by the run before cannot pass for one that the next run has
        // written.
        values.Clear();
        var half = make(this);
        Run(0.4);
        // Completed on the way: calls already made must not come twice, and those still due must
        // come in their order.
        half.Complete();
        Assert.Equal((what, order, a, b), (what, Seen(), values.GetValueOrDefault("a"), values.GetValueOrDefault("b")));
    }

    [Fact]
    public void A_killed_tween_leaves_its_values_and_calls_nobody()
    {
        var node = SceneObject.Create("node");
        var move = node.Box.MoveAnchored(new Vector2(100, 0), 1).OnComplete(Note("move"));
        var fade = new Sequence().Append(Value("a", 1, 1)).TieTo(node).OnComplete(Note("fade"));
        // Loop(-1) repeats without end, so this tween is still active when the other two are gone.
        var forever = Value("b", 1, 1).Loop(-1).OnComplete(Note("forever"));
        Run(0.5);
        move.Kill();
        // Read after the kill and compared again 2 s later, to show that the node has stopped
        // where it was.
        var x = node.Box.AnchoredPosition.X;
        node.Destroy();
        Run(2);
        // Strictly between start and end, so the kill neither put the node back nor sent it on to
        // 100.
        Assert.InRange(x, 1, 99);
        Assert.Equal((x, ""), (node.Box.AnchoredPosition.X, Seen()));
        Assert.False(fade.IsActive);
        Assert.True(forever.IsActive);
        // An endless tween has no end to be taken to, so it is removed without calling "forever"
        // even though completion is asked for.
        game.World.Tweens.KillAll(complete: true);
        Assert.False(forever.IsActive);
        Assert.Equal("", Seen());
    }

    [Fact]
    public void Targets_are_found_paused_and_driven_by_real_time()
    {
        var box = SceneObject.Create("node").Box;
        box.ScaleTo(2, 1).OnComplete(Note("scale"));
        Assert.True(game.World.Tweens.IsTweening(box));
        // With complete: true the kill first takes the tween to its end and makes its call, unlike
        // the plain Kill.
        game.World.Tweens.Kill(box, complete: true);
        Assert.Equal((new Vector3(2), "scale"), (box.Scale, Seen()));
        var paused = Value("a", 1, 1);
        paused.Pause();
        // At scale 0 game time stands still, so within Run(1) only the call driven by real time
        // falls due.
        game.World.Clock.TimeScale = 0;
        game.World.Tweens.Call(0.5f, Note("game"));
        game.World.Tweens.Call(0.5f, Note("real"), realTime: true);
        Run(1);
        Assert.Equal("real", Seen());
        game.World.Clock.TimeScale = 1;
        Run(1);
        Assert.Equal(("game", 0), (Seen(), values.GetValueOrDefault("a")));
    }

    [Fact]
    public void Turns_take_the_shortest_way_paths_keep_their_speed_and_shakes_come_to_rest()
    {
        var box = SceneObject.Create("node").Box;
        box.Rotation = new(0, 0, 350);
        // From 350 to 10 the short way is 20 degrees up, not 340 down. After 0.5 s that makes 360;
        // at the end the angle reads 10, as asked for, and not 370.
        box.RotateTo(new(0, 0, 10), 1).Ease(Ease.Linear);
        box.MovePath([new(100, 0, 0), new(100, 300, 0)], 1).Ease(Ease.Linear);
        Run(0.6);
        Assert.Equal(360, box.Rotation.Z, 0.1f);
        // The path is 100 + 300 = 400 long. Half the time covers 200: the whole first leg and 100
        // of the second. Equal time for each leg would give (100, 0, 0).
        Assert.Equal(new Vector3(100, 100, 0), box.WorldPosition);
        Run(1);
        Assert.Equal((10f, new Vector3(100, 300, 0)), (box.Rotation.Z, box.WorldPosition));
        box.ShakePosition(1, new(20, 20, 0));
        box.PunchScale(new(0.5f), 1);
        var farthest = 0f;
        for (var i = 0; i < 70; i++)
        {
            game.Step();
            farthest = Math.Max(farthest, Vector3.Distance(box.LocalPosition, new(100, 300, 0)));
        }
        // The shake must really move the box, yet stay near its strength: 20 on both axes is at
        // most about 28.3 along the diagonal.
        Assert.InRange(farthest, 5, 30);
        Assert.Equal((new Vector3(100, 300, 0), Vector3.One), (box.LocalPosition, box.Scale));
    }

    [Fact]
    public void Every_ease_leads_from_0_to_1_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 0.0001f);
            Assert.Equal(1, ease.At(1), 0.0001f);
            // A straight line moves by 0.001 in such a step, so 0.05 leaves room for steep eases
            // and still catches a jump. As t is a rounded sum, the last sample may lie slightly
            // beyond 1.
            for (var t = 0f; t < 1; t += 0.001f) Assert.True(Math.Abs(ease.At(t + 0.001f) - ease.At(t)) < 0.05f, $"{ease} at {t}");
        }
        var curve = Curve.Parse("0 0; 0.5 1.2; 1 1");
        // Outside its keys the curve keeps the value of the nearest one: 0 before the first, 1
        // after the last.
        Assert.Equal((0, 1.2f, 1), (curve.At(-1), curve.At(0.5f), curve.At(2)));
        // A straight line between the keys would give 1.1 here; the range also admits a rounded
        // course.
        Assert.InRange(curve.At(0.75f), 1.05f, 1.25f);
    }
}

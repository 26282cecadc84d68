/*
 * Writes small XML animations into a temporary asset folder, plays them on a node with an arm, and
 * checks values, calls and end callbacks frame by frame. Write adds a clip to the animator, so it
 * comes before Play. Time passes only in Step or Frame, while Play and switching on show the first
 * values at once. Puppet is the component that the clips act on; what it is told goes into the
 * static list Puppet.Seen, which Seen() reads and empties. The last tests run AssetCheck over
 * files instead of playing them.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Offers both fields and properties to tracks, and operations with text, with a number and
    /// without argument to calls.
    /// </summary>
    public class Puppet : Component
    {
        /// <summary>
        /// Shared by both puppets and by the end callbacks, so that one list shows the order of
        /// everything. Static, hence cleared for each test.
        /// </summary>
        public static readonly List<string> Seen = [];
        public float Mood { get; set; }
        public int Steps;
        public Color Paint { get; set; }
        /// <summary>
        /// Run by Ask, so that a test can choose what a call from inside an animation does to that
        /// animation.
        /// </summary>
        public Action? Asked;

        public void Say(string what) => Seen.Add(what);
        public void Count(int number) => Seen.Add(number.ToString());
        public void Fail() => throw new InvalidOperationException("stage fright");
        public void Ask() => Asked?.Invoke();
    }

    readonly string folder = Directory.CreateTempSubdirectory("clips").FullName;
    readonly Headless game;
    readonly SceneObject node;
    readonly Animator animator;

    public AnimatorTests()
    {
        Puppet.Seen.Clear();
        game = new(new() { AssetFolders = [folder] });
        Directory.CreateDirectory(Path.Combine(folder, "Clips"));
        node = SceneObject.Create("node");
        node.Add<Puppet>();
        SceneObject.Create("Arm", node).Add<Puppet>();
        animator = node.Add<Animator>();
        // One frame passes before the test begins, so that the new components are already running.
        game.Step();
    }

    public void Dispose()
    {
        // The game goes first, as it uses the folder as its assets.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Puts the content on the second line of the file, below the opening tag. The attributes are
    /// those of the animation, such as loop.
    /// </summary>
    void Write(string name, string content, string attributes = "")
    {
        var file = Path.Combine(folder, "Clips", name + ".xml");
        File.WriteAllText(file, $"<Animation {attributes}>\n{content}\n</Animation>");
        animator.Animations.Add(new Animation("Clips/" + name, file));
    }

    static string Seen()
    {
        var seen = string.Join(" ", Puppet.Seen);
        Puppet.Seen.Clear();
        return seen;
    }

    [Fact]
    public void Tracks_lead_places_and_members_through_their_keys()
    {
        Write("move", """
            <Track value="position" keys="0 0 0; 1 100 50 Linear"/>
            <Track value="scale" keys="0 1; 0.5 2; 1 1"/>
            <Track object="Arm" value="rotation" ease="InQuad" keys="0 0; 1 90"/>
            <Track object="Arm" value="active" keys="0 true; 0.6 false"/>
            <Track object="Arm" value="Puppet.mood" keys="0 0; 0.5 1; 1 0" smooth="true"/>
            <Track value="Puppet.steps" keys="0 0; 1 10 Linear"/>
            <Track value="Puppet.paint" keys="0.2 #000000; 0.8 #ffffff Linear"/>
            """);
        var (puppet, arm) = (node.Get<Puppet>()!, node.Find("Arm")!);
        // The file is "move": names are found whatever their case.
        Assert.True(animator.Play("Move"));
        // Before its first key, at 0.2, a track already holds that key's value.
        Assert.Equal(Color.Black, puppet.Paint);
        game.Step(5, 0.1);
        // At 0.5 s: InQuad gives 0.5 * 0.5 * 90 = 22.5 for the arm, and the paint is halfway from
        // 0.2 to 0.8. The whole-numbered Steps gets 5.
        Assert.Equal((new Vector2(50, 25), 2, 22.5f, 5), (node.Box.AnchoredPosition, node.Box.Scale.X, arm.Box.Rotation.Z, puppet.Steps));
        Assert.Equal((1, 0.5f, true), (arm.Get<Puppet>()!.Mood, puppet.Paint.R, arm.ActiveSelf));
        // 1.4 s in all, past the end at 1: the last keys must be met exactly although no frame has
        // to fall on them.
        game.Step(9, 0.1);
        Assert.Equal((new Vector2(100, 50), 1, 90, 10, false), (node.Box.AnchoredPosition, node.Box.Scale.X, arm.Box.Rotation.Z, puppet.Steps, arm.ActiveSelf));
        Assert.False(animator.IsPlaying());
        // It lets go of what it moved.
        node.Box.AnchoredPosition = new(7, 7);
        game.Step();
        Assert.Equal(new Vector2(7, 7), node.Box.AnchoredPosition);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// "middle" stands before "begin" on purpose: calls go by time, not by their order in the file.
    /// Fail throws in between, and the calls after it must still come.
    /// </summary>
    const string Calls = """
        <Call at="0.5" operation="Puppet.Say" argument="middle"/>
        <Call at="0" operation="Puppet.Say" argument="begin"/>
        <Call at="0.5" operation="Puppet.Fail"/>
        <Call at="0.6" object="Arm" operation="Puppet.Count" argument="6"/>
        <Call at="1" operation="Puppet.Say" argument="end"/>
        """;

    /// <summary>
    /// One frame may span several calls or whole rounds. At speed 20 a single frame of 0.33 s
    /// covers 6.6 s, yet gives each call once. Looping for 2.4 s gives two rounds and the "begin"
    /// of a third, in 8 frames or in one. A start at 0.55 skips what lies before it, and backwards
    /// the order turns round. A loop has no "done".
    /// </summary>
    [Theory]
    [InlineData(0.1, 12, 1, 0, false, "begin middle 6 end done")]
    [InlineData(0.33, 4, 1, 0, false, "begin middle 6 end done")]
    [InlineData(0.33, 1, 20, 0, false, "begin middle 6 end done")]
    [InlineData(0.1, 12, 1, 0.55, false, "6 end done")]
    [InlineData(0.1, 12, -1, 1, false, "end 6 middle begin done")]
    [InlineData(0.3, 8, 1, 0, true, "begin middle 6 end begin middle 6 end begin")]
    [InlineData(0.3, 1, 8, 0, true, "begin middle 6 end begin middle 6 end begin")]
    public void Calls_come_in_order_however_long_a_frame_is(double frame, int frames, float speed, float from, bool loop, string seen)
    {
        Write("calls", Calls);
        animator.Speed = speed;
        animator.Play("calls", () => Puppet.Seen.Add("done"), loop, from);
        game.Step(frames, frame);
        Assert.Equal(seen, Seen());
        // Holds for an empty list too, as in the case that starts after Fail.
        Assert.All(game.Errors, error => Assert.Contains("stage fright", error));
    }

    [Fact]
    public void A_call_that_ends_the_animation_is_the_last_one()
    {
        Write("calls", """<Call at="0.1" operation="Puppet.Ask"/>""" + Calls);
        Write("other", """<Call at="0" operation="Puppet.Say" argument="other"/>""");
        // Destroy has to be last, since the rounds share one node.
        Action[] ends = [() => node.ActiveSelf = false, () => animator.Stop(), () => animator.Play("other"), node.Destroy];
        foreach (var end in ends)
        {
            // The first way to end switches the node off, so it is switched on again for the next
            // round.
            node.ActiveSelf = true;
            node.Get<Puppet>()!.Asked = end;
            animator.Play("calls", () => Puppet.Seen.Add("done"), loop: true);
            game.Step(3, 0.33);
        }
        // Ask comes at 0.1, in the same frame as the calls up to 0.33, and 0.99 s pass in all.
        // Still no "middle" and no "done" follows; only the clip that took over adds its "other".
        Assert.Equal("begin begin begin other begin", Seen());
    }

    [Fact]
    public void Each_play_has_its_own_end_and_what_is_queued_follows()
    {
        Write("intro", """<Track value="x" keys="0 0; 0.3 30 Linear"/>""");
        Write("idle", """<Track value="y" keys="0 0; 0.4 40 Linear"/>""", "loop='true'");
        // An unknown name gives a length of zero and false, no exception.
        Assert.Equal((0.3f, 0, false, false), (animator.Length("intro"), animator.Length("none"), animator.Play("none"), animator.Queue("none")));
        // Replaced after 0.2 of its 0.3 s, so this callback is dropped and not called late.
        animator.Play("intro", () => Puppet.Seen.Add("never"));
        game.Step(2, 0.1);
        // A home button: its intro, then idle for ever, then all anew.
        for (var i = 0; i < 2; i++)
        {
            animator.Play("intro", () =>
            {
                Puppet.Seen.Add("intro");
                // Playing from inside an end callback must work. The idle loop is then replaced in
                // the next round, so its callback isn't called either.
                animator.Play("idle", () => Puppet.Seen.Add("idle"));
            });
            game.Step(20, 0.1);
        }
        Assert.Equal("intro intro", Seen());
        // Behind a loop it waits for the end of the round.
        animator.Play("idle", () => Puppet.Seen.Add("idle"));
        animator.Queue("intro", () => Puppet.Seen.Add("queued"));
        game.Step(3, 0.1);
        Assert.True(animator.IsPlaying("idle"));
        game.Step(2, 0.1);
        // The round of idle ends at 0.4 and 0.5 s have passed. The 0.1 s left over already count
        // for the intro: x = 10. Nothing moves y any more, so it is back at 0.
        Assert.Equal((10, 0, true), (MathF.Round(node.Box.AnchoredPosition.X, 2), node.Box.AnchoredPosition.Y, animator.IsPlaying("intro")));
        game.Step(3, 0.1);
        // A loop that makes way for a queued clip has ended properly, so here its callback does
        // come.
        Assert.Equal("idle queued", Seen());
    }

    [Fact]
    public void What_is_not_moved_any_more_goes_back_at_once_or_mixed()
    {
        Write("lift", """<Track value="y" keys="0 100; 1 100"/><Track value="scale" keys="0 2; 1 2"/>""");
        Write("push", """<Track value="x" keys="0 50; 1 50"/><Track value="scale" keys="0 3; 1 3"/>""");
        // The place to go back to is the one the node had before the first clip moved it.
        node.Box.AnchoredPosition = new(10, 20);
        animator.Play("lift");
        Assert.Equal(new Vector2(10, 100), node.Box.AnchoredPosition);
        animator.Play("push", mix: 0.4f);
        game.Step(2, 0.1);
        // Halfway through the mix: x from 10 to 50 is 30, y from 100 back to its own 20 is 60, and
        // the scale from 2 to 3 is 2.5.
        Assert.Equal((new Vector2(30, 60), 2.5f), (node.Box.AnchoredPosition, node.Box.Scale.X));
        game.Step(2, 0.1);
        Assert.Equal((new Vector2(50, 20), 3), (node.Box.AnchoredPosition, node.Box.Scale.X));
        animator.Play("lift", layer: 1);
        // The higher layer wins for y and scale. It has no track for x, so that stays with "push"
        // below.
        Assert.Equal((new Vector2(50, 100), 2), (node.Box.AnchoredPosition, node.Box.Scale.X));
        animator.Stop(layer: 1);
        animator.Stop(mix: 0.2f);
        // A clip that is fading out no longer counts as playing, though it still moves the node
        // for 0.2 s.
        Assert.False(animator.IsPlaying());
        game.Step(3, 0.1);
        Assert.Equal((new Vector2(10, 20), 1), (node.Box.AnchoredPosition, node.Box.Scale.X));
    }

    [Fact]
    public void Switching_off_and_on_starts_anew()
    {
        Write("sway", """<Track value="x" keys="0 10; 1 110 Linear"/>""");
        animator.Start = "sway";
        node.Box.AnchoredPosition = new(5, 0);
        for (var i = 0; i < 2; i++)
        {
            animator.Enabled = false;
            // Switching off gives the node its own place back at once, without a frame.
            Assert.Equal(5, node.Box.AnchoredPosition.X);
            animator.Enabled = true;
            Assert.Equal(10, node.Box.AnchoredPosition.X);
            game.Step(5, 0.1);
            Assert.Equal(60, node.Box.AnchoredPosition.X, 0.01f);
        }
        // What is played while it is off begins when it is on, in place of the start.
        node.ActiveSelf = false;
        animator.Play("sway", from: 0.8f);
        game.Step(5, 0.1);
        node.ActiveSelf = true;
        // The 0.5 s spent switched off don't count: 10 + 0.8 * 100 = 90. The start clip would have
        // shown 10.
        Assert.Equal(90, node.Box.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        Write("all", """
            <Track value="position" keys="0 0 0; 1 100 50"/>
            <Track value="scale" keys="0 1; 0.5 2; 1 1" smooth="true"/>
            <Track object="Arm" value="Puppet.mood" keys="0 0; 0.5 1; 1 0"/>
            <Track object="Arm" value="active" keys="0 true; 0.6 false"/>
            """, "loop='true'");
        animator.Play("all", mix: 0.5f);
        // Four seconds to get past the mix and whatever is made on first use, before counting.
        for (var i = 0; i < 200; i++) game.World.Frame(0.02, []);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Two seconds, so two rounds. An object made in each of the 100 frames would go over the
        // limit of 1000 bytes.
        for (var i = 0; i < 100; i++) game.World.Frame(0.02, []);
        // Two rounds switch the arm off and on, which may cost a little.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    [Theory]
    [InlineData("<Track value='scale' keys='0 big'/>", "2: 'big' should be 2 numbers")]
    [InlineData("<Track value='scale' keys='1 1; 0 1'/>", "2: keys: 0 comes after 1")]
    [InlineData("<Track value='Puppet.paint' keys='0 red'/>", "2: 'red' is no Color")]
    [InlineData("<Track value='Puppet.hat' keys='0 1'/>", "2: Puppet has no public field or property hat")]
    [InlineData("<Track value='wings' keys='0 1'/>", "2: value: 'wings' is neither Component.Member nor one of position, x")]
    [InlineData("<Track value='active' keys='0 false'/>", "2: an animation can't switch its own object")]
    [InlineData("<Track value='x' keys='0 1' speed='2'/>", "2: a Track has no speed")]
    [InlineData("<Call operation='Puppet.Dance'/>", "2: Puppet has no public operation Dance without argument")]
    [InlineData("<Call operation='Puppet.Count' argument='few'/>", "2: 'few' is no Int32")]
    [InlineData("<Track object='Leg' value='x' keys='0 1'/>", "2: Doll has no Leg")]
    [InlineData("<Call operation='Image.ToString'/>", "2: Doll has no Image")]
    [InlineData("<Track", "Wrong.xml:")]
    public void A_mistake_is_told_with_file_and_line(string element, string problem)
    {
        Directory.CreateDirectory(Path.Combine(folder, "Prefabs"));
        File.WriteAllText(Path.Combine(folder, "Clips/Wrong.xml"), $"<Animation>\n{element}\n</Animation>");
        // Whether an object or component exists can be told only against a node, so a prefab plays
        // the clip. The messages name it: Doll.
        File.WriteAllText(Path.Combine(folder, "Prefabs/Doll.xml"), "<Node><Puppet/><Animator animations='Clips/Wrong' start='Wrong'/></Node>");
        using var other = new Headless(new() { AssetFolders = [folder] });
        // Exactly one problem: a mistake must not be told again for the prefab that uses the clip.
        Assert.Contains(problem, Assert.Single(AssetCheck.Run("Clips", "Prefabs")));
    }

    [Fact]
    public void The_effects_are_right()
    {
        using var other = new Headless();
        // Without this a wrong folder name would pass, as there would be nothing to find fault
        // with.
        Assert.NotEmpty(other.World.Assets.List("Prefabs/Effects", ".xml"));
        Assert.Empty(AssetCheck.Run("Prefabs/Effects"));
    }
}

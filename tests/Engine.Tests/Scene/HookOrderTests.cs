/*
 * Checks when the hooks of components run, from creation to destruction, and how scene objects are
 * found, moved and copied. Witness components write the object's name and the hook into one static
 * list; Take returns it as a single string and empties it, so each comparison covers the hooks
 * since the last one. Trees built by Make stay outside the scene, without any hook, until
 * SetParent(null) on their root brings them in. Other small components throw or switch objects
 * from inside a hook, to check that the rest goes on.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Writes down every hook with the object's name.</summary>
public class Witness : Component
{
    /// <summary>
    /// Static, so that witnesses on different objects write into one common order. It outlives a
    /// test: users must empty it before they begin and must not run at the same time.
    /// </summary>
    public static List<string> Seen { get; } = [];

    public static string Take()
    {
        var seen = string.Join(" ", Seen);
        Seen.Clear();
        return seen;
    }

    /// <summary>
    /// The name is read at the moment of the hook, so a renamed object appears under its new name
    /// from then on.
    /// </summary>
    protected void Note(string hook) => Seen.Add($"{Owner.Name}.{hook}");

    protected override void Created() => Note("created");
    protected override void Activated() => Note("activated");
    protected override void Started() => Note("started");
    protected override void Frame() => Note("frame");
    protected override void LateFrame() => Note("late");
    protected override void Deactivated() => Note("deactivated");
    protected override void Destroyed() => Note("destroyed");
}

/// <summary>Written down only while it matters: hooks without the frames.</summary>
public class QuietWitness : Witness
{
    protected override void Frame() { }
    protected override void LateFrame() { }
}

public sealed class HookOrderTests : IDisposable
{
    readonly Headless game = new();

    public HookOrderTests() => Witness.Seen.Clear();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Built with new and not with SceneObject.Create, the object is not yet in the scene, and
    /// adding the component calls nothing.
    /// </summary>
    static SceneObject Make(string name, SceneObject? parent = null, bool active = true)
    {
        var made = new SceneObject(name) { ActiveSelf = active };
        if (parent != null) made.SetParent(parent);
        made.Add<QuietWitness>();
        return made;
    }

    [Fact]
    public void A_tree_is_created_as_a_whole_then_activated_then_started_in_the_next_frame()
    {
        var root = Make("a");
        Make("b", root);
        Make("c", root, active: false);
        Assert.Equal("", Witness.Take());
        // Entering the scene creates all active objects of the tree before it activates the first.
        // The inactive c gets neither hook until it is switched on.
        root.SetParent(null);
        Assert.Equal("a.created b.created a.activated b.activated", Witness.Take());
        game.Step();
        Assert.Equal("a.started b.started", Witness.Take());
        root.Find("c")!.ActiveSelf = true;
        Assert.Equal("c.created c.activated", Witness.Take());
        // Comes before the next frame, so c, active for a moment, has not started yet. Its own
        // ActiveSelf stays true, and it comes back together with the root.
        root.ActiveSelf = false;
        Assert.Equal("a.deactivated b.deactivated c.deactivated", Witness.Take());
        // What was switched off before its first frame starts when it is back.
        root.ActiveSelf = true;
        game.Step();
        // a and b started in an earlier frame and do not start again; only c still has its start
        // to come.
        Assert.Equal("a.activated b.activated c.activated c.started", Witness.Take());
    }

    [Fact]
    public void Frame_hooks_follow_the_start_and_end_with_the_activity()
    {
        var node = SceneObject.Create("a");
        var witness = node.Add<Witness>();
        game.Step();
        Assert.Equal("a.created a.activated a.started a.frame a.late", Witness.Take());
        witness.Enabled = false;
        game.Step();
        witness.Enabled = true;
        game.Step();
        // The step taken while disabled leaves no frame words, and being enabled again brings no
        // second "started".
        Assert.Equal("a.deactivated a.activated a.frame a.late", Witness.Take());
    }

    [Fact]
    public void A_destroyed_object_is_gone_at_once_and_its_last_hooks_run_at_the_end_of_the_frame()
    {
        var root = Make("a");
        var child = Make("b", root);
        root.SetParent(null);
        game.Step();
        Witness.Take();
        // The reference itself stays non-null after the object is destroyed. Alive tells the
        // state, and OrNull turns a dead component into a real null.
        var kept = child.Get<Witness>();
        root.Destroy();
        Assert.Equal("a.deactivated b.deactivated", Witness.Take());
        Assert.Null(game.World.Find("a"));
        Assert.False(kept.Alive());
        Assert.Null(kept.OrNull());
        game.Step();
        Assert.Equal("a.destroyed b.destroyed", Witness.Take());
        var other = Make("c");
        other.SetParent(null);
        Witness.Take();
        // DestroyNow runs both last hooks without waiting for the end of the frame, and the
        // Destroy after it adds nothing.
        other.DestroyNow();
        other.Destroy();
        Assert.Equal("c.deactivated c.destroyed", Witness.Take());
    }

    /// <summary>
    /// Fails in two hooks, to show that a component whose creation failed still gets its frames.
    /// </summary>
    sealed class Saboteur : Component
    {
        protected override void Created() => throw new InvalidOperationException("no creation");
        protected override void Frame() => throw new InvalidOperationException("no frame");
    }

    [Fact]
    public void A_failing_hook_is_logged_with_its_object_and_ends_only_itself()
    {
        var node = SceneObject.Create("a");
        node.Add<Saboteur>();
        node.Add<Witness>();
        game.Step();
        Assert.Equal("a.created a.activated a.started a.frame a.late", Witness.Take());
        // Exactly two errors in this order; the witness on the same object has run through all its
        // hooks regardless.
        Assert.Collection(game.Errors,
            error => Assert.Contains("creating Saboteur on a", error),
            error => Assert.Contains("no frame", error));
    }

    /// <summary>Switches others while hooks run: the state that results is the one asked for last.</summary>
    sealed class Switcher : Component
    {
        public SceneObject Target = null!;
        public bool On;
        protected override void Created() => Target.ActiveSelf = On;
    }

    [Fact]
    public void Hooks_may_switch_objects_that_are_just_being_activated()
    {
        // Both switchers act while the tree is being created. The first turns "off" off before its
        // turn has come, so it gets no hook at all; the second turns "on" on, which is then
        // created and activated.
        var root = new SceneObject("root");
        var off = Make("off", root);
        var on = Make("on", root, active: false);
        (root.Add<Switcher>().Target, root.Get<Switcher>()!.On) = (off, false);
        // Added only after the first switcher is set up, because Get<Switcher> above must find
        // that one.
        var second = root.Add<Switcher>();
        (second.Target, second.On) = (on, true);
        root.SetParent(null);
        Assert.Equal("on.created on.activated", Witness.Take());
        // The creation missed before is made up for at the first activation.
        off.ActiveSelf = true;
        Assert.Equal("off.created off.activated", Witness.Take());
    }

    [Fact]
    public void Objects_are_found_by_path_with_blanks_and_brackets_inactive_ones_too()
    {
        var panel = SceneObject.Create("Panel");
        SceneObject.Create("List (1)", panel).ActiveSelf = false;
        var second = SceneObject.Create("List (1)", panel);
        var item = SceneObject.Create("Image (2)", second);
        // Two siblings share the name "List (1)" and the first has no children, so the search must
        // go on to the second instead of giving up.
        Assert.Same(item, game.World.Find("Panel/List (1)/Image (2)"));
        Assert.Same(panel.Children[0], panel.Find("List (1)"));
        // A name has to match as a whole; the beginning of one is not enough.
        Assert.Null(panel.Find("List"));
        var kept = SceneObject.Create("Panel");
        kept.Persist();
        Assert.Same(kept, game.World.Find("/Panel"));
        Assert.Same(item, game.World.Scenes.Active.Objects[0].FindDeep("Image (2)"));
    }

    [Fact]
    public void A_new_parent_keeps_the_local_or_the_world_place()
    {
        var (left, right) = (SceneObject.Create("left"), SceneObject.Create("right"));
        left.Box.AnchoredPosition = new(-100, 0);
        right.Box.AnchoredPosition = new(100, 50);
        right.Box.Scale = new(-2, 2, 1);
        var node = SceneObject.Create("node", left);
        node.Box.AnchoredPosition = new(10, 20);
        // The local place (10, 20) is kept and now counts within the new parent: 100 - 2 * 10 = 80
        // and 50 + 2 * 20 = 90.
        node.SetParent(right);
        Assert.Equal(new Vector3(80, 90, 0), node.Box.WorldPosition);
        // The world place is kept this time. As left is not scaled, the node has to take over the
        // scale (-2, 2, 1) itself.
        node.SetParent(left, keepWorld: true);
        Assert.Equal(new Vector3(80, 90, 0), node.Box.WorldPosition);
        Assert.Equal(new Vector3(-2, 2, 1), node.Box.WorldScale);
        // node is a child of left by now, so this would close a circle of parents.
        Assert.Throws<InvalidOperationException>(() => left.SetParent(node));
    }

    [Fact]
    public void A_copy_has_the_settings_of_now_and_points_into_itself()
    {
        var source = SceneObject.Create("source");
        source.Box.SizeDelta = new(30, 40);
        var child = SceneObject.Create("child", source);
        child.Add<Switcher>().Target = child;
        var copy = source.Copy();
        Assert.Equal("source(Clone)", copy.Name);
        Assert.Equal(new Vector2(30, 40), copy.Box.Size);
        // A reference to an object within the copied tree points to its counterpart in the copy,
        // not back into the source.
        Assert.Same(copy.Find("child"), copy.Find<Switcher>("child")!.Target);
    }
}

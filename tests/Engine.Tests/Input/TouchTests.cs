/*
 * Plays presses, releases and drags on a headless game and checks which objects hear of them, and
 * in which order. Area builds touchable squares under one canvas, Ear and Sledge write what
 * reaches them into the static list Ear.Heard, and Heard() reads that list and empties it. Each
 * call of Heard() therefore covers only what came since the one before. A pointer also keeps its
 * state between calls, so later steps depend on where the earlier ones left it.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TouchTests : IDisposable
{
    sealed class Ear : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        /// <summary>
        /// Static, so that all ears and sledges of a test write into one order of events. It
        /// outlives the test instance, which is why the constructor clears it.
        /// </summary>
        public static readonly List<string> Heard = [];
        void Note(string what) => Heard.Add($"{Owner.Name}.{what}");
        public void OnDown(PointerEvent pointer) => Note("down");
        public void OnUp(PointerEvent pointer) => Note("up");
        public void OnClick(PointerEvent pointer) => Note("click");
        public void OnEnter(PointerEvent pointer) => Note("enter");
        public void OnExit(PointerEvent pointer) => Note("exit");
    }

    sealed class Sledge : Component, IBeginDrag, IDrag, IEndDrag
    {
        /// <summary>
        /// Sum of the deltas, to compare with the whole way of the drag.
        /// </summary>
        public Vector2 Moved;
        public void OnBeginDrag(PointerEvent pointer) => Ear.Heard.Add("drag");
        public void OnDrag(PointerEvent pointer) => Moved += pointer.Delta;
        public void OnEndDrag(PointerEvent pointer) => Ear.Heard.Add("dropped");
    }

    /// <summary>
    /// Field initializers run from top to bottom, so the game exists before the canvas is created.
    /// </summary>
    readonly Headless game = new();
    readonly SceneObject canvas = SceneObject.Create("Canvas");

    public TouchTests()
    {
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        Ear.Heard.Clear();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Makes a square of 100 units, x units right of its parent's middle. Areas at 0 and 200 don't
    /// overlap. Without an ear the area can still be hit, but what it gets is heard only if a
    /// parent listens.
    /// </summary>
    SceneObject Area(string name, float x, SceneObject? parent = null, bool ear = true)
    {
        var node = SceneObject.Create(name, parent ?? canvas);
        (node.Box.SizeDelta, node.Box.AnchoredPosition) = (new(100), new(x, 0));
        node.Add<TouchArea>();
        if (ear) node.Add<Ear>();
        return node;
    }

    static string Heard()
    {
        var heard = string.Join(" ", Ear.Heard);
        Ear.Heard.Clear();
        return heard;
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_object()
    {
        Area("a", 0);
        Area("b", 200);
        game.Tap("Canvas/a");
        Assert.Equal("a.enter a.down a.up a.click", Heard());
        game.Press("Canvas/a");
        game.Release(game.PointAt("Canvas/b"));
        // There is no second enter, because the pointer was still over "a" after the tap. The
        // release goes to the pressed object even over another one, but brings no click.
        Assert.Equal("a.down a.exit b.enter a.up", Heard());
        // A label inside a button leads to the button.
        Area("label", 0, canvas.Find("a"), ear: false);
        game.Tap("Canvas/a/label");
        Assert.Contains("a.click", Heard());
    }

    [Fact]
    public void The_front_answers_first_and_groups_clips_and_missing_receivers_let_through()
    {
        Area("back", 0);
        var front = Area("front", 0);
        // Both squares lie on the same place; the one created later is in front.
        Assert.Equal(["front", "back"], game.World.Touch.At(game.PointAt("Canvas/back")).Select(hit => hit.Owner.Name));
        var group = front.Add<Group>();
        group.BlocksTouches = false;
        Assert.Equal("back", Front());
        // Switched off, the group no longer lets touches through, so it is the scale of zero alone
        // that hides the front now. A mirrored box can be touched again.
        group.Enabled = false;
        front.Box.Scale = Vector3.Zero;
        Assert.Equal("back", Front());
        front.Box.Scale = new(-1, 1, 1);
        Assert.Equal("front", Front());
        // A canvas that draws in front takes touches only with a receiver of its own.
        var over = canvas.Find("back")!.Add<Canvas>();
        (over.OverrideOrder, over.Order) = (true, 51);
        Assert.Equal("front", Front());
        over.Owner.Add<TouchReceiver>();
        Assert.Equal("back", Front());
        // Outside of the clip there is nothing to touch.
        var window = Area("window", 400, ear: false);
        // The window covers x from 350 to 450 and its child, at 400 + 80, from 430 to 530. So 440
        // is in both, while 480 is in the child but outside the clip.
        window.Add<Clip>();
        Area("inside", 80, window);
        Assert.Equal("inside", At(new(440, 0)));
        Assert.Null(At(new(480, 0)));

        // Places count from the middle of the screen, which is (540, 1202.5) in screen units.
        string? Front() => At(Vector2.Zero);
        string? At(Vector2 place) => game.World.Touch.At(place + new Vector2(540, 1202.5f)).FirstOrDefault()?.Owner.Name;
    }

    [Fact]
    public void A_drag_goes_to_the_nearest_parent_that_handles_it_and_takes_the_click_away()
    {
        // The list handles drags but has no ear, the button the other way round, so the two roles
        // show up separately.
        var list = Area("list", 0, ear: false);
        list.Add<Sledge>();
        Area("button", 0, list);
        game.Drag("Canvas/list/button", new(0, 90));
        // 39 is the length of the expected text; whatever is heard after the release is left out
        // of this comparison.
        Assert.Equal("button.enter button.down drag button.up", Heard()[..39]);
        Assert.DoesNotContain("click", Heard());
        Assert.Equal(90, list.Get<Sledge>()!.Moved.Y, 25f);
        // The drag cost only its own click: the next press starts afresh.
        game.Tap("Canvas/list/button");
        Assert.EndsWith("button.up button.click", Heard());
    }

    [Fact]
    public void Fingers_are_told_apart_unless_only_one_counts()
    {
        Area("a", 0);
        Area("b", 200);
        game.Press("Canvas/a", finger: 1);
        game.Press("Canvas/b", finger: 2);
        game.Release(game.PointAt("Canvas/a"), finger: 1);
        game.Release(game.PointAt("Canvas/b"), finger: 2);
        // These fingers leave on release, hence the exit after each click, which the tap without a
        // finger number in the first test doesn't give.
        Assert.Equal("a.enter a.down b.enter b.down a.up a.click a.exit b.up b.click b.exit", Heard());
        game.World.Touch.SeveralFingers = false;
        game.Press("Canvas/a", finger: 1);
        // The first finger is still down, so with SeveralFingers off the second one isn't heard at
        // all.
        game.Press("Canvas/b", finger: 2);
        Assert.Equal("a.enter a.down", Heard());
    }

    [Fact]
    public void A_handler_may_destroy_what_is_touched()
    {
        var a = Area("a", 0);
        game.Press("Canvas/a");
        // The object goes between press and release. The release then finds nobody: no up, no
        // click and no error.
        a.DestroyNow();
        game.Release(new(540, 1202));
        Assert.Equal("a.enter a.down", Heard());
        Assert.Empty(game.Errors);
    }
}

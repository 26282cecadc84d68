/*
 * Drives buttons, toggles and sliders through simulated touches and checks their values, their
 * events and how they look. The constructor sets up a canvas that receives touches, and Make hangs
 * a control on it, whose name then serves as its path, as in "Canvas/Button". The handlers write
 * what they are told into heard, so one comparison covers both which events came and in what
 * order.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ControlTests : IDisposable
{
    readonly Headless game = new();
    readonly SceneObject canvas = SceneObject.Create("Canvas");
    readonly List<string> heard = [];

    public ControlTests()
    {
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
    }

    public void Dispose() => game.Dispose();

    T Make<T>(string name, float x = 0) where T : Component, new()
    {
        var node = SceneObject.Create(name, canvas);
        (node.Box.SizeDelta, node.Box.AnchoredPosition) = (new(200, 100), new(x, 0));
        node.Add<Image>();
        return node.Add<T>();
    }

    [Fact]
    public void A_button_calls_its_handlers_and_shows_its_state()
    {
        var button = Make<Button>("Button");
        (button.PressedTint, button.DisabledTint) = (Color.Parse("#808080"), Color.Parse("#404040"));
        // A local function, because -= below has to name the same handler again.
        void First() => heard.Add("first");
        button.Clicked += First;
        button.Clicked += () => throw new InvalidOperationException("a broken handler");
        button.Clicked += () => heard.Add("second");
        game.Tap("Canvas/Button");
        Assert.Equal(["first", "second"], heard);
        // What the second handler throws ends up in Errors and does not keep the third from
        // running.
        Assert.Single(game.Errors);
        button.Clicked -= First;
        button.Click();
        Assert.Equal(["first", "second", "second"], heard);

        // Slid off it looks released, and back it is pressed again.
        game.Press("Canvas/Button");
        Assert.Equal(ControlState.Pressed, button.State);
        game.MoveTo(new(5, 5));
        Assert.Equal((ControlState.Normal, Color.White), (button.State, button.Owner.Get<Image>()!.Shade));
        game.MoveTo(game.PointAt("Canvas/Button"));
        Assert.Equal(button.PressedTint, button.Owner.Get<Image>()!.Shade);
        game.Release(game.PointAt("Canvas/Button"));

        // The release above lay on the button and counted as a click, so heard starts afresh. The
        // check at the end covers two taps: one while the group is disabled, one after the
        // handlers are gone.
        heard.Clear();
        var group = canvas.Add<Group>();
        group.Interactable = false;
        game.Step();
        Assert.Equal(ControlState.Disabled, button.State);
        game.Tap("Canvas/Button");
        group.Interactable = true;
        button.RemoveAllClicked();
        game.Tap("Canvas/Button");
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData(false, "a+ a- b+ b")]
    [InlineData(true, "a+ a- b+ b- ")]
    public void Of_a_group_of_toggles_at_most_one_is_on(bool canBeEmpty, string expected)
    {
        var group = canvas.Add<ToggleGroup>();
        group.CanBeEmpty = canBeEmpty;
        foreach (var (name, x) in new[] { ("a", -200f), ("b", 200f) })
        {
            var toggle = Make<Toggle>(name, x);
            (toggle.Group, toggle.Mark) = (group, SceneObject.Create("Mark", toggle.Owner).Add<Image>());
            toggle.Changed += on => heard.Add(name + (on ? "+" : "-"));
        }
        Assert.Null(group.Chosen);
        game.Tap("Canvas/a");
        game.Tap("Canvas/b");
        game.Tap("Canvas/b");
        // The second tap on b leaves it on if the group may not be empty, and its name ends the
        // string. Otherwise it adds "b-", and the name of no toggle leaves only the blank.
        Assert.Equal(expected, string.Join(" ", heard) + " " + group.Chosen?.Owner.Name);
        Assert.Equal(!canBeEmpty, canvas.Find<Image>("b/Mark")!.Enabled);
        group.TurnAllOff();
        Assert.Null(group.Chosen);
    }

    [Theory]
    [InlineData(RailDirection.LeftToRight, 8, 3)]
    [InlineData(RailDirection.RightToLeft, 2, 7)]
    public void A_slider_follows_taps_and_drags_in_its_direction(RailDirection direction, float tapped, float dragged)
    {
        var slider = Make<Slider>("Slider");
        var handle = SceneObject.Create("Handle", slider.Owner);
        handle.Box.SizeDelta = new(20, 20);
        (slider.Handle, slider.Direction, slider.WholeNumbers, slider.Max) = (handle.Box, direction, true, 10);
        slider.Changed += value => heard.Add(value.ToString());
        var middle = game.PointAt("Canvas/Slider");
        // The track is 200 wide and has 10 steps of 20. 58 right of the middle is 158 from the
        // left end, which rounds to step 8, or 2 counted from the right. Either way the handle
        // rests at -100 + 160 = 60.
        game.Press(middle + new Vector2(58, 0));
        Assert.Equal(tapped, slider.Value);
        Assert.Equal(60, handle.Box.LocalPosition.X, 0.01f);
        // Held at its edge, the handle does not jump.
        game.Release(middle);
        // The handle covers 50 to 70, so it is gripped 8 right of its middle. With the finger at
        // -32 its middle is at -40, which is step 3 from the left and 7 from the right.
        game.Press(middle + new Vector2(68, 0));
        game.MoveTo(middle + new Vector2(-32, 0));
        Assert.Equal(dragged, slider.Value);
        // No value is reported twice, so moves within one step stay silent.
        Assert.Equal(heard.Distinct().Count(), heard.Count);
        slider.Min = 9;
        Assert.Equal(9, slider.Value);
    }
}

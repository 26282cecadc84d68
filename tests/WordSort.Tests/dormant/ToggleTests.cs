/*
 * Taps toggles and checks their state together with what shows it. The first test puts two into a
 * group, where switching one on switches the other off. The second uses a single toggle with a
 * caption and counts its clicks apart from its state.
 */
using Engine;

namespace WordSort.Tests;

public sealed class ToggleTests : IDisposable
{
    readonly Stage stage = new();

    Headless Game => stage.Game;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Toggles_of_a_group_show_their_state_by_objects_and_colours()
    {
        var group = stage.Canvas.Add<ToggleGroup>();
        var (left, right) = (Make("Left", -250), Make("Right", 250));
        Assert.Equal("off off", State());
        Game.Tap("Canvas/Left");
        Assert.Equal("on off", State());
        Game.Tap("Canvas/Right");
        Assert.Equal("off on", State());
        // Changed while nobody sees it.
        right.Owner.ActiveSelf = false;
        // The group has to switch the other off although its object is inactive, and that one must
        // show the change once it is active again.
        left.IsOn = true;
        right.Owner.ActiveSelf = true;
        Assert.Equal("on off", State());

        Game.World.Device.Network.Kind = NetworkKind.None;
        // With no network, a toggle that checks for it refuses the tap, and the left one keeps its
        // state.
        right.needCheckNetWork = true;
        Game.Tap("Canvas/Right");
        Assert.Equal("on off", State());

        // Gives each toggle an object for on, one for off and a coloured image, so a state shows
        // in three places.
        DToggle Make(string name, float x) => stage.Add<DToggle>(name, new(x, 0), made =>
        {
            var (on, off) = (new SceneObject("On"), new SceneObject("Off"));
            foreach (var each in (SceneObject[])[on, off]) each.SetParent(stage.Canvas);
            (made.Group, made.enableObjects, made.inverseObjects) = (group, [on], [off]);
            (made.useColor, made.targetImage, made.enableColor, made.disableColor) = (true, [made.Get<Image>()!], Color.White, Color.Black);
        });

        // All three places must agree. One that was missed gives "broken" and fails the
        // comparison, instead of passing as on or off.
        string State() => string.Join(' ', new[] { left, right }.Select(toggle =>
            (toggle.enableObjects[0].ActiveSelf, toggle.inverseObjects[0].ActiveSelf, toggle.Get<Image>()!.Color == Color.White) switch
            {
                (true, false, true) => "on",
                (false, true, false) => "off",
                _ => "broken",
            }));
    }

    [Fact]
    public void A_tap_may_be_told_without_changing_anything()
    {
        var taps = 0;
        var toggle = stage.Add<ToggleExpand>("Toggle", set: made => made.m_textTarget = stage.Add<UIText>("Caption", new(0, 300)));
        toggle.onClick += () => taps++;
        Game.Tap("Canvas/Toggle");
        Assert.Equal((true, 1, toggle.m_textSelectedColor), (toggle.IsOn, taps, toggle.m_textTarget!.Color));
        // From here on a tap is counted but leaves the state alone.
        toggle.m_disableOnValueChanged = true;
        Game.Tap("Canvas/Toggle");
        Assert.Equal((true, 2), (toggle.IsOn, taps));
        // Now the tap is not counted either, and the caption takes the disabled colour.
        toggle.Interactable = false;
        Game.Tap("Canvas/Toggle");
        Assert.Equal((true, 2, toggle.m_textDisableColor), (toggle.IsOn, taps, toggle.m_textTarget.Color));
    }
}

/*
 * Tests DButton on a bare stage: its press animation, when it clicks, how it behaves in a list,
 * and what an update notice or a change of language does to it. Make puts a button on the stage
 * and counts its clicks in the shared field, so each test reads clicks as the total over all its
 * taps. Time moves only through Run, Step and the input helpers, which lets a test stop in the
 * middle of an animation.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class ButtonTests : IDisposable
{
    readonly Stage stage = new();
    int clicks;

    Headless Game => stage.Game;

    public void Dispose() => stage.Dispose();

    T Make<T>(string name = "Button", Action<T>? set = null, SceneObject? parent = null) where T : DButton, new()
    {
        var button = stage.Add(name, set: set, parent: parent);
        button.Clicked += () => clicks++;
        // One frame, so that the button is in place before a test points at it.
        Game.Step();
        return button;
    }

    [Theory]
    [InlineData(BtnAnimType.Mini, 0.94f, 1 / 6.0)]
    [InlineData(BtnAnimType.Big, 0.93f, 1 / 12.0)]
    public void It_gives_way_springs_back_clicks_and_vibrates(BtnAnimType kind, float down, double seconds)
    {
        Game.World.Haptics.Supported = true;
        // Starts at twice the size to show that the animation scales the button's own size: at
        // 0.94 it goes down to 1.88, not to 0.94.
        var button = Make<DButton>(set: made => (made.btnAnimType, made.Box.Scale) = (kind, new(2)));
        Game.Press("Canvas/Button");
        Game.Run(seconds + 0.05);
        Assert.Equal(2 * down, button.Box.Scale.X, 0.001f);
        Assert.Equal(0, clicks);

        Game.Release(Game.PointAt("Canvas/Button"));
        // No time is run after the release, so the jump above full size and the click both come
        // with the release itself.
        Assert.InRange(button.Box.Scale.X, 2.1f, 2.2f);
        Assert.Equal(1, clicks);
        Assert.Contains(Game.World.Sound.Playing, voice => voice.Clip.Path == "Sound/word_keytone01");
        Assert.Equal("Haptic/click", Assert.Single(Game.World.Haptics.Played).Clip);

        // The next press breaks in, and still ends at the right size.
        Game.Tap("Canvas/Button");
        Game.Run(seconds + 0.05);
        // This tap began while the spring was still going. Had it taken that size as its resting
        // size, the button would end above 2.
        Assert.Equal((new Vector3(2), 2), (button.Box.Scale, clicks));
    }

    [Fact]
    public void Slid_off_switched_off_or_hidden_under_the_finger_it_rests_without_a_click()
    {
        var button = Make<DButton>();
        Game.Press("Canvas/Button");
        Game.MoveTo(new(5, 5));
        Game.Release(new(5, 5));
        Game.Run(0.3);
        Assert.Equal(Vector3.One, button.Box.Scale);

        Game.Press("Canvas/Button");
        Game.Run(0.3);
        // The release comes after the switching off, so it must bring the size back without
        // counting as a click.
        button.Interactable = false;
        Game.Release(Game.PointAt("Canvas/Button"));
        Game.Run(0.3);
        Assert.Equal(Vector3.One, button.Box.Scale);
        Game.Press("Canvas/Button");
        Game.Run(0.3);
        Assert.Equal(Vector3.One, button.Box.Scale);
        Game.Release(Game.PointAt("Canvas/Button"));

        button.Interactable = true;
        Game.Press("Canvas/Button");
        // Three frames leave the press animation unfinished. Hidden in the middle of it, the
        // button still has to end at full size.
        Game.Step(3);
        button.Owner.ActiveSelf = false;
        Game.Run(0.3);
        Assert.Equal((Vector3.One, 0), (button.Box.Scale, clicks));
    }

    [Fact]
    public void A_switch_of_language_at_any_moment_leaves_its_size_alone()
    {
        var button = Make<DButton>();
        button.Owner.Add<ScaleReverseHelper>();
        Game.Press("Canvas/Button");
        Game.Run(0.3);
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        Game.Release(Game.PointAt("Canvas/Button"));
        Game.Run(0.3);
        // Arabic mirrors the button, so x is -1. The spring back must keep that sign although the
        // press began before the switch.
        Assert.Equal(new Vector3(-1, 1, 1), button.Box.Scale);

        button.Owner.ActiveSelf = false;
        // Changes the language while the button is inactive, so the mirroring has to be undone
        // when it is shown again.
        LangMgr.Instance.SetLanguage(eLanguageType.English);
        button.Owner.ActiveSelf = true;
        Game.Tap("Canvas/Button");
        Game.Run(0.3);
        Assert.Equal(Vector3.One, button.Box.Scale);
    }

    [Theory]
    [InlineData(false, false, 0, true)]
    [InlineData(true, false, 1, true)]
    [InlineData(false, true, 0, false)]
    [InlineData(true, true, 1, false)]
    public void On_a_list_it_may_click_after_a_drag_and_may_hold_the_list(bool drag, bool disableScroll, int expected, bool scrolls)
    {
        var list = stage.Add<ScrollArea>("List");
        var content = SceneObject.Create("Content", list.Owner);
        content.Box.SizeDelta = new(200, 1000);
        list.Content = content.Box;
        Make<DButton>(set: made => (made.drag, made.disableScroll) = (drag, disableScroll), parent: content);
        var before = content.Box.AnchoredPosition;
        Game.Drag("Canvas/List/Content/Button", new(0, 40));
        // The two settings are independent: drag decides whether a release after a drag still
        // clicks, and disableScroll whether the list stays where it was.
        Assert.Equal((expected, scrolls), (clicks, content.Box.AnchoredPosition != before));
    }

    /// <summary>
    /// Only level 3 together with a version newer than the game's stops the click. Level 4 does
    /// not, and neither does level 3 with an old version.
    /// </summary>
    [Theory]
    [InlineData(0, "9.0.0.0", 1)]
    [InlineData(1, "9.0.0.0", 1)]
    [InlineData(3, "9.0.0.0", 0)]
    [InlineData(3, "0.0.0.1", 1)]
    [InlineData(4, "9.0.0.0", 1)]
    public void Only_a_forced_update_stops_clicks(int level, string version, int expected)
    {
        SupportMgr.Instance.versionInfos.Value.Add(new() { module = wordmsg.game.Module.MODULE_ALL, version = version, tipLevel = level });
        var button = Make<DButton>();
        Game.Tap("Canvas/Button");
        Assert.Equal(expected, clicks);
        // Without the check the same button clicks even under a forced update, so each row ends
        // one higher.
        button.checkUpdate = false;
        Game.Tap("Canvas/Button");
        Assert.Equal(expected + 1, clicks);
    }

    [Fact]
    public void Its_caption_turns_grey_with_it()
    {
        var node = Game.World.Assets.Instantiate("Prefabs/Buttons/GreenM", stage.Canvas)!;
        var (button, caption) = (node.Get<DButton>()!, node.Find<UIText>("Caption")!);
        var green = caption.OutlineColor;
        button.Interactable = false;
        var grey = caption.OutlineColor;
        // Copied while grey, so the copy has to know the green that it has never shown itself.
        var copy = node.Copy(stage.Canvas);
        copy.Get<DButton>()!.Interactable = button.Interactable = true;
        Assert.NotEqual(green, grey);
        Assert.Equal((green, green), (caption.OutlineColor, copy.Find<UIText>("Caption")!.OutlineColor));
        button.Interactable = false;
        // The colour is changed while the button is off. Switching it on must show this new colour
        // and not bring back the green remembered from before.
        caption.SetButtonBlue();
        button.Interactable = true;
        Assert.Equal("#3972ad", caption.OutlineColor.ToString());
    }
}

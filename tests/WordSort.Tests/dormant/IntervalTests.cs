/*
 * Checks two ways of holding back input for a while: UIButtonInterval, which drops clicks that
 * follow too fast, and UIOperationInterval, which switches a group of controls off and on again
 * after a wait. Both run on the game's time, which the tests move on by hand with Run.
 */
using Engine;

namespace WordSort.Tests;

public sealed class IntervalTests : IDisposable
{
    readonly Stage stage = new();

    Headless Game => stage.Game;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Clicks come at 0, 0.3 and 0.6 seconds. With 500 milliseconds the second is dropped and the
    /// third passes, as it is counted from the first; with 0 all three pass.
    /// </summary>
    [Theory]
    [InlineData(500, 2)]
    [InlineData(0, 3)]
    public void Clicks_that_follow_too_fast_are_dropped(float interval, int expected)
    {
        var (all, passed) = (0, 0);
        var button = stage.Add<Button>("Button");
        var limit = button.Owner.Add<UIButtonInterval>();
        limit.Interval = interval;
        Game.Step();
        button.Clicked += () => all++;
        limit.AddButtonClickEvent(() => passed++);
        for (var i = 0; i < 3; i++)
        {
            button.Click();
            // The one that is dropped doesn't put the next one off.
            Game.Run(0.3);
        }
        Assert.Equal((3, expected), (all, passed));
        limit.Clear();
        // With an interval of 0 nothing but Clear can hold this click back.
        button.Click();
        Assert.Equal(expected, passed);
    }

    [Fact]
    public void A_group_switches_its_controls_after_their_time()
    {
        var clicks = 0;
        var button = stage.Add<Button>("Button");
        var own = new OperationItem { SelectableInteractable = button, ButtonClick = button, Interval = 2 };
        // It has no interval of its own and so takes the group's 1 second, while the other keeps
        // its 2.
        var shared = new OperationItem { GraphicRaycast = button.Get<Image>() };
        var group = stage.Canvas.Add<UIOperationInterval>();
        (group.GroupInterval, group.PlayOnStart, group.PlayOnStartSetEnableOrDisable) = (1, true, true);
        group.OperationItems.AddRange([own, shared]);
        Game.Step();
        own.AddButtonClickEvent(() => clicks++);
        Assert.Equal((false, false), (button.Interactable, button.Get<Image>()!.Touchable));
        // This click falls in the wait and isn't counted, which is why the count further down is
        // 1.
        button.Click();
        Game.Run(0.9);
        // Counted from this trigger at 0.9, the waits end at 1.9 and 2.9. The check at 2.0 falls
        // between them: the picture can be touched again, the button not yet.
        group.Trigger(true);
        Game.Run(1.1);
        Assert.Equal((false, true), (button.Interactable, button.Get<Image>()!.Touchable));
        Game.Run(1);
        Assert.True(button.Interactable);
        button.Click();
        Assert.Equal(1, clicks);

        group.Trigger(false);
        // Enables everything at once and drops the wait that would have switched the button off.
        // With a group interval of 0 the next trigger does nothing either, so the button is still
        // on after 3 seconds, longer than its own 2.
        group.ExcuteAll(true, clearWaits: true);
        group.GroupInterval = 0;
        group.Trigger(false);
        Game.Run(3);
        Assert.True(button.Interactable);

        // Set up once more, a click still counts once.
        group.Init();
        own.AddButtonClickEvent(() => clicks++);
        own.SetEnable(true);
        button.Click();
        Assert.Equal(2, clicks);
    }
}

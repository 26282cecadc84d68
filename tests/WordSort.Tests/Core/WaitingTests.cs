/*
 * Tests After, which calls back once a time has passed, but only while the hook that asked still
 * lasts: until destruction for Created, until deactivation for Activated.
 */
using Engine;

namespace WordSort.Tests;

public sealed class WaitingTests : IDisposable
{
    sealed class Waiter : Component
    {
        public readonly List<string> Heard = [];

        protected override void Created()
        {
            base.Created();
            this.After(3, () => Heard.Add("made"));
        }

        protected override void Activated()
        {
            base.Activated();
            this.After(1, () => Heard.Add("active"));
        }
    }

    readonly Headless game = new();
    readonly Waiter waiter = SceneObject.Create("waiter").Add<Waiter>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_component_waits_as_long_as_the_hook_in_which_it_began_lasts()
    {
        game.Run(0.5);
        // Within one frame.
        waiter.Owner.ActiveSelf = false;
        // Starts the one-second wait afresh at 0.5. Nothing comes at 1.0, as 1.3 shows, but it
        // does at 1.5. The wait from Created isn't touched and ends at 3.
        waiter.Owner.ActiveSelf = true;
        game.Run(0.8);
        Assert.Empty(waiter.Heard);
        game.Run(0.3);
        Assert.Equal(["active"], waiter.Heard);
        waiter.Owner.ActiveSelf = false;
        game.Run(1.6);
        Assert.Equal(["active", "made"], waiter.Heard);
    }

    [Fact]
    public void Nobody_is_called_who_has_stopped_waiting_or_is_gone()
    {
        waiter.After(0.5, () => waiter.Heard.Add("stopped")).Kill();
        game.Run(0.9);
        waiter.Destroy();
        // Even without a delay, a destroyed component is not called.
        waiter.After(0, () => waiter.Heard.Add("too late"));
        // Goes past the 3 seconds of "made" as well, which went with the component.
        game.Run(4);
        Assert.Empty(waiter.Heard);
    }
}

/*
 * Pins down how events treat their listeners: order, duplicates, changes during a round, failures
 * and lifetime. Most tests go through slot, an event of the current world, and compare what the
 * listeners wrote into heard. Components listen through Listen instead, which ties the listener to
 * the hook that called it, so nothing has to be removed by hand.
 */
using Engine;

namespace WordSort.Tests;

public sealed class EventTests : IDisposable
{
    /// <summary>
    /// Its First has the name and signature of the test's own, but another target, so the two
    /// delegates are not equal.
    /// </summary>
    sealed class Stranger
    {
        public void First(string name) { }
    }

    readonly Headless game = new();
    readonly List<string> heard = [];
    /// <summary>
    /// Initializers run from top to bottom, so the world of game exists before the event is
    /// fetched.
    /// </summary>
    readonly EventManager.CustomAction<string> slot = EventManager.Instance.nicknameChanged;

    public void Dispose() => game.Dispose();

    void First(string name) => heard.Add("first " + name);
    void Second(string name) => heard.Add("second " + name);

    [Fact]
    public void Listeners_hear_in_their_order_as_often_as_they_were_added()
    {
        slot.Invoke("nobody");
        slot.AddListener(First);
        slot.AddListener(Second);
        slot.AddListener(First);
        slot.Invoke("a");
        Assert.Equal(["first a", "second a", "first a"], heard);
        heard.Clear();
        // The latest equal one goes, though this is another delegate.
        slot.RemoveListener(First);
        // Takes nothing away, since the target differs; "first b" below proves it.
        slot.RemoveListener(new Stranger().First);
        slot.Invoke("b");
        Assert.Equal(["first b", "second b"], heard);
    }

    [Fact]
    public void A_round_under_way_keeps_its_listeners_and_a_failure_costs_only_the_one_that_fails()
    {
        var fails = false;
        // Changes the list in the middle of the round. Second still hears "a" although it has just
        // been removed, and First, just added, hears nothing before "b".
        void Changing(string name)
        {
            slot.RemoveListener(Changing);
            slot.RemoveListener(Second);
            slot.AddListener(First);
        }
        void Failing(string name)
        {
            if (fails) throw new InvalidOperationException("on purpose");
        }

        slot.AddListener(Changing);
        slot.AddListener(Failing);
        slot.AddListener(Second);
        slot.Invoke("a");
        Assert.Equal(["second a"], heard);
        // By now the list is Failing, then First: the exception is logged and First is still
        // reached.
        fails = true;
        slot.Invoke("b");
        Assert.Equal(["second a", "first b"], heard);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }

    [Fact]
    public void Whoever_raises_a_purchase_learns_that_it_was_not_handed_out()
    {
        // Unlike nicknameChanged, this event lets the exception through to the caller, who must
        // know that the purchase was not delivered.
        EventDefine.BuyResultEvent.AddListener(_ => throw new InvalidOperationException("on purpose"));
        Assert.Throws<InvalidOperationException>(() => EventDefine.BuyResultEvent.Invoke(new()));
    }

    [Fact]
    public void Static_events_keep_their_listeners_for_one_world()
    {
        EventDefine.RankTips.AddListener(shown => heard.Add($"{shown}"));
        EventDefine.RankTips.Invoke(true);
        // The event is static, yet the listener of the outer world stays silent while the inner
        // one is current.
        using (new Headless()) EventDefine.RankTips.Invoke(false);
        Assert.Equal(["True"], heard);
    }

    sealed class Listener : Component
    {
        public List<string> Heard = [];

        protected override void Created()
        {
            base.Created();
            this.Listen(EventManager.Instance.nicknameChanged, name => Heard.Add("always " + name));
        }

        protected override void Activated()
        {
            base.Activated();
            // Fails whenever the activation ends. The listener begun after it must be taken back
            // all the same.
            TakeBack(static () => throw new InvalidOperationException("on purpose"));
            this.Listen(EventManager.Instance.nicknameChanged, name => Heard.Add("active " + name));
        }

        protected override void Deactivated() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_component_listens_as_long_as_the_hook_in_which_it_began_lasts()
    {
        var node = SceneObject.Create("listener");
        var listener = node.Add<Listener>();
        Tell("a", "always a", "active a");
        node.ActiveSelf = false;
        Tell("b", "always b");
        node.ActiveSelf = true;
        Tell("c", "always c", "active c");
        node.DestroyNow();
        Tell("d");
        // Two deactivations, by ActiveSelf and by DestroyNow, with two failures each: the action
        // given to TakeBack and Deactivated itself.
        Assert.Equal(4, game.Errors.Count(error => error.Contains("on purpose")));

        void Tell(string name, params string[] expected)
        {
            slot.Invoke(name);
            Assert.Equal(expected, listener.Heard);
            listener.Heard.Clear();
        }
    }
}

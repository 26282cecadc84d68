/*
 * Checks that the services driven by the frame work as soon as they are used, and that events of
 * the device and the login reach their listeners. Both tests register callbacks that note a word,
 * run the game, and compare the words.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class StartTests
{
    [Fact]
    public void Whoever_turns_in_the_frame_begins_with_its_first_use()
    {
        // A set, because ticks, frames and steps repeat: five entries mean that five different
        // callers have been heard.
        var heard = new HashSet<string>();
        TickMgr.Instance.AddTick(() => heard.Add("tick"));
        MonoLifeMgr.Instance.AddFrameListener(_ => heard.Add("frame"));
        MonoLifeMgr.Instance.AddFixedStepListener(() => heard.Add("step"));
        Timer.Instance.AddTimer(100, _ => heard.Add("milliseconds"), TimerEventType.Once);
        ThreadMgr.Instance.AddTask(new() { callback = () => heard.Add("thread") });
        game.RunUntil(() => heard.Count == 5, longest: 60);

        // Ticks belong to what the player sees until his account changes.
        TickMgr.Instance.AddTick(() => throw new InvalidOperationException("of the old scene"));
        // Loading the scene must drop the throwing tick before it runs, or its error would be
        // logged.
        game.World.Scenes.Load("Loading");
        game.Run(1);
        Assert.DoesNotContain(game.Errors, error => error.Contains("of the old scene"));
    }

    [Fact]
    public void What_happens_to_the_game_is_told_to_whoever_asks()
    {
        var told = new List<string>();
        var (events, network) = (EventManager.Instance, game.World.Device.Network);
        SceneObject.Create("watcher").Add<Intel>();
        events.onApplicationPause.AddListener(() => told.Add("pause"));
        events.onAppQuit.AddListener(() => told.Add("quit"));
        events.changeNet.AddListener(() => told.Add("change"));
        events.onTopped.AddListener(() => told.Add("topped"));
        game.Run(2);
        System.Paused(true);
        System.Paused(false);
        // Each kind of network is held for 5.1 seconds. Of the three switches just one is told as
        // a change.
        foreach (var next in new[] { NetworkKind.Mobile, NetworkKind.None, NetworkKind.Local })
        {
            network.Kind = next;
            game.Run(5.1);
        }
        LoginMgr.Instance.isTopped = true;
        // The login flag is noticed in a step, so one must pass before quitting for "topped" to
        // come before "quit".
        game.Step();
        System.Quit();
        Assert.Equal(["pause", "change", "topped", "quit"], told);
    }
}

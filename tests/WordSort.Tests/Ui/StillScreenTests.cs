using Engine;

namespace WordSort.Tests;

public sealed class StillScreenTests
{
    public enum Place { Home, Daily, Popup, Level, Guide }

    [Theory]
    [InlineData(Place.Home)]
    [InlineData(Place.Daily)]
    [InlineData(Place.Popup)]
    [InlineData(Place.Level)]
    [InlineData(Place.Guide)]
    public void A_frame_in_which_nothing_happens_takes_no_memory(Place place)
    {
        using var game = new Headless();
        var player = new LevelPlayer(game) { IsNew = place == Place.Guide };
        player.Launch();
        UserAssetHub.LevelAsset.SetLevel(place == Place.Guide ? WordGameDefine.PropPassUnlockLevel - 1 : 49);
        player.ReachHome();
        // The counters also count down.
        LifeMgr.Instance.ConsumeLife();
        if (place == Place.Daily) MainNavBar.Instance!.NavTo(MainNav.DailyChallenge);
        if (place == Place.Popup) UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
        if (place is Place.Level or Place.Guide)
        {
            player.Enter();
            // The win screen is readied once the words lie there.
            game.RunUntil(() => game.World.Find("Canvas/Layers/Fixed/WordGameOverUI") != null);
        }
        // The window was minimised for a while: nothing is made up for.
        game.Time.Advance(TimeSpan.FromMinutes(10));
        game.Run(5);
        Assert.Equal(place == Place.Guide, GuideMgr.Instance.IsGuideRunning(includeWeak: false));
        var frames = new long[300];
        for (var frame = 0; frame < frames.Length; frame++)
        {
            game.Time.Advance(TimeSpan.FromSeconds(1 / 60.0));
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.World.Frame(1 / 60.0, []);
            game.World.EndFrame();
            frames[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // A countdown changes once a second, and every few seconds somebody looks whether there is a network.
        Assert.InRange(frames.Count(bytes => bytes > 0), 0, 20);
    }
}

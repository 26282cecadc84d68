/*
 * Starts the game and brings it to the home page with a chosen number of passed levels, the base
 * on which the other shots build. Reach does the launch and Play presses the level button from
 * there; Return goes the other way, from a won level back to the home page. The entries of All add
 * taps, lost lives or an ad banner to what Reach leaves.
 */
using Engine;

namespace WordSort;

/// <summary>The home page as a player meets it.</summary>
static class HomeShots
{
    public const string Pages = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/", Page = Pages + "Home/Panel/";

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["home-1"] = game => Reach(game, 1),
        ["home-5"] = game => Reach(game, 5),
        ["home-10"] = game => Reach(game, 10),
        ["home-hard"] = game =>
        {
            Reach(game, 13);
            game.Tap(Page + "Level/BtnSelectProps");
            game.Run(0.5);
        },
        ["home-some-lives"] = game => Lose(game, 2),
        ["home-no-lives"] = game => Lose(game, 5),
        ["home-banner"] = game =>
        {
            Reach(game, 13);
            // The flag is set before the event is raised, so that a listener that reads it finds
            // the banner open.
            ModuleCenter.GetAdsModule()!.IsSuccessOpenBanner = true;
            EventDefine.BannerAdStateChange.Invoke();
            game.Run(0.5);
        },
    };

    static void Lose(Headless game, int lives)
    {
        Reach(game, 23);
        // All lives are lost at the same moment, and the clock moves on only afterwards, so the
        // wait for a new life is already 678 seconds, or 11:18, old.
        for (; lives > 0; lives--) LifeMgr.Instance.ConsumeLife();
        // Eleven minutes and some seconds.
        game.Time.Advance(TimeSpan.FromSeconds(678));
        game.Run(0.5);
    }

    /// <summary>The lobby, after so many levels.</summary>
    public static void Reach(Headless game, int passed)
    {
        game.World.Scenes.Load("Launch");
        game.RunUntil(() => GameMain.Inst != null);
        // Offers and level are set in the gap between GameMain and the navigation bar: the first
        // must exist, and the home page should come up with both in place.
        NoOffer.Instead([.. NoOffer.Sales, PopUpType.Designer]);
        UserAssetHub.LevelAsset.SetLevel(passed);
        game.RunUntil(() => MainNavBar.Instance != null);
        game.Run(1);
    }

    /// <summary>Wins a level and takes the gold, up to the press that leads home.</summary>
    public static void Return(Headless game, int level, Action? before = null)
    {
        const string Win = "Canvas/Layers/Fixed/WordGameOverUI/";
        LevelShots.Win(game, level);
        // Runs after the last submit and before the 7 seconds of the ending, so what it changes is
        // there before the result's button is pressed.
        before?.Invoke();
        game.Run(7);
        game.Tap(Win + "Panel/Plain/Button");
        game.RunUntil(() => game.IsShown(Win + "Panel2/Continue"), longest: 10);
        game.Run(1);
        game.Tap(Win + "Panel2/Continue");
    }

    public static void Play(Headless game) => game.World.Find(Page + "Level/BtnLevel")!.Get<Button>()!.Click();
}

using Engine;

namespace WordSort;

/// <summary>The home page as a player meets it. Each is there in Arabic too: "home-hard-ar".</summary>
static class HomeShots
{
    public const string HomePath = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/Home/Panel/";

    static readonly Dictionary<string, Action<Headless>> moments = new()
    {
        ["home-1"] = game => Reach(game, 1),
        ["home-5"] = game => Reach(game, 5),
        ["home-10"] = game => Reach(game, 10),
    };

    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All => moments.Concat(moments.Select(moment => KeyValuePair.Create<string, Action<Headless>>(moment.Key + "-ar", game =>
    {
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        moment.Value(game);
    })));

    /// <summary>The lobby, after so many levels.</summary>
    public static void Reach(Headless game, int passed)
    {
        game.World.Scenes.Load("Launch");
        game.RunUntil(() => GameMain.Inst != null);
        UserAssetHub.LevelAsset.SetLevel(passed);
        game.RunUntil(() => MainNavBar.Instance != null);
        game.Run(1);
    }

    public static void Play(Headless game) => game.World.Find(HomePath + "Level/BtnLevel")!.Get<Button>()!.Click();
}

/*
 * Brings a headless game to states of the development tools, ready to be drawn. Most entries of
 * All start from Home, which marks the build as a development one and reaches the home page; the
 * level and settings entries do the same with a level. Tab goes on from there, opens the tool
 * window by its floating button and picks a tab.
 */
using Engine;

namespace WordSort;

/// <summary>The tools of development builds, over the home page and a level.</summary>
static class ToolShots
{
    const string Float = "DebugUI/GMFloat(Clone)/GMBtn", Window = "Canvas/Layers/Transitions/GMUI/Panel/";

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["tools-home"] = Home,
        ["tools-level"] = game =>
        {
            // Set before the level is entered, so that the game starts as a development build.
            GameDefine.Build = new(Development: true);
            LevelShots.Enter(game, 24);
            WordGameDefine.TestButtonEnable = true;
            // The level's window already stands when the flag changes, so it has to be refreshed
            // to take notice.
            UIManager.Instance.GetUI(UIDataDefine.WordMatchUI)!.Refresh(default);
            game.Run(1);
        },
        ["tools-select-level"] = game =>
        {
            Home(game);
            UIManager.Instance.ShowUIForms(TempSelectLevelUI.Window);
            game.Run(1);
        },
        ["tools-settings"] = game =>
        {
            GameDefine.Build = new(Development: true);
            LevelShots.Enter(game, 24);
            // Set before the settings window opens, so no refresh is needed here.
            WordGameDefine.TestWin = true;
            UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI, true);
            game.Run(1);
        },
        ["tools"] = game => Tab(game, GMUITab.NONE),
        ["tools-common"] = game => Tab(game, GMUITab.COMMON),
        ["tools-assets"] = game => Tab(game, GMUITab.ASSETSTEST),
        ["tools-http"] = game => Tab(game, GMUITab.CUSTOM),
        ["tools-lobby"] = game => Tab(game, GMUITab.CUSTOM + 1),
        ["tools-logs"] = game => Tab(game, GMUITab.LOG_LST),
        ["tools-adverts"] = game => Tab(game, GMUITab.AD),
        ["tools-haptic"] = game => Tab(game, GMUITab.HAPTIC),
        ["tools-log"] = game =>
        {
            Home(game);
            // Logged before the list opens, so that there is a row 0 to click; its lookup has no
            // null check.
            Log.Warning("A warning that is so long that it doesn't fit into one line of the list, and that is read as a whole below it");
            Reporter.Instance!.Open();
            game.Run(0.2);
            Reporter.Instance.list.Find(0)!.Get<Button>()!.Click();
            game.Run(0.2);
        },
        ["tools-inspector"] = game =>
        {
            Home(game);
            // The copy's name ends in "(Clone)", and it is found by that name below.
            ResourcesManager.Instance.LoadAndInstUI("Prefabs/Test/Hierarchy&Inspector");
            game.Run(0.2);
            var list = game.World.Find("Hierarchy&Inspector(Clone)")!.Get<SceneInspector>()!.list;
            foreach (var row in new[] { 1, 2, 3 }) list.Find(row)!.Get<Button>()!.Click();
            game.Run(0.2);
        },
    };

    static void Home(Headless game)
    {
        // Comes before the home page for the same reason as in the level entries: the build has to
        // be settled when the game starts.
        GameDefine.Build = new(Development: true);
        HomeShots.Reach(game, 23);
        game.Run(1);
    }

    static void Tab(Headless game, GMUITab tab)
    {
        Home(game);
        game.Tap(Float);
        game.Run(0.2);
        // The tab's text is the name of its button, so COMMON clicks "Content/COMMON". NONE clicks
        // nothing and leaves the window as it opens. The button must exist, or the lookup fails.
        if (tab != GMUITab.NONE) game.World.Find($"{Window}TabView/Viewport/Content/{tab}")!.Get<Button>()!.Click();
        game.Run(0.5);
    }
}

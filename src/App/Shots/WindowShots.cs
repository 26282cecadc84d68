using Engine;

namespace WordSort;

/// <summary>Windows as they lie in the scene "Lobby".</summary>
static class WindowShots
{
    public static void Show(Headless game, UIData window, SValue arg = default)
    {
        LevelShots.ToLobby(game);
        UIManager.Instance.ShowUIForms(window, arg);
        game.Run(0.8);
    }

    /// <summary>Three over one another, and one mask.</summary>
    public static void Popups(Headless game)
    {
        LevelShots.ToLobby(game);
        DemoWindow.OpenAll();
        game.Run(0.8);
    }

    public static void Notice(Headless game)
    {
        Show(game, UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("You’re offline", "Play on! Your progress is safe\nand will sync when you’re back online.")));
        UIManager.Instance.ShowToast("No network. Please try again later");
        game.Run(1);
    }
}

using Engine;

namespace WordSort;

/// <summary>The race for the most wins in a row.</summary>
static class SeasonShots
{
    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["streak-steps"] = game => ShowSteps(game, 6),
        ["streak-steps-none"] = game => ShowSteps(game, 0),
        ["streak-steps-last"] = game => ShowSteps(game, 34),
    };

    public static void ShowSteps(Headless game, int wins, double seconds = 2)
    {
        HomeShots.Reach(game, 23);
        UserAssetHub.LevelAsset.FinishLevel(isWin: false);
        for (var i = 0; i < wins; i++) UserAssetHub.LevelAsset.FinishLevel(isWin: true);
        UIManager.Instance.ShowUIForms(UIDataDefine.WinStreakmultiplierUI);
        game.Run(seconds);
    }
}

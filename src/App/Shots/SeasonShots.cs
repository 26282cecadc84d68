/*
 * Brings a headless game to states of the winning streak, which the caller then draws. The entries
 * of All either end the season's week on the ranking list, through RankingShots, or show the
 * multiplier window after a given number of wins.
 */
using Engine;

namespace WordSort;

/// <summary>The race for the most wins in a row.</summary>
static class SeasonShots
{
    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["streak-over"] = game => RankingShots.AtLobby(game, EndWeek),
        ["streak-won"] = game => RankingShots.AtLobby(game, game =>
        {
            EndWeek(game);
            game.Tap(HomeShots.Pages + "Rank/Panel/BindRoot/WinSteakRanking/Top/BtnClose");
            game.RunUntil(() => game.IsShown("Canvas/Layers/Popup/GetPropUI"));
            game.Run(1.6);
        }),
        ["streak-steps"] = game => ShowSteps(game, 6),
        ["streak-steps-none"] = game => ShowSteps(game, 0),
        ["streak-steps-last"] = game => ShowSteps(game, 34),
    };

    /// <summary>The player is among the first ten, and looks at the list.</summary>
    static void EndWeek(Headless game)
    {
        RankingShots.OpenStreaks(game, wins: 57);
        game.Run(3);
        game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
        // Jumps by the time left in the week plus 2000 ms, so with 10 s left the clock moves 12 s
        // and stands just inside the new week.
        game.Time.Advance(TimeSpan.FromMilliseconds(TimeHelper.GetNextWeekStartMs() - TimeHelper.GetServerTimeMs() + 2000));
        // The 57 repeats the wins given to OpenStreaks, so change both together. A missing first
        // row compares as false and keeps the wait going.
        game.RunUntil(() => WinSteakActivityMgr.Instance.HasPendingSeasonReward() && RankingV2Mgr.Instance.WinSteakSeasonRank.GetRow(1)?.winSteakNum > 57);
        game.Run(1);
    }

    public static void ShowSteps(Headless game, int wins, double seconds = 2)
    {
        HomeShots.Reach(game, 23);
        // The lost level comes first so that the wins are counted from a broken streak; with 0
        // wins only the loss remains.
        UserAssetHub.LevelAsset.FinishLevel(isWin: false);
        for (var i = 0; i < wins; i++) UserAssetHub.LevelAsset.FinishLevel(isWin: true);
        UIManager.Instance.ShowUIForms(UIDataDefine.WinStreakmultiplierUI);
        game.Run(seconds);
    }
}

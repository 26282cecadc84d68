/*
 * Shows the level ranking and the ranking of winning streaks, with a shot lobby behind them or
 * without one. AtLobby starts the lobby, reaches the home page and waits for the first rows before
 * it runs the given steps. Open goes to the page, OpenList and OpenStreaks to one of its rankings,
 * and Scroll loads the level list page by page up to a place. The lobby is kept in LobbyOfShots,
 * so that a shot can change how it answers.
 */
using Engine;
using Lobby;

namespace WordSort;

/// <summary>The page of the rankings, at a lobby.</summary>
static class RankingShots
{
    const string Page = HomeShots.Pages + "Rank/Panel/", List = Page + "BindRoot/LevelsRanking/", Streaks = Page + "BindRoot/WinSteakRanking/";

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["ranking"] = game => AtLobby(game, Open),
        ["ranking-unknown"] = game =>
        {
            // No lobby is started here, and no rows are awaited as in AtLobby: the page opens with
            // whatever the game has by itself.
            HomeShots.Reach(game, 23);
            Open(game);
        },
        ["ranking-list"] = game => AtLobby(game, OpenList),
        ["ranking-own"] = game => AtLobby(game, game => Scroll(game, to: 828)),
        ["ranking-above"] = game => AtLobby(game, game => Scroll(game, to: 880)),
        ["ranking-end"] = game => AtLobby(game, game => Scroll(game, to: 1000)),
        ["ranking-waiting"] = game => AtLobby(game, game =>
        {
            Scroll(game, to: 850);
            // The first 900 rows must be in before the service is silenced, or row 899 would not
            // exist. The jump to that last row then asks for more, and the answer stays out.
            game.RunUntil(() => Rows.Count == 900);
            LobbyOfShots!.Switches.Set("api/WordRankService/UserLevelRank", new(Trouble.Never));
            Rows.JumpTo(899);
            game.Run(0.2);
            Rows.JumpTo(899);
            game.Run(1);
        }),
        ["ranking-region"] = game => AtLobby(game, game =>
        {
            OpenList(game);
            game.Tap(List + "Top/ChildTabBg/BtnRight");
            game.RunUntil(() => RankingV2Mgr.Instance.PlayerAreaRank.LoadedRowCount() > 0);
            game.Run(1.5);
            Rows.Find(7)!.Find<Button>("content/imgBg")!.Click();
            game.Run(0.5);
        }),
        ["streak-list"] = game => AtLobby(game, game => OpenStreaks(game)),
        ["streak-total"] = game => AtLobby(game, game =>
        {
            OpenStreaks(game);
            game.Tap(Streaks + "Top/ChildTabBg/BtnRight");
            game.Run(1.5);
        }),
        ["streak-none"] = game =>
        {
            HomeShots.Reach(game, 23);
            Open(game);
            game.Tap(Page + "TabBG/Scroll View/Content/WinSteakRank");
            game.Run(1);
        },
        ["streak-help"] = game => AtLobby(game, game =>
        {
            OpenStreaks(game);
            game.Tap(Streaks + "Top/ComHelp");
            game.Run(1);
        }),
        ["streak-prize"] = game => AtLobby(game, game =>
        {
            OpenStreaks(game, wins: 8);
            World.Current.Find(Streaks + "Ranking/SelfParent/ChildItem/content/RewardBtn")!.Get<Button>()!.Click();
            game.Run(0.5);
        }),
        ["ranking-offline"] = game =>
        {
            HomeShots.Reach(game, 23);
            OpenList(game);
        },
    };

    /// <summary>
    /// Filled by AtLobby and null before that, so only steps that run inside AtLobby may use it
    /// unchecked.
    /// </summary>
    static Lobby.Lobby? LobbyOfShots { get; set; }

    static InfiniteListView Rows => World.Current.Find(List + "Ranking/ScrollView")!.Get<InfiniteListView>()!;

    public static void AtLobby(Headless game, Action<Headless> show)
    {
        LobbyOfShots = ShotLobby.Start(game);
        HomeShots.Reach(game, 23);
        // The pattern is false while Instance is null, so the wait can begin before the manager
        // exists. Both rankings need rows and the streak activity must run, since the same wait
        // serves the shots of either.
        game.RunUntil(() => RankingV2Mgr.Instance is { PlayerWorldRank: var levels, WinSteakSeasonRank: var race } && levels.LoadedRowCount() > 0 && race.LoadedRowCount() > 0 && WinSteakActivityMgr.Instance.IsRunning());
        show(game);
    }

    static void Open(Headless game)
    {
        MainNavBar.Instance!.NavTo(MainNav.Rank);
        game.Run(2);
    }

    static void OpenList(Headless game)
    {
        Open(game);
        game.Tap(Page + "TabBG/Scroll View/Content/LevelRank");
        game.Run(1);
    }

    public static void OpenStreaks(Headless game, int wins = 9)
    {
        // The wins are reported before the page opens, and the wait below holds until the player
        // has a place in the streak ranking. This needs a lobby that answers.
        for (var win = 0; win < wins; win++) WinSteakActivityMgr.Instance.UploadLevelResult(isWin: true, keepWinCount: false);
        Open(game);
        game.Tap(Page + "TabBG/Scroll View/Content/WinSteakRank");
        game.RunUntil(() => RankingV2Mgr.Instance.WinSteakSeasonRank.selfIndex > 0);
        game.Run(1.5);
    }

    static void Scroll(Headless game, int to)
    {
        // Rows is looked up even while the page is closed; the list is opened only if it is not
        // active yet.
        if (!Rows.Owner.Active) OpenList(game);
        while (Rows.Count < to)
        {
            var loaded = Rows.Count;
            // A jump to the last loaded row makes the list fetch the next ones, and the wait ends
            // as soon as the count grows. The target may not lie beyond the end of the ranking, or
            // no further rows would come.
            Rows.JumpTo(loaded - 1);
            game.RunUntil(() => Rows.Count > loaded);
        }
        // Places count from 1 and rows from 0, so place 828 is row 827.
        Rows.JumpTo(to - 1, RowPlace.Center);
        game.Run(0.5);
    }

    /// <summary>To the moment in which the page opens.</summary>
    public static void Enter(Headless game) => AtLobby(game, _ => MainNavBar.Instance!.NavTo(MainNav.Rank));
}

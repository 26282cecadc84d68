using Engine;
using WordSort;

/// <summary>A fling through the thousand places of the ranking, each page of which is saved as it lands.</summary>
sealed class RankingFling(Headless game, Action draw, Func<Action, double> time)
{
    const string Page = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/Rank/Panel/";
    const int Rounds = 15, Way = 500;

    /// <summary>Frames that scroll, by where they are, and frames in which a page lands: the best of several rounds for each.</summary>
    readonly Dictionary<int, double> scrolled = [], landed = [];

    static PlayerWorldRank Ranking => RankingV2Mgr.Instance.PlayerWorldRank;

    public (double Scroll, double Land, int Rows) Measure()
    {
        MainNavBar.Instance!.NavTo(MainNav.Rank);
        game.Run(1);
        var rows = 0;
        for (var round = 0; round < Rounds; round++)
        {
            PlayerPrefsUtils.DeleteKey("PlayerWorldRankInfo_" + LoginMgr.Instance.deviceId);
            RankingV2Mgr.Instance.Initialize(force: true);
            game.Tap(Page + "TabBG/Scroll View/Content/LevelRank");
            game.RunUntil(() => Ranking.LoadedRowCount() > 0);
            game.Run(1);
            rows = Fling();
            RankUI.Instance!.CloseSubPage();
            game.Run(0.5);
        }
        return (scrolled.Values.Max(), landed.Values.Max(), rows);
    }

    int Fling()
    {
        var list = game.World.Find(Page + "BindRoot/LevelsRanking/Ranking/ScrollView")!;
        var (area, rows) = (list.Get<ScrollArea>()!, list.Get<InfiniteListView>()!);
        var at = 0;
        while (rows.Count < 1000 || area.Offset.Y < area.End.Y)
        {
            // Whoever is faster than the lobby waits at the end.
            var moves = area.Offset.Y < area.End.Y;
            if (moves) area.Offset = area.Offset with { Y = Math.Min(area.End.Y, area.Offset.Y + Way) };
            var before = rows.Count;
            var cost = time(() =>
            {
                game.Step();
                draw();
            });
            if (rows.Count > before) Keep(landed, rows.Count, cost);
            else if (moves) Keep(scrolled, at, cost);
            if (moves) at++;
        }
        return rows.ObjectCount;

        static void Keep(Dictionary<int, double> best, int key, double cost) => best[key] = Math.Min(cost, best.GetValueOrDefault(key, double.MaxValue));
    }
}

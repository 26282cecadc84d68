using System.Text.Json;
using wordmsg;
using wordmsg.activity;
using wordmsg.game;
using wordmsg.profile;

namespace Lobby.Tests;

public sealed class SeasonTests
{
    const long Hour = 3_600_000, Day = 24 * Hour;
    const string Service = "api/WordWinningService/";

    /// <summary>Monday, 0:00 in UTC-5.</summary>
    static readonly DateTimeOffset monday = new(2026, 9, 21, 5, 0, 0, TimeSpan.Zero);

    [Theory]
    [InlineData(0)]
    [InlineData(52)]
    public void Others_win_each_week_and_their_runs_are_within_reach(int weeks)
    {
        var players = new ComputerPlayers("DE");
        var season = new Season(Season.At(monday.ToUnixTimeMilliseconds()).Number + weeks);
        var (mondays, sundays, winners) = (new List<int>(), new List<int>(), new List<Contestant>());
        for (var week = 0; week < 12; week++, season = season.Next)
        {
            var race = new Race(players, season);
            mondays.Add(new Ranking(race.At(season.Start + 19 * Hour)).Page(new() { page = 50, count = 1 }).Single().Who.Score);
            var evening = new Ranking(race.At(season.Start + 6 * Day + 19 * Hour));
            sundays.Add(evening.Page(new() { page = 50, count = 1 }).Single().Who.Score);
            winners.Add(evening.Page(new() { page = 1, count = 1 }).Single().Who);
            Assert.Equal(1000, evening.Total);
        }
        Assert.Equal(7, mondays.Average(), 1.0);
        Assert.Equal(19, sundays.Average(), 2.0);
        Assert.All(winners, winner => Assert.InRange(winner.Score, 55, 100));
        Assert.True(winners.DistinctBy(winner => winner.Id).Count() > 9);
    }

    [Fact]
    public async Task The_best_run_counts_a_season_that_is_over_stands_and_pays_once()
    {
        await using var test = await TestLobby.Start();
        test.Clock.Now = monday + TimeSpan.FromHours(1);
        using Game game = new(test), other = new(test, "another device");
        await game.SignIn();
        await other.SignIn();
        var season = Season.At(test.Lobby.Now).Number;
        Assert.Equal(0, (await Place(game, season)).index);

        foreach (var streak in new[] { 1, 80, 0, 2 }) await Keep(game, season, streak);
        await Keep(other, season, 80);
        var run = await game.Ask<WinSteakQueryUserCurrentWinSteakReq, WinSteakQueryUserCurrentWinSteakResponse>(
            Service + "WinSteakQueryUserCurrentWinSteak", new() { activityId = season });
        Assert.Equal((2, 80), (run.result!.currentWinSteakNum, run.result.maxWinSteakNum));
        // Who got there first stands first.
        Assert.Equal((1, 80), ((await Place(game, season)).index, (await Place(game, season)).maxWinSteakNum));
        Assert.Equal(2, (await Place(other, season)).index);
        Assert.Equal("ActivityWinSteakReceiveError", await Claim(game, season, "early"));
        Assert.False((await Received(game, season)).hasFinal);

        test.Clock.Now = monday + TimeSpan.FromDays(7);
        var final = (await Place(game, season)).index;
        Assert.InRange(final, 1, 50);
        await Keep(other, season, 1000);
        Assert.Equal((final, true, false), ((await Place(game, season)).index, (await Received(game, season)).hasFinal, (await Received(game, season)).hasReceived));
        Assert.Equal(0, (await Place(game, season + 1)).index);

        Assert.Null(await Claim(game, season, "mine"));
        await test.Restart();
        // The answer may have been lost on its way.
        Assert.Null(await Claim(game, season, "mine"));
        Assert.Equal("ActivityWinSteakReceiveError", await Claim(game, season, "from another computer"));
        Assert.Equal("ActivityWinSteakReceiveError", await Claim(game, season, ""));
        Assert.True((await Received(game, season)).hasReceived);
        Assert.False((await Received(other, season)).hasReceived);
        Assert.Equal("ActivityWinSteakQueryError", await Claim(game, season + 9, "mine"));
    }

    [Fact]
    public async Task Pages_follow_each_other_and_all_time_ranks_by_what_cards_show()
    {
        await using var test = await TestLobby.Start();
        test.Clock.Now = monday + TimeSpan.FromDays(6.8);
        using var game = new Game(test);
        await game.SignIn();
        await game.Ask<UploadGameLevelReq, UploadGameLevelResp>("api/WordGameService/UploadGameLevel",
            new() { archive = new() { version = 1, data = new() { level = 30, max_streak = 25 } } });
        var season = Season.At(test.Lobby.Now).Number;
        await Keep(game, season, 12);
        foreach (var (list, streak) in new[] { ("WinSteakRankPage", 12), ("WinSteakAllRankPage", 25) })
        {
            var rows = new List<UserWinSteakRankRecordPage>();
            var own = 0;
            for (var page = 1; page <= 20; page++)
            {
                var reply = await game.Ask<WinSteakRankPageReq, WinSteakRankPageResponse>(Service + list,
                    new() { activityId = season, page = new() { page = page, count = 50 } });
                Assert.Equal((page, 1000), (reply.result!.page, reply.pageInfo!.total));
                rows.AddRange(reply.result.record);
                own = reply.result.userPageIndex;
            }
            Assert.Equal(Enumerable.Range(1, 1000), rows.Select(row => row.index));
            Assert.Equal(1000, rows.Select(row => row.userId).Distinct().Count());
            Assert.Equal(rows.Select(row => row.winSteakNum).OrderDescending(), rows.Select(row => row.winSteakNum));
            Assert.Equal((game.Account.userId, streak), (rows[own - 1].userId, rows[own - 1].winSteakNum));
            if (list == "WinSteakRankPage") continue;
            var card = await game.Ask<UserProfileQueryRequest, UserProfileQueryResponse>("api/WordUserService/ProfileQuery", new() { targetUserId = rows[0].userId });
            Assert.Equal(rows[0].winSteakNum, card.result!.winStreakTopCount);
        }
    }

    [Fact]
    public async Task The_table_names_three_seasons_and_is_another_one_each_week()
    {
        await using var test = await TestLobby.Start();
        test.Clock.Now = monday;
        using var game = new Game(test);
        using var http = new HttpClient { BaseAddress = new(test.Host.Address + LobbyPaths.Files) };
        await game.SignIn();
        var first = await Read();
        Assert.Equal((monday.ToUnixTimeMilliseconds(), (monday + TimeSpan.FromDays(7)).ToUnixTimeMilliseconds() - 1),
            (first.GetProperty("current").GetProperty("startTime").GetInt64(), first.GetProperty("current").GetProperty("endTime").GetInt64()));
        test.Clock.Now += TimeSpan.FromDays(7);
        var second = await Read();
        Assert.Equal(Period(first, "next"), Period(second, "current"));
        Assert.Equal(Period(first, "current"), Period(second, "previous"));

        int Period(JsonElement table, string which) => table.GetProperty(which).GetProperty("period").GetInt32();

        async Task<JsonElement> Read()
        {
            var list = await game.Ask<VoidRequest, GetCfgResp>("api/WordGameService/GetActivityCfg", new());
            var version = list.FileConfigInfos.Single(table => table.fileType == 1).publishVersion;
            return JsonDocument.Parse(await http.GetStringAsync($"Config/Activity/WiningStreakRank/WiningStreakRank_{version}")).RootElement;
        }
    }

    static Task<CommonResp> Keep(Game game, int season, int streak) =>
        game.Ask<WinSteakSycReq, CommonResp>(Service + "WinSteakSync", new() { activityId = season, winSteakNum = streak });

    static async Task<WinSteakQueryUserIndexInfo> Place(Game game, int season) => (await game.Ask<WinSteakQueryUserIndexReq, WinSteakQueryUserIndexResponse>(
        Service + "WinSteakQueryUserIndex", new() { rankType = WinSteakRankType.WIN_STEAK_RANK_TYPE_SEASON, activityId = season })).result!;

    static async Task<WinSteakConfigUpReceivedInfo> Received(Game game, int season) => (await game.Ask<WinSteakConfigUpReceivedReq, WinSteakConfigUpReceivedResponse>(
        Service + "WinSteakConfigUpReceived", new() { activityId = season })).result!;

    /// <returns>why there is no prize; null when there is</returns>
    static async Task<string?> Claim(Game game, int season, string claim)
    {
        var reply = await game.Ask<WinSteakReceiveV2Req, CommonResp>(Service + "WinSteakReceiveV2", new() { activityId = season, reward = new() { syncJson = claim } });
        return reply.success ? null : ((HttpCode)reply.error!.code).ToString();
    }
}

using wordmsg.game;
using wordmsg.rank;

namespace Lobby.Tests;

public sealed class RankingTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(365)]
    [InlineData(5 * 365)]
    public async Task A_newcomer_climbs_and_somebody_is_always_just_ahead(int days)
    {
        await using var test = await TestLobby.Start();
        test.Clock.Now += TimeSpan.FromDays(days);
        using var game = new Game(test) { Since = test.Lobby.Now };
        await game.SignIn();

        // Behind all who have played.
        Assert.Equal(ComputerPlayers.Count + 1, (await Ask(game, 1)).UserRankId);
        var places = new List<int>();
        for (var level = 9; level <= 40; level++)
        {
            await Pass(game, level);
            var own = (await Ask(game, 1)).UserRankId;
            places.Add(own);
            var row = (await Ask(game, (own + 49) / 50)).result.Single(row => row.rankId == own);
            Assert.Equal((game.Account.userId, level), (row.userId, row.passLevel));
            var ahead = (await Ask(game, (own + 48) / 50)).result.Single(row => row.rankId == own - 1);
            Assert.InRange(ahead.passLevel, level, level + 2);
        }
        Assert.InRange(places[0], 910, 1010);
        Assert.InRange((places[0] - places[10]) / 10.0, 8, 22);
        Assert.Equal(places.OrderDescending(), places);
    }

    [Fact]
    public async Task Pages_follow_each_other_to_place_1000_and_a_region_is_a_ranking_of_its_own()
    {
        await using var test = await TestLobby.Start();
        using Game first = new(test), second = new(test, "another device");
        await second.SignIn();
        await first.SignIn();
        // As far as each other: who was there first stays ahead.
        await Pass(second, 30);
        test.Clock.Now += TimeSpan.FromSeconds(1);
        await Pass(first, 30);

        var world = await All(first, "");
        Assert.Equal(1000, world.Count);
        Assert.Equal(Enumerable.Range(1, 1000), world.Select(row => row.rankId));
        Assert.Equal(1000, world.Select(row => row.userId).Distinct().Count());
        Assert.Equal(world.Select(row => row.passLevel).OrderDescending(), world.Select(row => row.passLevel));
        Assert.True(world.FindIndex(row => row.userId == second.Account.userId) < world.FindIndex(row => row.userId == first.Account.userId));
        Assert.Empty((await Ask(first, 21)).result);

        var region = await All(first, "DE");
        Assert.InRange(region.Count, 230, 260);
        Assert.Equal(world.Select(row => row.userId).Intersect(region.Select(row => row.userId)), region.Select(row => row.userId).Intersect(world.Select(row => row.userId)));
        Assert.Equal(region.FindIndex(row => row.userId == first.Account.userId) + 1, (await Ask(first, 1, "DE")).UserRankId);

        using var newcomer = new Game(test, "a new device");
        await newcomer.SignIn();
        Assert.InRange((await Ask(newcomer, 1)).UserRankId, 1001, 1203);
    }

    static async Task<List<PlayerInfo>> All(Game game, string area)
    {
        var rows = new List<PlayerInfo>();
        for (var page = 1; ; page++)
        {
            var reply = await Ask(game, page, area);
            rows.AddRange(reply.result);
            if (rows.Count >= reply.pageInfo!.total) return rows;
        }
    }

    static Task<PlayerResponse> Ask(Game game, int page, string area = "") =>
        game.Ask<PlayerRequest, PlayerResponse>("api/WordRankService/UserLevelRank", new() { area = area, page = new() { page = page, count = 50 } });

    static Task<UploadGameLevelResp> Pass(Game game, int level) =>
        game.Ask<UploadGameLevelReq, UploadGameLevelResp>("api/WordGameService/UploadGameLevel", new() { archive = new() { version = level, data = new() { level = level } } });
}

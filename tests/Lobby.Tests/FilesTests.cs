using System.Net;
using wordmsg.game;

namespace Lobby.Tests;

public sealed class FilesTests
{
    [Fact]
    public async Task A_published_table_changes_with_time()
    {
        const int Race = 99;
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        using var http = new HttpClient { BaseAddress = new(test.Host.Address + LobbyPaths.Files) };
        await game.SignIn();
        Assert.Empty(await Lists());

        var weeks = test.Lobby.Now / 604_800_000;
        test.Lobby.Get<Files>().Publish(TableList.Activities, Race, "Race", () => (test.Lobby.Now / 604_800_000, $"week {test.Lobby.Now / 604_800_000}"));
        test.Lobby.Get<Files>().Publish(TableList.GiftPacks, 1001, "Gift", () => (3, "gifts"));
        Assert.Equal(weeks, Assert.Single(await Lists()).publishVersion);
        Assert.Equal($"week {weeks}", await http.GetStringAsync($"Config/Activity/Race/Race_{weeks}"));
        Assert.Equal("gifts", await http.GetStringAsync("Config/GiftPack/Gift/Gift_3"));

        test.Clock.Now += TimeSpan.FromDays(7);
        Assert.Equal(weeks + 1, (await Lists()).Single().publishVersion);
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"Config/Activity/Race/Race_{weeks}")).StatusCode);

        // The lobby has tables of its own.
        async Task<FileConfigInfo[]> Lists() => [.. (await game.Ask<VoidRequest, GetCfgResp>("api/WordGameService/GetActivityCfg", new())).FileConfigInfos.Where(table => table.fileType == Race)];
    }

    [Fact]
    public async Task A_newer_map_is_found_under_its_version()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        using var http = new HttpClient();
        await game.SignIn();
        test.Lobby.Get<Files>().PublishLevel(LevelResourceType.DailyLevelResourceType, 20260920, "a map");
        var found = Assert.Single(await Levels(20260920));
        Assert.Equal("a map", await http.GetStringAsync($"{test.Host.Address}{LobbyPaths.Files}level/{found.md5Code}.json"));
        Assert.Empty(await Levels(20260921));

        async Task<List<LevelInfo>> Levels(int day) => (await game.Ask<LevelResourceReq, LevelResourceResp>("api/WordGameService/LevelResource",
            new() { levelResourceType = LevelResourceType.DailyLevelResourceType, startLevel = day, endLevel = day })).data;
    }

    [Fact]
    public async Task A_picture_goes_once_to_an_address_that_was_given_out_and_stays_as_long_as_the_account()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        using var http = new HttpClient();
        await game.SignIn();
        var place = (await game.Ask<VoidRequest, FileUploadUrlReply>("api/FileService/fileUploadUrl", new())).result!;
        byte[] picture = [0x89, .. "PNG\r\n"u8, 0x1A, 0x0A, 1, 2, 3];

        Assert.Equal(HttpStatusCode.NotFound, await Put(place.uploadUrl.Replace("upload/", "upload/1"), picture));
        Assert.Equal(HttpStatusCode.NotFound, await Put(place.uploadUrl[..(place.uploadUrl.LastIndexOf('/') + 1)] + "..%2F..%2Fx.png", picture));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, await Put(place.uploadUrl, [.. picture, .. new byte[4 << 20]]));
        Assert.Equal(HttpStatusCode.UnsupportedMediaType, await Put(place.uploadUrl, "<script>"u8.ToArray()));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(place.fileUr)).StatusCode);
        Assert.Equal(HttpStatusCode.OK, await Put(place.uploadUrl, picture));
        Assert.Equal(picture, await http.GetByteArrayAsync(place.fileUr));
        Assert.Equal(HttpStatusCode.NotFound, await Put(place.uploadUrl, picture));

        await game.Ask<wordmsg.user.DelAccRequest, wordmsg.user.DelAccResult>("api/WordUserService/del", new());
        test.Clock.Now += TimeSpan.FromDays(30);
        await game.SignIn();
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(place.fileUr)).StatusCode);

        async Task<HttpStatusCode> Put(string address, byte[] bytes) => (await http.PutAsync(address, new ByteArrayContent(bytes))).StatusCode;
    }
}

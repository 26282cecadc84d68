using System.Net;
using Messages;
using wordmsg.game;

namespace Lobby.Tests;

public sealed class RequestTests
{
    const string Token = "a token";
    const string Route = "api/WordGameService/LevelResource";
    const long Player = 286208726;

    /// <summary>Made by another program, for a clock that shows 1790000000000.</summary>
    static readonly Dictionary<string, string> known = new()
    {
        ["X-Qerrin"] = "0123456789abcdef0123456789abcdef",
        ["X-Baggage"] = "eyJ0aW1lU3BhbiI6MTc5MDAwMDAwMDAwMCwibm9uY2UiOiIwMTIzNDU2Nzg5YWJjZGVmMDEyMzQ1Njc4OWFiY2RlZiIsInZlcnNpb24iOiIxLjAuMC4wIn0=",
        ["X-Timestamp"] = "1790000000000",
        ["X-App-Id"] = "tern-bag",
        ["X-Request-Fingerprint"] = "fa77ddc2fc4ff401e711276a4afead85",
        ["X-Access-Token"] = Token,
        ["Host"] = "lobby.test",
        ["body"] = "uf1smYZJ1lpjym58mr8DkA==",
    };

    [Fact]
    public async Task A_request_made_elsewhere_is_taken_and_refused_after_any_change()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        test.Lobby.Get<Files>().PublishLevel(LevelResourceType.RoutineLevelResourceType, 12, "a map");
        test.Lobby.Alone(() =>
        {
            test.Lobby.Store.Put(Player, new Account { Info = { userId = Player }, Computer = "a device" });
            test.Lobby.Store.Put(Accounts.Hash(Token), new Accounts.Session(Player, "a device"));
            return true;
        });

        foreach (var part in known.Keys)
        {
            var changed = new Dictionary<string, string>(known);
            // The middle: the last letter of Base64 may hold bits that mean nothing.
            var middle = changed[part].Length / 2;
            changed[part] = changed[part][..middle] + (changed[part][middle] == '1' ? '2' : '1') + changed[part][(middle + 1)..];
            using var refused = await game.Send(Request(test, changed));
            Assert.False(refused.IsSuccessStatusCode, part);
            Assert.NotEqual("0", refused.Headers.GetValues(LobbyHeaders.ResultCode).Single());
        }

        using var taken = await game.Send(Request(test, known));
        var answer = MessageBytes.Read<LevelResourceResp>(await taken.Content.ReadAsByteArrayAsync());
        Assert.True(answer.success);
        Assert.Equal(12, Assert.Single(answer.data).level);
    }

    static HttpRequestMessage Request(TestLobby test, Dictionary<string, string> parts)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, test.Host.Address + Route) { Content = new StringContent(parts["body"]) };
        foreach (var (name, value) in parts)
            if (name != "body") request.Headers.Add(name, value);
        return request;
    }

    [Fact]
    public async Task The_sender_learns_what_is_wrong()
    {
        await using var test = await TestLobby.Start();
        using Game here = new(test), stranger = new(test, "another device");
        await here.SignIn();

        Assert.Equal(HttpStatusCode.NotFound, (await stranger.Send(stranger.Request("api/Guild/joinGuild", []))).StatusCode);
        Assert.Equal(("1", HttpStatusCode.Unauthorized), await Code(stranger.Request(Route, [])));
        Assert.Equal(("1", HttpStatusCode.Unauthorized), await Code(stranger.Request(Route, new byte[256 << 10])));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await stranger.Send(stranger.Request(Route, new byte[257 << 10]))).StatusCode);

        var late = here.Request(Route, []);
        test.Lobby.ClockShift = TimeSpan.FromMinutes(5.1);
        Assert.Equal(("10", HttpStatusCode.BadRequest), await Code(late));
        Assert.Equal(("0", HttpStatusCode.OK), await Code(here.Request(Route, [])));

        // The account has gone on to another computer.
        test.Lobby.Alone(() =>
        {
            var player = test.Lobby.Get<Accounts>().Find(here.Account.userId)!;
            player.Computer = "another one";
            test.Lobby.Store.Put(player.Id, player);
            return true;
        });
        Assert.Equal(("9", HttpStatusCode.Unauthorized), await Code(here.Request(Route, [])));

        async Task<(string, HttpStatusCode)> Code(HttpRequestMessage request)
        {
            using var reply = await here.Send(request);
            return (reply.Headers.GetValues(LobbyHeaders.ResultCode).Single(), reply.StatusCode);
        }
    }

    [Fact]
    public async Task A_request_that_comes_again_gets_the_first_answer()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        var request = game.Request("api/WordUserService/loginByDevice", MessageBytes.Write(game.Proof));
        var first = await Send(request);
        Assert.Equal(first, await Send(await Copy(request)));

        // Also after a restart; the store doesn't show what was answered.
        await test.Restart(() => Assert.False(File.ReadAllBytes(test.StorePath).AsSpan().IndexOf(first.AsSpan(^20..)) >= 0));
        Assert.Equal(first, await Send(await Copy(request)));

        // Afterwards its time is over.
        test.Clock.Now += TimeSpan.FromMinutes(11);
        Assert.Empty(await Send(await Copy(request)));

        async Task<byte[]> Send(HttpRequestMessage sent)
        {
            using var reply = await game.Send(sent);
            return await reply.Content.ReadAsByteArrayAsync();
        }

        async Task<HttpRequestMessage> Copy(HttpRequestMessage sent)
        {
            var copy = new HttpRequestMessage(sent.Method, test.Host.Address + "api/WordUserService/loginByDevice")
            {
                Content = new ByteArrayContent(await sent.Content!.ReadAsByteArrayAsync()),
            };
            foreach (var (name, value) in sent.Headers) copy.Headers.Add(name, value);
            return copy;
        }
    }
}

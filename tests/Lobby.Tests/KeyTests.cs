using System.Net;
using System.Net.WebSockets;
using Messages;

namespace Lobby.Tests;

public sealed class KeyTests
{
    [Fact]
    public async Task Only_who_knows_the_key_is_answered()
    {
        await using var test = await TestLobby.Start();
        test.Key = "0123456789abcdef";
        await test.Restart();
        using var game = new Game(test);
        await game.SignIn();
        var (address, port) = (test.Host.Address, new Uri(test.Host.Address).Authority);
        Assert.Equal($"http://{port}/{test.Key}/", address);

        // Another user of this computer knows the port, and all that the game proves itself with.
        foreach (var way in new[] { "", "0123456789abcdee/", "0123456789abcdef0/", "/", $"files/{test.Key}/" })
        {
            foreach (var path in new[] { "api/WordUserService/loginByDevice", LobbyPaths.Tracking })
                Assert.Equal(HttpStatusCode.NotFound, await Ask(game.Request(path, MessageBytes.Write(game.Proof)), way + path));
            foreach (var path in new[] { "getTime", "dev/clock", "upload/x", "files/Config/x" })
                Assert.Equal(HttpStatusCode.NotFound, await Ask(new(HttpMethod.Get, address), way + path));
            using var socket = new ClientWebSocket();
            await Assert.ThrowsAsync<WebSocketException>(() =>
                socket.ConnectAsync(new Uri($"ws://{port}/{way}push?userId={game.Account.userId}&token={game.Account.token}"), default));
        }
        using (var socket = new ClientWebSocket())
            await socket.ConnectAsync(new Uri($"ws://{port}/{test.Key}/push?userId={game.Account.userId}&token={game.Account.token}"), default);

        // The command line of a browser tells nobody the key.
        foreach (var page in new[] { LobbyPaths.Terms, LobbyPaths.Privacy, LobbyPaths.Deletion, LobbyPaths.Help })
            Assert.Equal(HttpStatusCode.OK, await Ask(new(HttpMethod.Get, address), page));

        async Task<HttpStatusCode> Ask(HttpRequestMessage request, string path)
        {
            request.RequestUri = new Uri($"http://{port}/{path}");
            using var reply = await game.Send(request);
            return reply.StatusCode;
        }
    }
}

/*
 * Tests the push channel with a plain web socket. Connect opens a path on the lobby's address, and
 * Send and Receive carry one binary message each; none of the three knows about push, so they
 * serve other channels too. The test first tries wrong credentials, then expects the answer to a
 * heartbeat and a piece of news in that order, and at last stops the host under the open socket.
 */
using System.Net.WebSockets;
using MessageBox;
using Messages;

namespace Lobby.Tests;

public sealed partial class SocketTests
{
    [Fact]
    public async Task The_push_channel_answers_signs_of_life_and_tells_news()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var (id, token) = (game.Account.userId, game.Account.token);
        // Wrong credentials fail while connecting: neither a wrong token nor a good token beside
        // another player's id opens a socket.
        await Assert.ThrowsAsync<WebSocketException>(() => Connect(test, $"push?userId={id}&appId=ferrobolt3&token=x"));
        await Assert.ThrowsAsync<WebSocketException>(() => Connect(test, $"push?userId={id + 1}&appId=ferrobolt3&token={token}"));

        using var socket = await Connect(test, $"push?userId={id}&appId=ferrobolt3&token={token}");
        // Silence, and the lobby's return.
        var silence = test.Lobby.Switches.Set("push/heartbeat", new Switch(Trouble.Never, Once: true));
        await Beat();
        // The switch swallows one heartbeat. Waiting until it is met makes sure that the first
        // beat used it up, so the one answer heard belongs to the second.
        await silence.Met;
        await Beat();
        Assert.Equal(EnvelopeType.HEART_BEAT, (await Hear()).MessageType);
        await test.Lobby.Get<PushSocket>().Send(id, EnvelopeType.MATCH_MAIL, [1, 2]);
        var news = await Hear();
        Assert.Equal((EnvelopeType.MATCH_MAIL, 2), (news.MessageType, news.message!.Length));

        await test.Host.DisposeAsync();
        await Assert.ThrowsAnyAsync<WebSocketException>(Hear);
        // TestLobby disposes its Host at the end of the test, so a running one takes the place of
        // the stopped one.
        await test.Open();

        Task Beat() => Send(socket, MessageBytes.Write(new MessageBox.Heartbeat { userId = id.ToString() }));
        async Task<UserMessageEnvelope> Hear() => MessageBytes.Read<UserMessageEnvelope>(await Receive(socket));
    }

    static async Task<ClientWebSocket> Connect(TestLobby test, string path)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(test.Host.Address.Replace("http:", "ws:") + path), default);
        return socket;
    }

    static Task Send(ClientWebSocket socket, byte[] message) => socket.SendAsync(message, WebSocketMessageType.Binary, true, default);

    /// <summary>
    /// Reads once, so a message has to arrive whole and within 4096 bytes. A close message becomes
    /// an exception, which lets callers treat an orderly end like a broken line.
    /// </summary>
    static async Task<byte[]> Receive(ClientWebSocket socket)
    {
        var buffer = new byte[4096];
        var part = await socket.ReceiveAsync(buffer, default);
        if (part.MessageType == WebSocketMessageType.Close) throw new WebSocketException("closed");
        return buffer[..part.Count];
    }
}

using System.Net.WebSockets;
using MessageBox;
using Messages;

namespace Lobby.Tests;

public sealed class SocketTests
{
    [Fact]
    public async Task The_push_channel_answers_signs_of_life_and_tells_news()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var (id, token) = (game.Account.userId, game.Account.token);
        await Assert.ThrowsAsync<WebSocketException>(() => Connect(test, $"push?userId={id}&appId=ferrobolt3&token=x"));
        await Assert.ThrowsAsync<WebSocketException>(() => Connect(test, $"push?userId={id + 1}&appId=ferrobolt3&token={token}"));

        using var socket = await Connect(test, $"push?userId={id}&appId=ferrobolt3&token={token}");
        // Silence, and the lobby's return.
        var silence = test.Lobby.Switches.Set("push/heartbeat", new Switch(Trouble.Never, Once: true));
        await Beat();
        await silence.Met;
        await Beat();
        Assert.Equal(EnvelopeType.HEART_BEAT, (await Hear()).MessageType);
        await test.Lobby.Get<PushSocket>().Send(id, EnvelopeType.MATCH_MAIL, [1, 2]);
        var news = await Hear();
        Assert.Equal((EnvelopeType.MATCH_MAIL, 2), (news.MessageType, news.message!.Length));

        await test.Host.DisposeAsync();
        await Assert.ThrowsAnyAsync<WebSocketException>(Hear);
        await test.Open();

        Task Beat() => Send(socket, MessageBytes.Write(new MessageBox.Heartbeat { userId = id.ToString() }));
        async Task<UserMessageEnvelope> Hear() => MessageBytes.Read<UserMessageEnvelope>(await Receive(socket));
    }

    [Fact]
    public async Task The_chat_channel_knows_its_players()
    {
        await using var test = await TestLobby.Start();
        var chat = test.Lobby.Get<ChatSocket>();
        var token = chat.Admit(42);

        // A stranger is cut off, and so is who doesn't sign in first.
        foreach (var (command, body) in new (byte, BusinessReq)[] { (ChatCommand.Auth, SignIn(43)), (ChatCommand.Heartbeat, new()) })
        {
            using var stranger = await Connect(test, "chat");
            await Say(stranger, command, body);
            await Assert.ThrowsAsync<WebSocketException>(() => Receive(stranger));
        }

        using var socket = await Connect(test, "chat");
        await Say(socket, ChatCommand.Auth, SignIn(42));
        Assert.Equal(test.Lobby.Now, MessageBytes.Read<AuthRes>(Body(await Hear(ChatCommand.Auth))).svr_time);
        await Say(socket, ChatCommand.Heartbeat, new());
        Assert.Equal(test.Lobby.Now, MessageBytes.Read<HeartbeatRes>(Body(await Hear(ChatCommand.Heartbeat))).svr_time);

        await chat.Push(42, 7, new PushMessages { pts = 5 });
        var push = await Hear(ChatCommand.Push);
        Assert.Equal((7, 5), (push.Id, MessageBytes.Read<PushMessages>(MessageBytes.Read<BusinessReq>(push.Body).body).pts));

        BusinessReq SignIn(long player) => new() { msghead = 1000, body = MessageBytes.Write(new Auth { uid = player, token = token }) };
        static byte[] Body(ChatFrame frame) => MessageBytes.Read<BusinessRes>(frame.Body).body!;

        static Task Say(ClientWebSocket to, byte command, BusinessReq body) => Send(to,
            new ChatFrame(1, command, ChatFrame.Request, AESHelper.EncryptBytesWithChatKey(MessageBytes.Write(body))).Write(10, 1));

        async Task<ChatFrame> Hear(byte command)
        {
            var frame = ChatFrame.Read(await Receive(socket), check: true);
            Assert.Equal(command, frame.Command);
            return frame;
        }
    }

    static async Task<ClientWebSocket> Connect(TestLobby test, string path)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(test.Host.Address.Replace("http:", "ws:") + path), default);
        return socket;
    }

    static Task Send(ClientWebSocket socket, byte[] message) => socket.SendAsync(message, WebSocketMessageType.Binary, true, default);

    static async Task<byte[]> Receive(ClientWebSocket socket)
    {
        var buffer = new byte[4096];
        var part = await socket.ReceiveAsync(buffer, default);
        if (part.MessageType == WebSocketMessageType.Close) throw new WebSocketException("closed");
        return buffer[..part.Count];
    }
}

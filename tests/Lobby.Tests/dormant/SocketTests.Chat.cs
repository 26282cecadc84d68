/*
 * Tests the chat channel, with the connection helpers from the other part of this class. A player
 * is admitted in the lobby, which yields a token, and must send it in an Auth frame before
 * anything else. Say wraps and encrypts a request into a frame; Hear reads one frame from the
 * signed-in socket and checks its command.
 */
using System.Net.WebSockets;
using Messages;

namespace Lobby.Tests;

public sealed partial class SocketTests
{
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
        // A push holds its message in a BusinessReq, where answers use a BusinessRes, so Body
        // doesn't serve here.
        Assert.Equal((7, 5), (push.Id, MessageBytes.Read<PushMessages>(MessageBytes.Read<BusinessReq>(push.Body).body).pts));

        BusinessReq SignIn(long player) => new() { msghead = 1000, body = MessageBytes.Write(new Auth { uid = player, token = token }) };
        static byte[] Body(ChatFrame frame) => MessageBytes.Read<BusinessRes>(frame.Body).body!;

        // Only what the client sends is encrypted; the lobby's frames are read as they come.
        static Task Say(ClientWebSocket to, byte command, BusinessReq body) => Send(to,
            new ChatFrame(1, command, ChatFrame.Request, AESHelper.EncryptBytesWithChatKey(MessageBytes.Write(body))).Write(10, 1));

        async Task<ChatFrame> Hear(byte command)
        {
            var frame = ChatFrame.Read(await Receive(socket), check: true);
            Assert.Equal(command, frame.Command);
            return frame;
        }
    }
}

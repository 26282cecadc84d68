using System.Collections.Concurrent;
using System.Security.Cryptography;
using Messages;
using Microsoft.AspNetCore.Http;

namespace Lobby;

/// <summary>The chat channel. The game signs in with its first frame, and each push is acknowledged under its number.</summary>
public sealed class ChatSocket(Lobby lobby) : Feature
{
    /// <summary>The game's number, and the header byte of all its environments.</summary>
    const byte Application = 10, Environment = 1;

    /// <summary>By the hash of a token that was given out. They end with the lobby, as the lines do.</summary>
    readonly ConcurrentDictionary<string, long> tokens = [];

    readonly ConcurrentDictionary<long, SocketLine> lines = [];

    public override void Serve() => Page(LobbyPaths.Chat, SocketLine.Page(lobby, http => http, Talk));

    /// <summary>A token with which the player may open the channel.</summary>
    public string Admit(long player)
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        tokens[Accounts.Hash(token)] = player;
        return token;
    }

    /// <summary>To a player who isn't there nothing is sent, and nothing kept.</summary>
    /// <param name="id">comes back with the acknowledgement</param>
    public Task Push(long player, long id, PushMessages messages) => lines.TryGetValue(player, out var line)
        ? line.Send(new ChatFrame(id, ChatCommand.Push, ChatFrame.Request, MessageBytes.Write(new BusinessReq { body = MessageBytes.Write(messages) }))
            .Write(Application, Environment))
        : Task.CompletedTask;

    public void PushToAll(long id, PushMessages messages)
    {
        foreach (var player in lines.Keys) _ = Push(player, id, messages);
    }

    async Task Talk(HttpContext _, SocketLine line)
    {
        long? player = null;
        try
        {
            while (await line.Receive() is { } bytes)
            {
                var frame = ChatFrame.Read(bytes, check: true);
                var body = AESHelper.DecryptBytesWithChatKey(frame.Body);
                switch (frame.Command)
                {
                    case ChatCommand.Auth:
                        var asked = MessageBytes.Read<Auth>(MessageBytes.Read<BusinessReq>(body).body);
                        if (!tokens.TryGetValue(Accounts.Hash(asked.token), out var known) || known != asked.uid) goto default;
                        lines[known] = line;
                        player = known;
                        await Answer(frame, MessageBytes.Write(new AuthRes { svr_time = lobby.Now }));
                        break;
                    case ChatCommand.Heartbeat when player != null:
                        if (lobby.Switches.Take("chat/heartbeat") is null) await Answer(frame, MessageBytes.Write(new HeartbeatRes { svr_time = lobby.Now }));
                        break;
                    case ChatCommand.Push when player != null:
                        break;
                    default:
                        line.Cut();
                        return;
                }
            }
        }
        catch (Exception damage) when (damage is InvalidDataException or CryptographicException) { line.Cut(); }
        finally
        {
            if (player is { } left) lines.TryRemove(new(left, line));
        }

        Task Answer(ChatFrame frame, byte[] body) => line.Send(new ChatFrame(
            frame.Id, frame.Command, ChatFrame.Response, MessageBytes.Write(new BusinessRes { body = body })).Write(Application, Environment));
    }
}

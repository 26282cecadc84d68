/*
 * Keeps one open line for each connected player, so that other features can send by the player's
 * number alone. PlayerOf decides who may connect, and Talk then registers the line, answers
 * heartbeats until it ends, and removes it.
 */
using System.Collections.Concurrent;
using System.Globalization;
using MessageBox;
using Messages;
using Microsoft.AspNetCore.Http;

namespace Lobby;

/// <summary>The channel on which the lobby tells players something unasked, and hears that they are still there.</summary>
public sealed class PushSocket(Lobby lobby) : Feature
{
    readonly ConcurrentDictionary<long, SocketLine> lines = [];

    public override void Serve() => Page(LobbyPaths.Push, SocketLine.Page(lobby, PlayerOf, Talk));

    /// <summary>To a player who isn't there nothing is sent, and nothing kept.</summary>
    public Task Send(long player, EnvelopeType type, byte[] message) => lines.TryGetValue(player, out var line)
        ? line.Send(MessageBytes.Write(new UserMessageEnvelope { receiverId = Text(player), MessageType = type, message = message }))
        : Task.CompletedTask;

    Account? PlayerOf(HttpContext http)
    {
        var player = lobby.Alone(() => lobby.Get<Accounts>().Find(http.Request.Query["token"].ToString()).Player);
        // The token alone isn't enough: the number in the address has to be that of the token's
        // account.
        return player != null && http.Request.Query["userId"] == Text(player.Id) ? player : null;
    }

    async Task Talk(Account player, SocketLine line)
    {
        // A newer connection replaces the older one. When the older one ends, it removes the entry
        // only if that still holds its own line, so the newer one stays reachable.
        lines[player.Id] = line;
        try
        {
            while (await line.Receive() is { } message)
            {
                MessageBytes.Read<MessageBox.Heartbeat>(message);
                if (lobby.Switches.Take("push/heartbeat") is null) await Send(player.Id, EnvelopeType.HEART_BEAT, []);
            }
        }
        catch (InvalidDataException) { line.Cut(); }
        finally { lines.TryRemove(new(player.Id, line)); }
    }

    static string Text(long player) => player.ToString(CultureInfo.InvariantCulture);
}

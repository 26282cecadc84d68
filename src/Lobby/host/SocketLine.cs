using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Lobby;

/// <summary>One player's socket. Messages are binary, and sent one after the other.</summary>
sealed class SocketLine(WebSocket socket, CancellationToken end)
{
    const int LongestMessage = 64 << 10;

    readonly SemaphoreSlim sending = new(1);

    /// <summary>A page that speaks with the player until one of both hangs up.</summary>
    /// <param name="admit">who calls; null for a stranger</param>
    public static Func<HttpContext, Task> Page<T>(Lobby lobby, Func<HttpContext, T?> admit, Func<T, SocketLine, Task> talk) where T : class
    {
        var options = Options.Create(new WebSocketOptions { KeepAliveInterval = TimeSpan.Zero });
        return new WebSocketMiddleware(Open, options, NullLoggerFactory.Instance).Invoke;

        async Task Open(HttpContext http)
        {
            if (!http.WebSockets.IsWebSocketRequest) http.Response.StatusCode = StatusCodes.Status400BadRequest;
            else if (admit(http) is not { } player) http.Response.StatusCode = StatusCodes.Status401Unauthorized;
            else
            {
                using var end = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, lobby.Closing);
                using var socket = await http.WebSockets.AcceptWebSocketAsync();
                try { await talk(player, new SocketLine(socket, end.Token)); }
                catch (Exception over) when (over is WebSocketException or OperationCanceledException) { }
            }
        }
    }

    /// <returns>null when the player hangs up, or sends what no game sends</returns>
    public async Task<byte[]?> Receive()
    {
        var buffer = new byte[LongestMessage];
        var length = 0;
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), end);
            length += part.Count;
            if (part.MessageType != WebSocketMessageType.Binary || length == buffer.Length)
            {
                await socket.CloseAsync(
                    part.MessageType == WebSocketMessageType.Close ? WebSocketCloseStatus.NormalClosure : WebSocketCloseStatus.InvalidPayloadData, "", end);
                return null;
            }
            if (part.EndOfMessage) return buffer[..length];
        }
    }

    /// <summary>When the line is broken, <see cref="Receive"/> tells.</summary>
    public async Task Send(byte[] message)
    {
        try
        {
            await sending.WaitAsync(end);
            try { await socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, end); }
            finally { sending.Release(); }
        }
        catch (Exception over) when (over is WebSocketException or OperationCanceledException or ObjectDisposedException) { }
    }

    /// <summary>Without a word.</summary>
    public void Cut() => socket.Abort();
}

using System.Net.WebSockets;
using Engine;

namespace WordSort;

/// <summary>One connection at a time, opened anew at each try. Whoever owns it is told on the main thread; what an earlier connection still tells is not passed on.</summary>
sealed class WebSocketUtils(Action connected, Action disConnected, Action<Exception> connectError, Action<byte[]> received)
{
    const int LongestConnecting = 30, LongestMessage = 4 << 20;

    static readonly PerWorld<HttpClient> http = new(() => World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(LongestConnecting), LongestMessage));

    readonly MainThread main = World.Current.MainThread;
    Line? line;

    sealed record Line(ClientWebSocket Socket, CancellationTokenSource End)
    {
        public Task Sent = Task.CompletedTask;
    }

    /// <summary>It may hold a token: never log it.</summary>
    public string Url { get; set; } = "";

    public void Open()
    {
        Cut();
        if (!LobbyRoute.IsSafe(Url))
        {
            connectError(new InvalidOperationException("connect socket url is NullOrEmpty"));
            return;
        }
        var (opened, invoker, address) = (line = new Line(new ClientWebSocket(), new CancellationTokenSource()), http.Value, new Uri(Url));
        Task.Run(() => Listen(opened, invoker, address)).Forget("listening to a socket");
    }

    async Task Listen(Line opened, HttpClient invoker, Uri address)
    {
        try
        {
            await opened.Socket.ConnectAsync(address, invoker, opened.End.Token);
            Tell(opened, connected);
            while (await Receive(opened) is { } message) Tell(opened, () => received(message));
            Tell(opened, disConnected);
        }
        catch (Exception failure)
        {
            // The reason alone: the whole failure could name the address.
            var reason = failure is WebSocketException { WebSocketErrorCode: var code } ? code.ToString() : failure.GetType().Name;
            Tell(opened, () => connectError(new IOException(reason)));
        }
    }

    void Tell(Line from, Action what) => main.Post(() =>
    {
        if (line == from) what();
    });

    /// <returns>null when the server has closed the connection</returns>
    static async Task<byte[]?> Receive(Line from)
    {
        var message = new MemoryStream();
        var buffer = new byte[4096];
        while (true)
        {
            var part = await from.Socket.ReceiveAsync(buffer, from.End.Token);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                if (from.Socket.State == WebSocketState.CloseReceived) await from.Socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", from.End.Token);
                return null;
            }
            message.Write(buffer, 0, part.Count);
            if (message.Length > LongestMessage) throw new InvalidDataException();
            if (!part.EndOfMessage) continue;
            if (part.MessageType == WebSocketMessageType.Binary) return message.ToArray();
            // Nobody reads texts.
            message.SetLength(0);
        }
    }

    public void Send(byte[] message)
    {
        if (line is { } open) Queue(open, () => open.Socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, open.End.Token));
    }

    /// <summary>Asks the server to end the connection. Its answer is told.</summary>
    public void Close()
    {
        if (line is { } open) Queue(open, () => Close(open));
    }

    static async Task Close(Line open)
    {
        try { await open.Socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", open.End.Token); }
        catch (WebSocketException failure) { Debuger.LogError($"Socket->DisConnect Error:{failure.WebSocketErrorCode}"); }
    }

    /// <summary>One after the other; the reader learns when the connection is broken.</summary>
    static void Queue(Line open, Func<Task> send) => open.Sent = Run(open.Sent, send);

    static async Task Run(Task before, Func<Task> send)
    {
        await before.ConfigureAwait(false);
        try { await send().ConfigureAwait(false); }
        catch (Exception failure) when (failure is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException) { }
    }

    /// <summary>Ends the connection without a word, and nothing more is told of it.</summary>
    public void Cut()
    {
        line?.End.Cancel();
        line?.Socket.Dispose();
        line = null;
    }
}

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Lobby;

/// <summary>
/// The lobby on a socket of this computer. The game opens the socket before its first picture and starts the lobby after it: what is
/// asked in between waits in the socket.
/// </summary>
public sealed class LobbyHost : IAsyncDisposable
{
    readonly IServer server;

    LobbyHost(IServer server, Lobby lobby) => (this.server, Lobby) = (server, lobby);

    /// <summary>Ends in "/".</summary>
    public string Address => Lobby.Address;

    public Lobby Lobby { get; }

    /// <summary>
    /// A socket for <see cref="Start"/>, reached from this computer only. The first one of a process takes 20 ms: open it on a worker,
    /// while the window opens.
    /// </summary>
    /// <param name="port">0 for any free one</param>
    public static Socket Listen(int port = 0)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>What the lobby on a socket is called, before and after its start. Ends in "/".</summary>
    /// <param name="key"><see cref="LobbySettings.Key"/></param>
    public static string AddressOf(Socket listener, string key = "") => $"http://{listener.LocalEndPoint}/{(key == "" ? "" : key + "/")}";

    /// <summary>The socket is the lobby's from now on: also when the start fails, it is closed, so that requests fail at once.</summary>
    public static async Task<LobbyHost> Start(Socket listener, LobbySettings settings)
    {
        Lobby? lobby = null;
        try
        {
            lobby = new Lobby(settings, AddressOf(listener, settings.Key));
            var server = await Serve(listener, new Gateway(lobby).Answer);
            return new LobbyHost(server, lobby);
        }
        catch
        {
            listener.Dispose();
            lobby?.Dispose();
            throw;
        }
    }

    /// <summary>Lines are cut, and what was being done is finished.</summary>
    public async ValueTask DisposeAsync()
    {
        Lobby.Close();
        await server.StopAsync(new CancellationToken(canceled: true));
        server.Dispose();
        Lobby.Dispose();
    }

    /// <summary>The bare server: hosting, configuration and routing would take longer to load than all else.</summary>
    static async Task<IServer> Serve(Socket listener, RequestDelegate answer)
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxRequestBodySize = Gateway.LongestBody;
        options.Listen((IPEndPoint)listener.LocalEndPoint!);
        var transport = new SocketTransportOptions { CreateBoundListenSocket = _ => listener };
        var server = new KestrelServer(Options.Create(options), new SocketTransportFactory(Options.Create(transport), NullLoggerFactory.Instance), NullLoggerFactory.Instance);
        try
        {
            await server.StartAsync(new Application(answer), CancellationToken.None);
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    sealed class Application(RequestDelegate answer) : IHttpApplication<HttpContext>
    {
        public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);
        public Task ProcessRequestAsync(HttpContext context) => answer(context);
        public void DisposeContext(HttpContext context, Exception? failure) { }
    }
}

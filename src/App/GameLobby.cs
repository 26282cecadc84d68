using System.Net.Sockets;
using System.Security.Cryptography;
using Engine;
using Lobby;

namespace WordSort;

/// <summary>
/// The lobby that comes with the game. Its address is known from the start, and what is asked before it runs waits in its socket.
/// Where it can't start, requests fail at once, and the game goes on without.
/// </summary>
public sealed class GameLobby : IDisposable
{
    /// <summary>Nobody ever listens there.</summary>
    public const string Nowhere = "http://127.0.0.1:1/";

    /// <summary>Everybody on this computer can find the port, and what the game proves itself with.</summary>
    readonly string key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    readonly Socket? listener;
    Task<LobbyHost>? host;

    public GameLobby()
    {
        try
        {
            listener = LobbyHost.Listen();
            Address = LobbyHost.AddressOf(listener, key);
        }
        catch (SocketException failure) { Log.Exception(failure, "opening the lobby's socket"); }
    }

    public string Address { get; } = Nowhere;

    /// <summary>On another thread.</summary>
    public void Start(LobbySettings settings)
    {
        if (listener == null) return;
        host = Task.Run(() => LobbyHost.Start(listener, settings with { Key = key }));
        host.Forget("starting the lobby");
    }

    public void Dispose()
    {
        // Away from here, for this thread would wait for itself.
        Task.Run(End).Wait();
    }

    async Task End()
    {
        if (host != null) await Task.WhenAny(host);
        if (host is { IsCompletedSuccessfully: true }) await host.Result.DisposeAsync();
        host = null;
        listener?.Dispose();
    }
}

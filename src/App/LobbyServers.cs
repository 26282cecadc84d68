using Lobby;

namespace WordSort;

/// <summary>The addresses of a lobby of our own kind, which does the work of all servers. The pages for the web stay where they are.</summary>
public sealed class LobbyServers(string lobby) : GameDefineRelease
{
    readonly string address = lobby.TrimEnd('/') + "/";

    /// <summary>With "ws" in place of "http".</summary>
    string Sockets => "ws" + address["http".Length..];

    public override string GetApiBaseUrl() => address;
    public override string GetFileCdnUrl() => address + LobbyPaths.Files;
    public override string GetUpdatesCdnUrl() => address + LobbyPaths.Files;
    public override string GetMessageBoxSocketUrl() => Sockets + LobbyPaths.Push;
    public override string GetImSocketUrl() => Sockets + LobbyPaths.Chat;
    public override string GetTrackGatewayUrl() => address + LobbyPaths.Tracking;
}

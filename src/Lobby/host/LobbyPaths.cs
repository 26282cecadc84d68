namespace Lobby;

/// <summary>Where the game finds what isn't a route, after the lobby's address.</summary>
public static class LobbyPaths
{
    /// <summary>Tables, levels and pictures.</summary>
    public const string Files = "files/";

    /// <summary>The two sockets: "ws" in place of "http".</summary>
    public const string Push = "push";
    public const string Chat = "chat";

    public const string Tracking = "tracking";
}

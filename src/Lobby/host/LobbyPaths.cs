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

    // Pages for a browser. "?language=" takes the number that the language has in the game.
    public const string Terms = "terms";
    public const string Privacy = "privacy";
    public const string Deletion = "deletion";
    public const string Help = "help";
}

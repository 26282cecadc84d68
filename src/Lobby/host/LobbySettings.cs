using Messages;

namespace Lobby;

/// <param name="Folder">where the lobby keeps its data; made when missing, and nobody else's</param>
public sealed record LobbySettings(string Folder)
{
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Where the player lives: two capital letters. A fifth of the computer players live there too.</summary>
    public string Region { get; init; } = "US";

    /// <summary>
    /// The first part of every address but those of the pages for a browser, whose command line can be read by all: who doesn't know it, such as
    /// another user of this computer, finds nothing here. Empty = everybody may ask.
    /// </summary>
    public string Key { get; init; } = "";

    /// <summary>For people at work on the game: opens the routes under "dev/".</summary>
    public bool Development { get; init; }

    /// <summary>Joins the key of request bodies; that of the game's environment.</summary>
    public string Salt { get; init; } = LobbySecrets.Current.ReleaseRequestSalt;

    /// <summary>Told what went wrong, from any thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}

using wordmsg.user;

namespace Lobby;

/// <summary>A player, as the lobby keeps him.</summary>
public sealed class Account
{
    /// <summary>What each sign-in answers with, but for the token and the archives.</summary>
    public LoginInfo Info { get; set; } = new();

    /// <summary>The one that signed in last: tokens of others are no good any more.</summary>
    public string Computer { get; set; } = "";

    public long Id => Info.userId;
}

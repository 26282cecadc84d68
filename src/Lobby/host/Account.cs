using wordmsg.user;

namespace Lobby;

/// <summary>A player, as the lobby keeps him. What he owns is beside it, in his <see cref="Belongings"/>.</summary>
public sealed class Account
{
    /// <summary>What each sign-in answers with, but for the token and the archives.</summary>
    public LoginInfo Info { get; set; } = new();

    /// <summary>The one that signed in last: tokens of others are no good any more.</summary>
    public string Computer { get; set; } = "";

    /// <summary>The outside accounts that lead here; empty for none.</summary>
    public string Facebook { get; set; } = "";
    public string Apple { get; set; } = "";

    /// <summary>From which somebody has signed in with one of them. From those it goes on without a new proof.</summary>
    public HashSet<string> Computers { get; set; } = [];

    /// <summary>When he accepted the terms last, in milliseconds since 1970.</summary>
    public long Accepted { get; set; }

    /// <summary>They have changed since.</summary>
    public bool IsAsked { get; set; }

    /// <summary>He has switched the notices off.</summary>
    public bool Silent { get; set; }

    public long Id => Info.userId;
}

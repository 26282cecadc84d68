namespace WordSort;

/// <summary>Why the lobby has refused a request.</summary>
public sealed record LobbyError(int Code, string Message);

/// <summary>A request to the lobby has failed: it was refused, or lost on the way.</summary>
public sealed class LobbyFailure : Exception
{
    /// <summary>The lobby has refused; the message is its error as JSON.</summary>
    public LobbyFailure(LobbyError error) : base(JsonSDUtils.ToJson(new { code = error.Code, message = error.Message })) => Error = error;

    /// <summary>No good answer came.</summary>
    /// <param name="reason">often nothing</param>
    public LobbyFailure(string reason) : base(reason) { }

    /// <summary>Null unless the lobby has refused.</summary>
    public LobbyError? Error { get; }
}

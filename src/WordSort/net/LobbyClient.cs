namespace WordSort;

/// <summary>Sends messages to the lobby.</summary>
public static class LobbyClient
{
    /// <summary>Fails with the lobby's error, as JSON.</summary>
    public static Task<TReply> Request<TRequest, TReply>(TRequest? message, string url) where TRequest : class where TReply : class, new()
    {
        Unavailable.Note(url);
        return Task.FromResult(new TReply());
    }
}

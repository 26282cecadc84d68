namespace WordSort;

/// <summary>
/// Addresses of the lobby. They are put together at each use, because the lobby of the next start may have another one; what
/// is told of single routes is kept by their paths.
/// </summary>
public static class LobbyRoute
{
    public static string At(string path) => GameDefine.GetApiBaseUrl() + path;

    /// <summary>Of another server's address: all of it. Logs name no more than this, for the lobby's address lets others in.</summary>
    public static string PathOf(string url) => GameDefine.GetApiBaseUrl() is var lobby && url.StartsWith(lobby, StringComparison.Ordinal) ? url[lobby.Length..] : url;

    /// <summary>Whether nobody on the way can read along.</summary>
    public static bool IsSafe(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme is "https" or "wss" || address.IsLoopback && address.Scheme is "http" or "ws");
}

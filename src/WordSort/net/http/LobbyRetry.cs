namespace WordSort;

/// <summary>The few routes that are asked again after a failure, three times in one run of the game.</summary>
public static class LobbyRetry
{
    static readonly int[] retryDelay = [1, 3, 5];

    static readonly PerWorld<Dictionary<string, int>> retry = new(() => new()
    {
        ["api/GameService/query"] = 0,
        ["api/Guild/userInGuildInfo"] = 0,
        ["api/UserDressService/queryAsset"] = 0,
    });

    /// <summary>How often each was asked again, by path.</summary>
    public static Dictionary<string, int> Retry => retry.Value;

    /// <summary>Counts one more retry.</summary>
    /// <returns>the seconds until it; null when there is none</returns>
    public static int? Next(string path)
    {
        if (!Retry.TryGetValue(path, out var count) || count >= retryDelay.Length) return null;
        Retry[path] = count + 1;
        return retryDelay[count];
    }
}

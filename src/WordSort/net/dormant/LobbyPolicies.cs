using System.Collections.Frozen;

namespace WordSort;

/// <summary>Keeps one route from being asked twice in a moment.</summary>
public static class LobbyConcurrence
{
    /// <summary>Milliseconds.</summary>
    const int SendInterval = 300;

    static readonly FrozenSet<string> NoHandle = ["api/ActivityService/userActivity", "api/ActivityService/syncReward", "api/Rank/playerRank", "api/Rank/guildRank"];
    static readonly PerWorld<Dictionary<string, long>> lastSendTimeList = new(() => []);

    /// <summary>Counts as sent when the answer is yes.</summary>
    public static bool CanSend(string url)
    {
        var (path, now) = (LobbyRoute.PathOf(url), TimeHelper.GetLocalTimeMs());
        if (NoHandle.Contains(path)) return true;
        if (lastSendTimeList.Value.TryGetValue(path, out var last) && now - last is >= 0 and <= SendInterval) return false;
        lastSendTimeList.Value[path] = now;
        return true;
    }
}

/// <summary>What was sent on routes that must not get the same thing twice, by path.</summary>
public static class LobbyUnrepeated
{
    public sealed record UnRepeatedData(string jsonData, long lastTime, string nonce);

    static readonly PerWorld<Dictionary<string, List<UnRepeatedData>>> unRepeated = new(() => new() { ["api/GameService/syncUpload"] = [] });

    public static Dictionary<string, List<UnRepeatedData>> UnRepeated => unRepeated.Value;
}

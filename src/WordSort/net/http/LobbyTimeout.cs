using System.Collections.Frozen;

namespace WordSort;

/// <summary>How long the answers of some routes may take, in seconds.</summary>
public static class LobbyTimeout
{
    /// <summary>For all others.</summary>
    public const int Usual = 30;

    /// <summary>For pictures.</summary>
    public const int Upload = 60;

    /// <summary>By path. Not looked at after a sign-in that failed.</summary>
    public static FrozenDictionary<string, int> Timeout { get; } = new Dictionary<string, int>
    {
        ["api/Guild/helpOther"] = 4,
        ["api/Guild/createHelp"] = 4,
        ["getTime"] = 15,
        ["api/LoginService/loginByDevice"] = 15,
        ["api/LoginService/login"] = 15,
        ["api/OrderService/paid"] = 15,
        ["api/GameService/query"] = 15,
        ["api/ActivityService/userActivity"] = 10,
        ["api/ActivityService/start"] = 10,
        ["api/Guild/userInGuildInfo"] = 5,
    }.ToFrozenDictionary();

    /// <summary>By path. Always looked at.</summary>
    public static FrozenDictionary<string, int> ForceTimeout { get; } = new Dictionary<string, int> { ["api/CarService/idleReceive"] = 60 }.ToFrozenDictionary();
}

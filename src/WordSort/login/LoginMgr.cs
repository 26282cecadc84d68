using wordmsg.user;

namespace WordSort;

/// <summary>Who is signed in, on which device.</summary>
public sealed class LoginMgr : Singleton<LoginMgr>
{
    public string deviceId { get; private set; } = "";
    public LoginInfo LoginInfo { get; } = new();

    public void Init() => Unavailable.Note("signing in");

    /// <summary>Nobody is signed in, or there is no network.</summary>
    public bool IsOffline() => true;

    /// <summary>Known to the lobby, and never signed in before.</summary>
    public bool IsFirstLogin() => LoginInfo is { userId: > 0, lastLoginTime: 0 };

    /// <returns>whether the server's time is known now</returns>
    public Task<bool> SyncServerTime()
    {
        Unavailable.Note("the server's time");
        return Task.FromResult(false);
    }
}

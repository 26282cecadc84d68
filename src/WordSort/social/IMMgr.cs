namespace WordSort;

/// <summary>The chat of guilds. So far it keeps what its line to the server needs; nobody fetches the token yet.</summary>
public sealed class IMMgr : Singleton<IMMgr>
{
    /// <summary>Empty until the lobby has given one. Never log it.</summary>
    public string ImToken { get; set; } = "";

    /// <summary>The number of the last push.</summary>
    public long pts { get; set; }

    public bool HasNoToken => ImToken == "";
}

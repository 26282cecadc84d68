namespace WordSort;

/// <summary>Asks the lobby for the time.</summary>
public sealed class TimeNet : Singleton<TimeNet>
{
    /// <summary>Nobody waits for the answer.</summary>
    public void RequestTime(string address) => Unavailable.Note("the server's time");
}

namespace WordSort;

/// <summary>Sends failures to the maker, when the player allows it.</summary>
public sealed class CrashReportUtils : Singleton<CrashReportUtils>
{
    public void Init() => Unavailable.Note("crash reports");
    public void SetUserId(string userId) { }
}

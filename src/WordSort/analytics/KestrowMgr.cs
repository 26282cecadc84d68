namespace WordSort;

/// <summary>Sets up the maker's own tracking.</summary>
public sealed class KestrowMgr : Singleton<KestrowMgr>
{
    public void Init() => Unavailable.Note("tracking");
    public void UpdateUserId() { }

    /// <summary>For what goes wrong out there: a line about one subject.</summary>
    public void WriteCustomLog(string tag, string line) { }
}

namespace WordSort;

/// <summary>One text file to fetch. All handlers run on the main thread.</summary>
/// <param name="logTag">begins the lines that are logged about it</param>
/// <param name="fileName">is handed back with the outcome</param>
/// <param name="successCall">gets the text</param>
/// <param name="failCall">gets the answer's HTTP status, or 0, and what went wrong</param>
/// <param name="maxRetryTime">how often to try again</param>
/// <param name="finishCall">comes last, with whether the file arrived</param>
public sealed record ConfigDownLoadTask(
    string logTag, string url, string fileName, Action<string, string>? successCall, Action<long, string>? failCall,
    int maxRetryTime, Action<string, bool>? finishCall = null)
{
    /// <summary>How often it was tried again.</summary>
    public int retryTime { get; set; }

    /// <summary>For the log: the lobby's address holds its key.</summary>
    public override string ToString() =>
        $"{logTag} url:{LobbyRoute.PathOf(url)} fileName:{fileName} retryTime:{retryTime} maxRetryTime:{maxRetryTime}";
}

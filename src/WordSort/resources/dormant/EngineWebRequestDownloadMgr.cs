namespace WordSort;

/// <summary>A third queue, which waits for somebody to call its <c>Init</c> and <c>StartWaiting</c>.</summary>
public sealed class EngineWebRequestDownloadMgr : DownloadMgr<EngineWebRequestDownloadMgr>;

namespace WordSort;

/// <summary>A third queue, which waits for somebody to call its <c>Init</c> and <c>StartWaiting</c>, and logs each try that fails.</summary>
public sealed class EngineWebRequestDownloadMgr : DownloadMgr<EngineWebRequestDownloadMgr>
{
    public override BestHttpDownloader AddDownload(string url, int tries, int seconds, Action<byte[]>? onComplete,
        Action<HTTPRequestStates, int>? onFailed = null, bool isDisableCache = false) =>
        base.AddDownload(url, tries, seconds, onComplete, (state, code) =>
        {
            Debug.LogError($"HttpGetResLoader.IsError() error = {state} responseCode = {code} url = {url}");
            onFailed?.Invoke(state, code);
        }, isDisableCache);
}

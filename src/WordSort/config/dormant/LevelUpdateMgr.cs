namespace WordSort;

/// <summary>Fetches a level's file for whoever wants to do something else with it than play.</summary>
public sealed class LevelUpdateMgr : GameMainSingleton<LevelUpdateMgr>
{
    const int MaxRetryTime = 3;

    /// <summary>One of the two is called, when the file is there or can't be had.</summary>
    /// <param name="retryTime">tries that have failed already</param>
    public void StartRequest(string url, Action<string>? onSuccess, Action<string>? onError, int retryTime = 0) =>
        ConfigDownloadMgr.Instance.AddTask(new ConfigDownLoadTask("LevelUpdateMgr--->", url, url,
            (text, _) => onSuccess?.Invoke(text), (_, failure) => onError?.Invoke(failure), Math.Max(0, MaxRetryTime - retryTime)));
}

using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Fetches small text files, such as tables and levels, and starts them one by one. Those that ask decide what to keep.</summary>
public sealed class ConfigDownloadMgr : Singleton<ConfigDownloadMgr>
{
    const string Tag = "ConfigDownloadMgr--->";
    const float SecondsBetweenStarts = 0.02f;

    /// <summary>By address, the oldest first.</summary>
    readonly OrderedDictionary<string, ConfigDownLoadTask> requestList = [];
    bool isStarting;

    /// <summary>While a file waits for its turn, nobody else can ask for it: who asked first is told.</summary>
    public void AddTask(ConfigDownLoadTask task)
    {
        if (task.url == "")
        {
            task.failCall?.Invoke(-1, "Download url is null");
            return;
        }
        requestList.TryAdd(task.url, task);
        if (!isStarting) CoroutineMgr.Instance.Invoke(StartAll());
    }

    IEnumerator StartAll()
    {
        isStarting = true;
        while (requestList.Count > 0)
        {
            if (World.Current.Device.Network.Available)
            {
                var next = requestList.GetAt(0).Value;
                requestList.RemoveAt(0);
                Download(next).Forget("telling of a download");
            }
            yield return Wait.Seconds(SecondsBetweenStarts);
        }
        isStarting = false;
    }

    static async Task Download(ConfigDownLoadTask task)
    {
        if (await Fetch(task) is not { } text)
        {
            task.finishCall?.Invoke(task.fileName, false);
            return;
        }
        try { task.successCall?.Invoke(text, task.fileName); }
        catch (Exception failure) { Debug.LogError($"{Tag}{task.logTag}Download url:{LobbyRoute.PathOf(task.url)} error:{failure}"); }
        task.finishCall?.Invoke(task.fileName, true);
    }

    /// <summary>Null when it can't be had.</summary>
    static async Task<string?> Fetch(ConfigDownLoadTask task)
    {
        for (; ; task.retryTime++)
        {
            try { return await TextFiles.Get(task.url); }
            catch (Exception failure)
            {
                var request = failure as HttpRequestException;
                var tooLarge = request?.HttpRequestError == HttpRequestError.ConfigurationLimitExceeded;
                if (task.retryTime < task.maxRetryTime && !tooLarge) continue;
                task.failCall?.Invoke((long)(request?.StatusCode ?? 0), failure.Message);
                return null;
            }
        }
    }
}

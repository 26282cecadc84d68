namespace WordSort.Config;

/// <summary>Fetches small text files: tables, levels.</summary>
public sealed class ConfigDownloadMgr : Singleton<ConfigDownloadMgr>
{
    public void AddTask(ConfigDownLoadTask task) => Unavailable.Note(task.url);
}

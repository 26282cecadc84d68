namespace WordSort;

public interface IBaseBusinessModule
{
    void QuryDatasWhenNotsOfflineFiles();
    Task LoginCompleteQuery();
    void ReloadCache();
    Task DownloadConfigs();
    void OnLoginEnd(bool succeeded);
    void OnSceneChange(SceneType last, SceneType current);
    void Initialize();
}

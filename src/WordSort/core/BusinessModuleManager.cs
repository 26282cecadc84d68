/*
 * Passes the events of sign-in, cache and scenes on to the modules held in one registry. Plain
 * calls go through Each; the two that return a task go through EachInTurn, and their caller has to
 * await it to know that the round is over.
 */
namespace WordSort;

/// <summary>Modules that follow the sign-in and the scenes. This game has none so far; the first that fails ends a round.</summary>
public sealed class BusinessModuleManager : Singleton<BusinessModuleManager>
{
    readonly Registry<IBaseBusinessModule> m_Modules = new();

    public void Register(IBaseBusinessModule? module) => m_Modules.Register(module);
    public T? Get<T>() where T : class, IBaseBusinessModule => m_Modules.Get<T>();

    /// <summary>
    /// Overrides the singleton's method without calling the base, so this does nothing but pass the
    /// call on to the modules.
    /// </summary>
    public override void Initialize() => Each(nameof(Initialize), module => module.Initialize());
    public void ReloadCache() => Each(nameof(ReloadCache), module => module.ReloadCache());
    public void OnLoginEnd(bool succeeded) => Each(nameof(OnLoginEnd), module => module.OnLoginEnd(succeeded));
    public void QuryDatasWhenNotsOfflineFiles() => Each(nameof(QuryDatasWhenNotsOfflineFiles), module => module.QuryDatasWhenNotsOfflineFiles());
    public void OnSceneChange(SceneType last, SceneType current) => Each(nameof(OnSceneChange), module => module.OnSceneChange(last, current));

    public Task LoginCompleteQuery() => m_Modules.EachInTurn(nameof(LoginCompleteQuery), module => module.LoginCompleteQuery(), Debug.LogError);
    public Task DownloadConfigs() => m_Modules.EachInTurn(nameof(DownloadConfigs), module => module.DownloadConfigs(), Debug.LogError);

    /// <summary>
    /// Gives the registry the operation's name beside the call, with Debug.LogError to report to.
    /// </summary>
    void Each(string operation, Action<IBaseBusinessModule> call) => m_Modules.Each(operation, call, Debug.LogError);
}

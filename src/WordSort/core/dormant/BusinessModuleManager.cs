/*
 * Passes sign-in, scene and cache events on to a registry of business modules. Setting it up
 * enrols it in ModuleCenter, whose rounds then reach it through IBaseModule, and subscribes it to
 * scene loads and to the end of the sign-in. The public ReloadCache also serves as the interface's
 * method, so a reload by ModuleCenter runs it once directly and once more through the posted call.
 */
using Engine;

namespace WordSort;

/// <summary>Modules that follow the sign-in and the scenes. They hear of both from the first one on; one that fails ends a round.</summary>
public sealed class BusinessModuleManager : Singleton<BusinessModuleManager>, IBaseModule
{
    readonly Registry<IBaseBusinessModule> m_Modules = new();
    /// <summary>
    /// The latest round of sign-in queries. It starts out completed, so a sign-in that ends before
    /// any query was begun doesn't wait.
    /// </summary>
    Task queries = Task.CompletedTask;

    protected override void OnInitialize()
    {
        ModuleCenter.Instance.Register(this);
        EventManager.Instance.onSceneLoadFinish.AddListener(OnSceneChange);
        EventManager.Watch(static () => LoginMgr.Instance.LoginFinish, (_, isFinished) =>
        {
            if (isFinished) EndLogin().Forget("ending the sign-in of the modules");
        });
    }

    public void Register(IBaseBusinessModule? module)
    {
        // Register returns false for null and for a second module of the same type, so neither is
        // initialized. A new module is already in the registry when its Initialize runs, and Get
        // finds it there.
        if (m_Modules.Register(module)) module!.Initialize();
    }

    public T? Get<T>() where T : class, IBaseBusinessModule => m_Modules.Get<T>();

    // --- Told by the other modules' centre

    void IBaseModule.LoginCompleteQuery()
    {
        // This round runs to its end before the asynchronous one begins. The task of the latter is
        // kept, not awaited, since the interface method returns nothing.
        QuryDatasWhenNotsOfflineFiles();
        queries = LoginCompleteQuery();
    }

    /// <summary>Only when all caches have been reloaded, too.</summary>
    void IBaseModule.AfterReloadCache() => World.Current.MainThread.Post(ReloadCache);

    async Task EndLogin()
    {
        // Holds OnLoginEnd back until the queries are over, so modules don't hear of the end while
        // their queries still run.
        await queries;
        OnLoginEnd(LoginMgr.Instance.isLogined);
    }

    // --- Rounds

    public void ReloadCache() => Each(nameof(ReloadCache), module => module.ReloadCache());
    public void OnLoginEnd(bool succeeded) => Each(nameof(OnLoginEnd), module => module.OnLoginEnd(succeeded));
    public void QuryDatasWhenNotsOfflineFiles() => Each(nameof(QuryDatasWhenNotsOfflineFiles), module => module.QuryDatasWhenNotsOfflineFiles());
    public void OnSceneChange(SceneType last, SceneType current) => Each(nameof(OnSceneChange), module => module.OnSceneChange(last, current));

    public Task LoginCompleteQuery() => m_Modules.EachInTurn(nameof(LoginCompleteQuery), module => module.LoginCompleteQuery(), Debug.LogError);
    public Task DownloadConfigs() => m_Modules.EachInTurn(nameof(DownloadConfigs), module => module.DownloadConfigs(), Debug.LogError);

    void Each(string operation, Action<IBaseBusinessModule> call) => m_Modules.Each(operation, call, Debug.LogError);
}

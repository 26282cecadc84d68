namespace WordSort;

/// <summary>A part of the game that is set up at the start and told when the player's data may have changed.</summary>
public interface IBaseModule
{
    void Initialize() { }
    void LoginCompleteQuery() { }
    void LevelToHomeQuery() { }

    /// <summary>After every module has reloaded.</summary>
    void AfterReloadCache() { }

    void ReloadCache() { }
}

/// <summary>The game's modules. The first one that fails ends a round, for the later ones build on it.</summary>
public sealed class ModuleCenter : SingletonBase<ModuleCenter>
{
    readonly Registry<IBaseModule> _modules = new();

    ModuleCenter() { }

    public static UserAssetsModule? GetUserAssetsModule() => Instance.Get<UserAssetsModule>();
    public static GameGiftModule? GetGameGiftModule() => Instance.Get<GameGiftModule>();
    public static AdsModule? GetAdsModule() => Instance.Get<AdsModule>();
    public static WordGameModule? GetWordGameModule() => Instance.Get<WordGameModule>();

    public void Initialize()
    {
        foreach (var feature in Features.All) Register(feature.CreateModule());
        _modules.Each(nameof(Initialize), module => module.Initialize(), Debug.LogError);
    }

    public void Register(IBaseModule? module) => _modules.Register(module);

    public T? Get<T>() where T : class, IBaseModule
    {
        var module = _modules.Get<T>();
        if (module == null) Debuger.LogError("ModuleCenter Get Module Failed: " + typeof(T).Name);
        return module;
    }

    public void ReloadCache()
    {
        _modules.Each(nameof(ReloadCache), module => module.ReloadCache(), LogRed);
        AfterReloadCache();
    }

    public void AfterReloadCache() => _modules.Each(nameof(AfterReloadCache), module => module.AfterReloadCache(), LogRed);
    public void LoginCompleteQuery() => _modules.Each(nameof(LoginCompleteQuery), module => module.LoginCompleteQuery(), LogRed);
    public void LevelToHomeQuery() => _modules.Each(nameof(LevelToHomeQuery), module => module.LevelToHomeQuery(), LogRed);

    static void LogRed(object message) => Debuger.LogError(message);
}

namespace WordSort;

public interface IBaseService
{
    void Initialize();
}

public interface IServiceUpdate
{
    void OnUpdate();
}

public interface IServiceFixedUpdate
{
    void OnFixedUpdate();
}

public interface IServiceApplicationQuit
{
    void OnApplicationQuit();
}

public interface IServiceBackLobbyQuery
{
    void OnBackLobby(SceneType lastScene);
}

/// <summary>The game's services. One that fails leaves the others running.</summary>
public sealed class ServiceCenter : SingletonBase<ServiceCenter>
{
    readonly Registry<IBaseService> _services = new();

    ServiceCenter() { }

    public static GameTrackService? GetGameTrackService() => Instance.Get<GameTrackService>();
    public static DomainService? GetDomainService() => Instance.Get<DomainService>();

    /// <summary>False in a test or a picture that shows one screen alone.</summary>
    public bool IsStarted { get; private set; }

    public void Initialize()
    {
        IsStarted = true;
        Register(new GameTrackService());
        Register(new DomainService());
        _services.Each(nameof(Initialize), service => service.Initialize(), Debug.LogError, goOn: true);
    }

    public void Register(IBaseService? service) => _services.Register(service);

    public T? Get<T>() where T : class, IBaseService
    {
        var service = _services.Get<T>();
        if (service == null) Debuger.LogError("ServiceCenter Get Service Failed: " + typeof(T).Name);
        return service;
    }

    // For services that ask for more than their start by a further interface.

    public void OnUpdate() => Tell<IServiceUpdate>(nameof(OnUpdate), service => service.OnUpdate());
    public void OnFixedUpdate() => Tell<IServiceFixedUpdate>(nameof(OnFixedUpdate), service => service.OnFixedUpdate());
    public void OnApplicationQuit() => Tell<IServiceApplicationQuit>(nameof(OnApplicationQuit), service => service.OnApplicationQuit());

    public void OnBackLobby(SceneType lastScene) =>
        Tell<IServiceBackLobbyQuery>($"OnBackLobby lastScene:{lastScene}", service => service.OnBackLobby(lastScene));

    void Tell<T>(string operation, Action<T> call) => _services.Each(operation, service =>
    {
        if (service is T listener) call(listener);
    }, message => Debuger.LogError(message), goOn: true);
}

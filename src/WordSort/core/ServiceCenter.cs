namespace WordSort;

public interface IBaseService
{
    void Initialize();
}

/// <summary>The game's services. One that fails leaves the others running.</summary>
public sealed partial class ServiceCenter : SingletonBase<ServiceCenter>
{
    readonly Registry<IBaseService> _services = new();

    ServiceCenter() { }

    public static GameTrackService? GetGameTrackService() => Instance.Get<GameTrackService>();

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
}

namespace WordSort;

// For services that ask for more than their start.

public interface IServiceUpdate { void OnUpdate(); }
public interface IServiceFixedUpdate { void OnFixedUpdate(); }
public interface IServiceApplicationQuit { void OnApplicationQuit(); }
public interface IServiceBackLobbyQuery { void OnBackLobby(SceneType lastScene); }

public sealed partial class ServiceCenter
{
    public static DomainService? GetDomainService() => Instance.Get<DomainService>();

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

using System.Net;
using System.Net.NetworkInformation;

namespace Engine;

public enum NetworkKind { None, Mobile, Local }

/// <summary>Whether this computer has a network at all, and which. It stands still until <see cref="Follow"/>, so a test can set it.</summary>
public sealed class Network : IDisposable
{
    readonly Lock looking = new();
    volatile NetworkKind kind = NetworkKind.Local;

    /// <summary>Told of each change, on the thread that found it.</summary>
    public event Action<NetworkKind>? Changed;

    public bool Available => kind != NetworkKind.None;

    public NetworkKind Kind
    {
        get => kind;
        set
        {
            if (kind == value) return;
            kind = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>From now on the value is the system's.</summary>
    public void Follow()
    {
        NetworkChange.NetworkAddressChanged += Look;
        Look(null, EventArgs.Empty);
    }

    /// <summary>Nothing beyond this computer is reached, for tests.</summary>
    public bool StaysHome { get; set; }

    /// <summary>Whether there is a way to an address; not that anybody answers there.</summary>
    public bool Reaches(Uri address) => Available && (!StaysHome || address.IsLoopback);

    /// <summary>For requests, which fail at once while there is no network.</summary>
    /// <param name="longest">the time for one request with its whole answer</param>
    /// <param name="largest">bytes of an answer</param>
    public HttpClient OpenHttp(TimeSpan longest, int largest) =>
        new(new Gate(this)) { Timeout = longest, MaxResponseContentBufferSize = largest };

    /// <summary>The system's proxy is no way to this computer itself.</summary>
    sealed class OutsideProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => throw new NotSupportedException(); }
        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }

    sealed class Gate(Network network) : DelegatingHandler(new SocketsHttpHandler { Proxy = new OutsideProxy() })
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            network.Reaches(request.RequestUri!)
                ? base.SendAsync(request, cancel)
                : Task.FromException<HttpResponseMessage>(new HttpRequestException(HttpRequestError.ConnectionError, "There is no network"));
    }

    public void Dispose() => NetworkChange.NetworkAddressChanged -= Look;

    // Asking takes some milliseconds the first time. Changes come in swarms: one after the other, or an older answer could be the last.
    void Look(object? sender, EventArgs change) => Task.Run(() =>
    {
        lock (looking) Kind = Find();
    }).Forget("looking for a network");

    static NetworkKind Find()
    {
        if (!NetworkInterface.GetIsNetworkAvailable()) return NetworkKind.None;
        var ways = NetworkInterface.GetAllNetworkInterfaces().Where(way => way.OperationalStatus == OperationalStatus.Up
            && way.NetworkInterfaceType is not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel));
        return ways.All(way => way.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2) ? NetworkKind.Mobile : NetworkKind.Local;
    }
}

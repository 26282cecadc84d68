using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace WordSort.Tests;

/// <summary>A web server on this computer with the files that a test publishes, in place of the game's servers.</summary>
sealed class FileServer : IGameDefine, IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public FileServer()
    {
        listener.Start();
        _ = Serve();
    }

    /// <summary>By path, without the first slash.</summary>
    public ConcurrentDictionary<string, string> Files { get; } = [];

    /// <summary>Every path that was asked for, each time.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>Answers that wait for something, by path.</summary>
    public ConcurrentDictionary<string, Task> Held { get; } = [];

    /// <summary>The connection breaks in the middle of each answer.</summary>
    public volatile bool Breaks;

    string Url => $"http://{listener.LocalEndpoint}/";

    async Task Serve()
    {
        try
        {
            while (true) _ = Answer(await listener.AcceptTcpClientAsync());
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException) { }
    }

    async Task Answer(TcpClient client)
    {
        using (client)
        {
            var stream = client.GetStream();
            using var reader = new StreamReader(stream, leaveOpen: true);
            var path = (await reader.ReadLineAsync())!.Split(' ')[1][1..];
            while (await reader.ReadLineAsync() is { Length: > 0 }) { }
            if (Held.TryGetValue(path, out var held)) await held;
            var known = Files.TryGetValue(path, out var text);
            var body = Encoding.UTF8.GetBytes(text ?? "");
            var head = $"HTTP/1.1 {(known ? "200 OK" : "404 Not Found")}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n";
            Asked.Enqueue(path);
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
            await stream.WriteAsync(Breaks ? body.AsMemory(0, body.Length / 2) : body);
        }
    }

    public void Dispose() => listener.Dispose();

    public string GetApiBaseUrl() => Url;
    public string GetFileCdnUrl() => Url;
    public string GetUpdatesCdnUrl() => Url;
    public string GetMessageBoxSocketUrl() => Url;
    public string GetImSocketUrl() => Url;
    public string GetTrackGatewayUrl() => Url;
    public string GetCustomerServiceUrl() => Url;
    public string GetPrivacyPolicyUrl() => Url;
    public string GetServiceTermsUrl() => Url;
    public string GetAccountDeletionUrl() => Url;
    public string GetRequestSignSalt() => "";
}

namespace WordSort;

public enum HttpType { GET, POST, PUT }

/// <summary>One request as its sender gave it.</summary>
/// <param name="read">turns the bytes of a good answer into what its sender wants, on another thread</param>
public sealed record HttpRequestForm(
    string url, byte[]? bytes, HttpType httpType, Action<HttpResponseForm>? success, Action<string>? fail, Func<byte[], object>? read = null)
{
    /// <summary>When it was sent, by the device's clock; 0 until then.</summary>
    public long reqestTime { get; set; }

    /// <summary>For the log: what stands around the path may let others in.</summary>
    internal string ShownUrl => LobbyRoute.PathOf(url).Split('?')[0];
}

/// <summary>A good answer.</summary>
/// <param name="gateWayLatency">microseconds that the lobby took</param>
/// <param name="respCode">the HTTP status</param>
/// <param name="message">what <see cref="HttpRequestForm.read"/> made of the bytes; null when it couldn't</param>
public sealed record HttpResponseForm(string url, int gateWayLatency, string traceId, int respCode, byte[] result, object? message);

namespace WordSort;

public enum HttpType { GET, POST, PUT }

/// <summary>One request as its sender gave it.</summary>
public sealed record HttpRequestForm(string url, byte[]? bytes, HttpType httpType, Action<HttpResponseForm>? success, Action<string>? fail)
{
    /// <summary>When it was sent, by the device's clock; 0 until then.</summary>
    public long reqestTime { get; set; }

    /// <summary>For the log: what follows the path may let others in.</summary>
    internal string ShownUrl => url.Split('?')[0];
}

/// <summary>A good answer.</summary>
/// <param name="gateWayLatency">microseconds that the lobby took</param>
/// <param name="respCode">the HTTP status</param>
public sealed record HttpResponseForm(string url, int gateWayLatency, string traceId, int respCode, byte[] result);

namespace Messages;

/// <summary>The headers in which a request and its answer tell what the body doesn't.</summary>
public static class LobbyHeaders
{
    public const string Nonce = "X-Qerrin";
    public const string Baggage = "X-Baggage";
    public const string Timestamp = "X-Timestamp";
    public const string AppId = "X-App-Id";
    public const string Fingerprint = "X-Request-Fingerprint";
    public const string Token = "X-Access-Token";

    public const string ResultCode = "x-result-code";

    /// <summary>In microseconds.</summary>
    public const string Latency = "x-gateway-latency";

    public const string TraceId = "x-trace-id";
    public const string ErrorReason = "x-error-reason";

    /// <summary>The game's own <see cref="AppId"/>.</summary>
    public const string WordGame = "tern-bag";

    /// <summary>Of every body, also of the answers.</summary>
    public const string ContentType = "application/protobuf";
}

/// <summary>The result codes of the answers; any other but 0 is a plain failure.</summary>
public static class ResultCode
{
    public const int Success = 0;

    /// <summary>The account has been signed in on another device since.</summary>
    public const int SignedInElsewhere = 9;

    /// <summary>The sender's clock is too far off.</summary>
    public const int WrongTime = 10;
}

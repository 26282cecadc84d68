namespace Messages;

/// <summary>
/// What the game and the lobby of one deployment both know, set before either starts. Never log it.
/// </summary>
public sealed class LobbySecrets
{
    public static LobbySecrets Current { get; set; } = new();

    /// <summary>The four words from which the digests of <see cref="MD5Helper"/> start.</summary>
    public uint[] DigestStart { get; init; } = [0x5A3C9E17, 0xC4F08B2D, 0x1E67D5A9, 0x93B24F60];

    /// <summary>Join the body key of requests, in the test and development environments and in the other two.</summary>
    public string TestRequestSalt { get; init; } = "h3Vx9-Lq2Tn7c";

    public string ReleaseRequestSalt { get; init; } = "Wm5rD-8yPk1Zf";

    /// <summary>The key text of requests to the tracking gateway: 16 characters.</summary>
    public string TrackingKey { get; init; } = "Jr6u-Nb29sXa_4Ge";

    /// <summary>The one header that the tracking gateway wants besides.</summary>
    public string TrackingHeader { get; init; } = "X-Tidewell-Gateway-Id";

    public string TrackingHeaderValue { get; init; } = "wordsort-tracking";

    /// <summary>The key and the vector of chat frames: 16 characters each.</summary>
    public string ChatKey { get; init; } = "pT3d-Vw81mQz_6Hc";

    public string ChatVector { get; init; } = "Kx7n_Bs40rLf-2Yu";

    /// <summary>Signs the orders of the test store.</summary>
    public string StoreKey { get; init; } = "Gq9t-Ym57vRe_3Lb";

    /// <summary>With the prime, how a device's number comes from its id and its first start. Below '0'.</summary>
    public int SeedOffset { get; init; } = 29;

    /// <summary>Below 2^53.</summary>
    public long SeedPrime { get; init; } = 9007199254740881;
}

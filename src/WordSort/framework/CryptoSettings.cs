namespace WordSort;

/// <summary>
/// The secrets of one deployment, set before the game starts. What was stored or sent with one set can only be read with the same set.
/// Never log them.
/// </summary>
public sealed class CryptoSettings
{
    readonly Lazy<AesKey> storeKey;

    public CryptoSettings() => storeKey = new(() => AesKey.Derive(Password, Salt));

    public static CryptoSettings Current { get; set; } = new();

    /// <summary>Laid over every byte that is stored.</summary>
    public byte XorKey { get; init; } = 0xA7;

    /// <summary>With the salt, the key of what is stored in the AES form.</summary>
    public string Password { get; init; } = "t8Wq-Zr4m_Kd71-Yb0sE";

    /// <summary>Eight bytes.</summary>
    public byte[] Salt { get; init; } = [0x3E, 0x91, 0x5C, 0x07, 0xD8, 0x62, 0xAF, 0x14];

    /// <summary>The four words from which the digests of <see cref="MD5Helper"/> start; the services start from the same.</summary>
    public uint[] DigestStart { get; init; } = [0x5A3C9E17, 0xC4F08B2D, 0x1E67D5A9, 0x93B24F60];

    /// <summary>Join the body key of lobby requests, in the test and development environments and in the other two.</summary>
    public string TestRequestSalt { get; init; } = "h3Vx9-Lq2Tn7c";

    public string ReleaseRequestSalt { get; init; } = "Wm5rD-8yPk1Zf";

    /// <summary>The key text of requests to the tracking gateway: 16 characters.</summary>
    public string TrackingKey { get; init; } = "Jr6u-Nb29sXa_4Ge";

    /// <summary>With the prime, how a device's number comes from its id and its first start; the lobby may check it. Below '0'.</summary>
    public int SeedOffset { get; init; } = 29;

    /// <summary>Below 2^53.</summary>
    public long SeedPrime { get; init; } = 9007199254740881;

    internal AesKey StoreKey => storeKey.Value;
}

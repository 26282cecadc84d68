using Messages;

namespace WordSort;

/// <summary>
/// The game's own secrets, set before it starts; <see cref="LobbySecrets"/> has those that the lobby knows too. What was stored with one
/// set can only be read with the same set. Never log them.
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

    internal AesKey StoreKey => storeKey.Value;
}

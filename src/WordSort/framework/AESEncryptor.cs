/*
 * Wraps AES in the stored form and undoes it: Encrypt enciphers, lays the XOR over the cipher and
 * puts Head in front, and Decrypt takes the same steps backwards. Both get their key from KeyFor,
 * so reading needs the password and salt of the writing.
 */
using Messages;

namespace WordSort;

/// <summary>A mark of five bytes, then the AES cipher with the one-byte key over it. Without a password and salt: those of the settings.</summary>
public static partial class AESEncryptor
{
    internal static ReadOnlySpan<byte> Head => [0x43, 0x41, 0x39, 0x6C, 0x50];

    public static byte[] Encrypt(byte[] bytes, string? password = null, byte[]? salt = null)
    {
        var cipher = KeyFor(password, salt).Encrypt(bytes);
        XorBytes(ref cipher);
        return [.. Head, .. cipher];
    }

    public static byte[] Decrypt(byte[] bytes, string? password = null, byte[]? salt = null)
    {
        // XorBytes works in place, so the caller's array must not go in. StripHeader's range has
        // already made a new array; input without Head is copied here.
        var cipher = StripHeader(ref bytes) ? bytes : [.. bytes];
        XorBytes(ref cipher);
        return KeyFor(password, salt).Decrypt(cipher);
    }

    public static bool StripHeader(ref byte[] bytes)
    {
        if (bytes.Length <= Head.Length || !bytes.AsSpan().StartsWith(Head)) return false;
        bytes = bytes[Head.Length..];
        return true;
    }

    public static void XorBytes(ref byte[] bytes) => XOREncryptor.Apply(bytes);

    static AesKey KeyFor(string? password, byte[]? salt)
    {
        // Both or neither: giving just one of the two throws.
        if (password == null && salt == null) return CryptoSettings.Current.StoreKey;
        ArgumentNullException.ThrowIfNull(password);
        ArgumentNullException.ThrowIfNull(salt);
        return AesKey.Derive(password, salt);
    }
}

using System.Buffers.Text;
using System.Text;

namespace WordSort;

public enum CryptoType : uint { None, AES, XOR }

/// <summary>
/// The form in which texts and bytes are kept on the device: the mark of a cipher, then the body; a text as Base64 of that.
/// Reading takes both ciphers, and plain data as it is.
/// </summary>
public static class CryptoUtil
{
    /// <summary>
    /// For everyday values: it hides them from a casual look, no more. A text that is Base64 already stays as it is, unless it bears a mark:
    /// it would be read as another one.
    /// </summary>
    public static string EncryptXor(string text) =>
        IsBase64(text) && Marked(text) == null ? text : Convert.ToBase64String(XOREncryptor.Encrypt(Encoding.UTF8.GetBytes(text)));

    public static byte[] EncryptXor(byte[] bytes) => XOREncryptor.Encrypt(bytes);

    /// <summary>For logins and tokens; enciphers every text, whatever it looks like.</summary>
    public static string EncryptAes(string text) => Convert.ToBase64String(AESEncryptor.Encrypt(Encoding.UTF8.GetBytes(text)));

    public static string Decrypt(string text) => Marked(text) is { } stored ? Encoding.UTF8.GetString(Decrypt(stored)) : text;

    /// <summary>The bytes of an enciphered text; null for a plain one.</summary>
    static byte[]? Marked(string text)
    {
        if (!IsBase64(text)) return null;
        var stored = Convert.FromBase64String(text.Trim());
        return DetectCryptoType(stored) == CryptoType.None ? null : stored;
    }

    /// <exception cref="System.Security.Cryptography.CryptographicException">Marked as AES but damaged, or written with other settings.</exception>
    public static byte[] Decrypt(byte[]? bytes) => bytes == null ? [] : DetectCryptoType(bytes) switch
    {
        CryptoType.AES => AESEncryptor.Decrypt(bytes),
        CryptoType.XOR => XOREncryptor.Decrypt(bytes),
        _ => bytes,
    };

    /// <summary>Whether it can be decoded, not only looks so: "a===" can't.</summary>
    public static bool IsBase64(string text)
    {
        var core = text.AsSpan().Trim();
        return core.Length % 4 == 0 && !core.ContainsAny(" \t\r\n") && Base64.IsValid(core);
    }

    public static CryptoType DetectCryptoType(ReadOnlySpan<byte> bytes) =>
        bytes.StartsWith(AESEncryptor.Head) ? CryptoType.AES
        : bytes.StartsWith(XOREncryptor.Head) ? CryptoType.XOR
        : CryptoType.None;
}

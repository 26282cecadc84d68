using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Messages;

/// <summary>
/// The body of a request is enciphered under a key of its own, made from its nonce and the salt of the environment; the fingerprint
/// ties it to its sender and its address. Answers are plain.
/// </summary>
public static class RequestCipher
{
    /// <returns>the body as it is sent: Base64</returns>
    public static string Encrypt(byte[] body, string nonce, string salt)
    {
        var key = KeyOf(nonce, salt);
        return MD5Helper.AesEncryptBase64(body, key, VectorOf(key));
    }

    /// <exception cref="FormatException">The text is no Base64.</exception>
    /// <exception cref="CryptographicException">It was made with another nonce or salt, or changed.</exception>
    public static byte[] Decrypt(string cipherText, string nonce, string salt)
    {
        var key = KeyOf(nonce, salt);
        return MD5Helper.AesDecryptBase64(cipherText, key, VectorOf(key));
    }

    /// <summary>The tracking gateway has one key for all and takes bytes: the vector, then the cipher.</summary>
    public static byte[] EncryptForTracking(byte[] body, string nonce, string salt)
    {
        var vector = Encoding.UTF8.GetBytes(VectorOf(KeyOf(nonce, salt)));
        return [.. vector, .. MD5Helper.AesEncrypt(body, LobbySecrets.Current.TrackingKey, vector)];
    }

    /// <exception cref="CryptographicException">The bytes are no such body.</exception>
    public static byte[] DecryptForTracking(byte[] body) => body.Length > 16
        ? MD5Helper.AesDecrypt(body[16..], LobbySecrets.Current.TrackingKey, body[..16])
        : throw new CryptographicException("Shorter than any cipher");

    /// <param name="userId">0 for a sender that knows no account yet</param>
    /// <param name="address">the whole one, with scheme and host</param>
    /// <param name="cipherText">of <see cref="Encrypt"/>, also for the tracking gateway</param>
    public static string Fingerprint(long userId, string address, string cipherText) =>
        MD5Helper.Md5Hex(string.Create(CultureInfo.InvariantCulture, $"{userId}{address}{cipherText}"));

    static string KeyOf(string nonce, string salt) => MD5Helper.Md5Hex(nonce + salt);
    static string VectorOf(string key) => key[8..24];
}

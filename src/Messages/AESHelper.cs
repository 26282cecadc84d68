using System.Text;

namespace Messages;

/// <summary>The cipher of the chat bodies that the game sends. The vector is always that of the chat.</summary>
public static class AESHelper
{
    public static byte[] EncryptBytes(byte[] plain, string key) => MD5Helper.AesEncrypt(plain, key, Vector);
    public static byte[] EncryptBytesWithChatKey(byte[] plain) => EncryptBytes(plain, LobbySecrets.Current.ChatKey);

    /// <exception cref="System.Security.Cryptography.CryptographicException">Changed, or enciphered with other settings.</exception>
    public static byte[] DecryptBytes(byte[] cipher, string key) => MD5Helper.AesDecrypt(cipher, key, Vector);

    /// <inheritdoc cref="DecryptBytes"/>
    public static byte[] DecryptBytesWithChatKey(byte[] cipher) => DecryptBytes(cipher, LobbySecrets.Current.ChatKey);

    static byte[] Vector => Encoding.UTF8.GetBytes(LobbySecrets.Current.ChatVector);
}

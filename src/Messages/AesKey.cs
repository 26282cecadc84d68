using System.Security.Cryptography;

namespace Messages;

/// <summary>AES in CBC mode with PKCS#7 padding under one key, of 16, 24 or 32 bytes, and one vector of 16.</summary>
public sealed class AesKey(byte[] key, byte[] vector)
{
    public static AesKey Derive(string password, byte[] salt)
    {
        var stream = Rfc2898DeriveBytes.Pbkdf2(password, salt, 1000, HashAlgorithmName.SHA1, 48);
        return new AesKey(stream[..32], stream[32..]);
    }

    public byte[] Encrypt(byte[] plain)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(plain, vector);
    }

    public byte[] Decrypt(byte[] cipher)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.DecryptCbc(cipher, vector);
    }
}

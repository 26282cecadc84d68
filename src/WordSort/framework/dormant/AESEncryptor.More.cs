namespace WordSort;

public static partial class AESEncryptor
{
    /// <summary>Fills in what is missing of password and salt from the settings.</summary>
    public static byte[] EncryptFreshKey(byte[] bytes, string? password = null, byte[]? salt = null) =>
        Encrypt(bytes, password ?? CryptoSettings.Current.Password, salt ?? CryptoSettings.Current.Salt);

    public static byte[] DecryptFreshKey(byte[] bytes, string? password = null, byte[]? salt = null) =>
        Decrypt(bytes, password ?? CryptoSettings.Current.Password, salt ?? CryptoSettings.Current.Salt);

    public static void WriteHeader(Span<byte> bytes) => Head.CopyTo(bytes);
}

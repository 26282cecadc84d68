using System.Security.Cryptography;
using System.Text;

namespace WordSort.Tests;

public sealed class CryptoTests : IDisposable
{
    readonly CryptoSettings before = CryptoSettings.Current;

    public void Dispose() => CryptoSettings.Current = before;

    [Theory]
    [InlineData("", true)]
    [InlineData("true", true)]
    [InlineData("1000", true)]
    [InlineData("hello", false)]
    [InlineData("a===", false)] // has the look of Base64, but can't be decoded
    [InlineData("ab=c", false)]
    [InlineData("{\"name\":\"مرحبا\"}", false)]
    [InlineData("two words ok", false)]
    public void Every_text_comes_back_from_both_ciphers(string text, bool staysPlain)
    {
        var stored = CryptoUtil.EncryptXor(text);
        Assert.Equal(staysPlain, stored == text);
        Assert.Equal(text, CryptoUtil.Decrypt(stored));
        Assert.Equal(text, CryptoUtil.Decrypt(text));
        Assert.Equal(text, CryptoUtil.Decrypt($"  {stored}  ").Trim());

        var secret = CryptoUtil.EncryptAes(text);
        Assert.NotEqual(text, secret);
        Assert.Equal(text, CryptoUtil.Decrypt(secret));
    }

    [Fact]
    public void Stored_bytes_are_told_apart_by_their_mark()
    {
        byte[] plain = [.. Enumerable.Range(0, 40).Select(number => (byte)number)];
        byte[] given = [.. plain];

        var xor = CryptoUtil.EncryptXor(given);
        Assert.Equal("ABl9Q"u8, xor.AsSpan(0, 5));
        Assert.Equal(plain.Length + 5, xor.Length);
        Assert.Equal(plain, CryptoUtil.Decrypt(xor));

        var aes = AESEncryptor.Encrypt(given);
        Assert.Equal("CA9lP"u8, aes.AsSpan(0, 5));
        Assert.Equal(5 + 48, aes.Length);
        Assert.Equal(plain, CryptoUtil.Decrypt(aes));

        Assert.Equal(plain, given);
        Assert.Same(plain, CryptoUtil.Decrypt(plain));
        Assert.Empty(CryptoUtil.Decrypt((byte[]?)null));
    }

    [Fact]
    public void A_damaged_secret_or_one_of_other_settings_is_an_error()
    {
        var secret = AESEncryptor.Encrypt(new byte[20]);
        Assert.Throws<CryptographicException>(() => CryptoUtil.Decrypt(secret[..^1]));
        Assert.Throws<CryptographicException>(() => CryptoUtil.Decrypt(secret[..5]));
        CryptoSettings.Current = new CryptoSettings { Password = "another one" };
        Assert.Throws<CryptographicException>(() => CryptoUtil.Decrypt(secret));
    }

    [Fact]
    public void The_digest_is_md5_from_other_start_words()
    {
        string[] texts = ["", "abc", new('a', 55), new('a', 56), new('é', 500)];
        Assert.All(texts, text => Assert.NotEqual(Standard(text), MD5Helper.Md5Hex(text)));
        CryptoSettings.Current = new CryptoSettings { DigestStart = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476] };
        Assert.All(texts, text => Assert.Equal(Standard(text), MD5Helper.Md5Hex(text)));

        static string Standard(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
    }

    [Fact]
    public void Requests_are_enciphered_under_text_keys()
    {
        var key = MD5Helper.Md5Hex("a key");
        var vector = key[8..24];
        var cipher = MD5Helper.AesEncryptTextBase64("some text", key, vector);
        Assert.Equal("some text", MD5Helper.AesDecryptBase64Text(cipher, key, vector));
        Assert.Equal([0x61, 0x62, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], MD5Helper.KeyBytes16("ab"));
    }
}

/*
 * Sends texts and bytes through the XOR and AES ciphers and back through the one Decrypt, which
 * tells from a mark in front how the data was stored. Unmarked data must come back as it is. The
 * settings are static, so the class remembers them and puts them back after each test.
 */
using System.Security.Cryptography;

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
        // In the rows marked true EncryptXor gives the text back unchanged, and Decrypt must then
        // leave it alone too.
        var stored = CryptoUtil.EncryptXor(text);
        Assert.Equal(staysPlain, stored == text);
        Assert.Equal(text, CryptoUtil.Decrypt(stored));
        Assert.Equal(text, CryptoUtil.Decrypt(text));
        // Blanks around a stored text do no harm. Where it was stored plain they come back with
        // it, hence the Trim.
        Assert.Equal(text, CryptoUtil.Decrypt($"  {stored}  ").Trim());

        var secret = CryptoUtil.EncryptAes(text);
        Assert.NotEqual(text, secret);
        Assert.Equal(text, CryptoUtil.Decrypt(secret));
    }

    [Theory]
    [InlineData("Q0E5bFBB")]
    [InlineData("QUJsOVFB")]
    [InlineData("QUJsOVFkaWRkfQ==")]
    [InlineData("Q0E5bFA=")] // a mark alone
    [InlineData(" QUJsOVE= ")]
    public void A_text_that_looks_enciphered_comes_back(string text) => Assert.Equal(text, CryptoUtil.Decrypt(CryptoUtil.EncryptXor(text)));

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
        // AES fills 40 bytes up to whole blocks of 16, which makes 48, after a mark of 5. XOR
        // above adds the mark alone.
        Assert.Equal(5 + 48, aes.Length);
        Assert.Equal(plain, CryptoUtil.Decrypt(aes));

        // Encrypting must work on a copy, while unmarked bytes are returned as the same array.
        Assert.Equal(plain, given);
        Assert.Same(plain, CryptoUtil.Decrypt(plain));
        Assert.Empty(CryptoUtil.Decrypt((byte[]?)null));
    }

    [Fact]
    public void A_damaged_secret_or_one_of_other_settings_is_an_error()
    {
        var secret = AESEncryptor.Encrypt(new byte[20]);
        // One byte less leaves no whole blocks, and five bytes are the mark without any content.
        Assert.Throws<CryptographicException>(() => CryptoUtil.Decrypt(secret[..^1]));
        Assert.Throws<CryptographicException>(() => CryptoUtil.Decrypt(secret[..5]));
        CryptoSettings.Current = new CryptoSettings { Password = "another one" };
        Assert.Throws<CryptographicException>(() => CryptoUtil.Decrypt(secret));
    }
}

/*
 * Holds RequestCipher, XBaggage and MD5Helper to fixed results, and checks that what is written
 * can be read back. The tests share one body, nonce and salt. The last test swaps
 * LobbySecrets.Current, which is static state, and has to put it back.
 */
using System.Security.Cryptography;
using System.Text;

namespace Messages.Tests;

/// <summary>The fixed texts and bytes were made by another program: the lobby must take them for ever.</summary>
public sealed class RequestCipherTests
{
    const string Nonce = "0123456789abcdef0123456789abcdef";
    const string Salt = "Wm5rD-8yPk1Zf";
    /// <summary>
    /// Serves both as the expected result of Encrypt and as the input of Fingerprint and Decrypt,
    /// so it must change together with the body, nonce and salt above.
    /// </summary>
    const string CipherText = "JWyQOp3wjVjJp6YMCmuk3w==";
    static readonly byte[] body = [0x0A, 0x02, 0x7B, 0x7D];

    [Fact]
    public void A_request_has_these_bytes()
    {
        // A fixed expectation is possible only because the same body, nonce and salt give the same
        // text; a random part would break it.
        Assert.Equal(CipherText, RequestCipher.Encrypt(body, Nonce, Salt));
        // The fingerprint is taken over the encrypted text, not the body, so encryption has to
        // come first.
        Assert.Equal("3d827b13ce4baad814aec15c5cd5a91e",
            RequestCipher.Fingerprint(100234567, "http://lobby.test/api/WordGameService/LevelResource", CipherText));
        Assert.Equal("eyJ0aW1lU3BhbiI6MTc5MDAwMDAwMDAwMCwibm9uY2UiOiIwMTIzNDU2Nzg5YWJjZGVmMDEyMzQ1Njc4OWFiY2RlZiIsInZlcnNpb24iOiIxLjAuMC4wIn0=",
            new XBaggage(1790000000000, Nonce, "1.0.0.0").ToHeader());
        Assert.Equal("6363303466663533396230326339326166c5c093e8a8de1f66f56645163fa199",
            Convert.ToHexStringLower(RequestCipher.EncryptForTracking(body, Nonce, Salt)));
    }

    [Fact]
    public void The_lobby_reads_what_the_game_sends_and_nothing_else()
    {
        Assert.Equal(body, RequestCipher.Decrypt(CipherText, Nonce, Salt));
        // DecryptForTracking is given neither nonce nor salt: the bytes from EncryptForTracking
        // must be enough for it.
        Assert.Equal(body, RequestCipher.DecryptForTracking(RequestCipher.EncryptForTracking(body, Nonce, Salt)));
        var baggage = new XBaggage(5, Nonce, "2");
        Assert.Equal(baggage, XBaggage.FromHeader(baggage.ToHeader()));

        // ThrowsAny also accepts derived types, while Throws on the next line wants exactly
        // FormatException, which tells text that is no Base64 from text that fails to decrypt.
        Assert.ThrowsAny<CryptographicException>(() => RequestCipher.Decrypt(CipherText, Nonce, "another salt"));
        Assert.Throws<FormatException>(() => RequestCipher.Decrypt("{}", Nonce, Salt));
        Assert.ThrowsAny<CryptographicException>(() => RequestCipher.DecryptForTracking(new byte[16]));
        // A header that cannot be read gives null and no exception, so callers have to test for
        // it.
        Assert.All(["", "no Base64", "bm8gSlNPTg=="], text => Assert.Null(XBaggage.FromHeader(text)));
    }

    [Fact]
    public void The_digest_is_md5_from_other_start_words()
    {
        // MD5 works in blocks of 64 bytes and adds 1 byte and an 8-byte length. 55 bytes just fill
        // one block (55 + 1 + 8 = 64) and 56 need a second. The 500 accented letters are 1000
        // bytes in UTF-8, so counting characters would give a wrong digest.
        string[] texts = ["", "abc", new('a', 55), new('a', 56), new('é', 500)];
        Assert.All(texts, text => Assert.NotEqual(Standard(text), MD5Helper.Md5Hex(text)));
        var before = LobbySecrets.Current;
        // These are the start words of standard MD5. With them the helper must agree with the
        // platform's MD5, so the start words are its only difference.
        LobbySecrets.Current = new LobbySecrets { DigestStart = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476] };
        // The restore stands in finally because a failed check would otherwise leave the changed
        // words to later tests.
        try { Assert.All(texts, text => Assert.Equal(Standard(text), MD5Helper.Md5Hex(text))); }
        finally { LobbySecrets.Current = before; }

        static string Standard(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
    }
}

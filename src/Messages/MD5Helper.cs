using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Messages;

/// <summary>
/// The digest that the lobby and the tracking service check: MD5 from start words of the deployment's own, so no standard MD5 can
/// stand in for it. And the AES forms of requests, whose keys are texts.
/// </summary>
public static class MD5Helper
{
    static readonly uint[] sines = [.. Enumerable.Range(1, 64).Select(step => (uint)(Math.Abs(Math.Sin(step)) * 4294967296.0))];
    static readonly int[] turns = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];

    /// <summary>32 lower-case hexadecimal digits.</summary>
    public static string Md5Hex(string text) => Md5HexOfBytes(Encoding.UTF8.GetBytes(text));

    public static string Md5HexOfBytes(byte[] bytes) => Md5Transform(PadMessage(bytes));
    public static string Md5HexOfFile(string path) => Md5HexOfBytes(File.ReadAllBytes(path));

    /// <summary>The bytes, a one bit, zeros, and the length in bits: whole blocks of 16 words.</summary>
    public static uint[] PadMessage(byte[] bytes)
    {
        var words = new uint[16 * ((bytes.Length + 8) / 64 + 1)];
        var padded = MemoryMarshal.AsBytes(words.AsSpan());
        bytes.CopyTo(padded);
        padded[bytes.Length] = 0x80;
        words[^2] = (uint)(bytes.LongLength << 3);
        words[^1] = (uint)(bytes.LongLength >> 29);
        return words;
    }

    public static string Md5Transform(uint[] message)
    {
        uint[] state = [.. LobbySecrets.Current.DigestStart];
        for (var block = 0; block < message.Length; block += 16)
        {
            var (a, b, c, d) = (state[0], state[1], state[2], state[3]);
            for (var step = 0; step < 64; step++)
            {
                var round = step / 16;
                var (mixed, word) = round switch
                {
                    0 => (b & c | ~b & d, step),
                    1 => (d & b | ~d & c, 5 * step + 1),
                    2 => (b ^ c ^ d, 3 * step + 5),
                    _ => (c ^ (b | ~d), 7 * step),
                };
                var sum = a + mixed + sines[step] + message[block + word % 16];
                (a, d, c, b) = (d, c, b, b + BitOperations.RotateLeft(sum, turns[4 * round + step % 4]));
            }
            state[0] += a;
            state[1] += b;
            state[2] += c;
            state[3] += d;
        }
        return Convert.ToHexStringLower(MemoryMarshal.AsBytes(state.AsSpan()));
    }

    /// <summary>The lowest byte first.</summary>
    public static string WordToHex(uint word) => Convert.ToHexStringLower(BitConverter.GetBytes(word));

    /// <summary>The digits in pairs, the last pair first.</summary>
    public static string ReverseHexBytes(string hex) =>
        string.Concat((hex.Length % 2 == 0 ? hex : "0" + hex).Chunk(2).Reverse().SelectMany(pair => pair));

    public static byte[] AesEncrypt(byte[] plain, string key, byte[] vector) => new AesKey(Encoding.UTF8.GetBytes(key), vector).Encrypt(plain);

    public static byte[] AesDecrypt(byte[] cipher, string key, byte[] vector) => new AesKey(Encoding.UTF8.GetBytes(key), vector).Decrypt(cipher);

    public static string AesEncryptBase64(byte[] plain, string key, string vector) =>
        Convert.ToBase64String(AesEncrypt(plain, key, Encoding.UTF8.GetBytes(vector)));

    public static string AesEncryptTextBase64(string plain, string key, string vector) =>
        AesEncryptBase64(Encoding.UTF8.GetBytes(plain), key, vector);

    public static byte[] AesDecryptBase64(string cipher, string key, string vector) =>
        AesDecrypt(Convert.FromBase64String(cipher), key, Encoding.UTF8.GetBytes(vector));

    public static string AesDecryptBase64Text(string cipher, string key, string vector) =>
        Encoding.UTF8.GetString(AesDecryptBase64(cipher, key, vector));

    public static string AesDecryptBase64Aes128(string cipher, string key, string vector) =>
        Encoding.UTF8.GetString(new AesKey(KeyBytes16(key), KeyBytes16(vector)).Decrypt(Convert.FromBase64String(cipher)));

    /// <summary>Cut after 16 bytes, or filled up with zeros.</summary>
    public static byte[] KeyBytes16(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Array.Resize(ref bytes, 16);
        return bytes;
    }
}

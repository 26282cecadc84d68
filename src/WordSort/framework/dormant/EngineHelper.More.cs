using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Messages;

namespace WordSort;

public static partial class EngineHelper
{
    public static string Sha256Hex(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <param name="text">in Base64</param>
    public static string DecryptAesEcb(string text, string key)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(text), PaddingMode.PKCS7));
    }

    /// <summary>Shows in the log what <see cref="MD5Helper"/> makes of a text, to hold beside another program's.</summary>
    public static void SelfTest()
    {
        const string text = "The quick brown fox jumps over the lazy dog";
        var digest = MD5Helper.Md5Hex(text);
        var vector = digest[8..24];
        var cipher = MD5Helper.AesEncryptTextBase64(text, digest, vector);
        Debug.Log(string.Join('\n', text, digest, vector, cipher, MD5Helper.AesDecryptBase64Text(cipher, digest, vector)));
    }

    public static long NewRandomId() => BitConverter.ToInt64(Guid.NewGuid().ToByteArray());

    public static string TimeStamp() => World.Current.Clock.LocalNow.ToString("mm:ss fff", CultureInfo.InvariantCulture);

    /// <summary>One of the objects, as often as its weight says.</summary>
    public static T PickWeighted<T>(IReadOnlyDictionary<T, float> weights) where T : notnull
    {
        var left = World.Current.Dice.Range(0, weights.Values.Sum());
        foreach (var (item, weight) in weights)
            if ((left -= weight) < 0) return item;
        // Rounding may leave a rest.
        return weights.Last(each => each.Value > 0).Key;
    }

    /// <summary>Seconds until the last particle below a node is gone; those that play for ever don't count.</summary>
    public static float GetParticleDuration(SceneObject node) => node.GetInChildren<Particles>().Where(each => each.Enabled && !each.Loop)
        .Select(each => each.Delay + each.Life.Y + (each.Rate > 0 ? each.Duration : 0)).DefaultIfEmpty().Max();

    /// <summary>Whether a request failed with one of these codes of the lobby.</summary>
    public static bool ExplainException(Exception failure, IReadOnlySet<int> codes)
    {
        try
        {
            var error = JsonConvertUtils.FromJson<Error>(failure.Message)!;
            Debuger.LogError($"ExplainException, code: {error.code}, message: {error.message}");
            return codes.Contains(error.code);
        }
        catch (System.Text.Json.JsonException)
        {
            Debuger.LogError($"ExplainException, Exception: {failure}");
            return false;
        }
    }
}

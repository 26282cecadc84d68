using System.Security.Cryptography;
using System.Text;

namespace WordSort;

/// <summary>Small helpers that rooms share.</summary>
public static partial class EngineHelper
{
    static readonly Encoding gb2312 = CodePagesEncodingProvider.Instance.GetEncoding("gb2312")!;

    /// <summary>The standard digest as 32 lower-case hexadecimal digits, over GB2312 bytes: the lobby's checks take them so.</summary>
    public static string Md5Hex(string text) => Convert.ToHexStringLower(MD5.HashData(gb2312.GetBytes(text)));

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

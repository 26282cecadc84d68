using System.Security.Cryptography;
using System.Text;

namespace WordSort;

/// <summary>Small helpers that rooms share.</summary>
public static partial class EngineHelper
{
    static readonly Encoding gb2312 = CodePagesEncodingProvider.Instance.GetEncoding("gb2312")!;

    /// <summary>The standard digest as 32 lower-case hexadecimal digits, over GB2312 bytes: the lobby's checks take them so.</summary>
    public static string Md5Hex(string text) => Convert.ToHexStringLower(MD5.HashData(gb2312.GetBytes(text)));
}

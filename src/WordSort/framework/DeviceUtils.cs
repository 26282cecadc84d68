using System.Security.Cryptography;
using System.Text;
using Engine;

namespace WordSort;

public static class DeviceUtils
{
    const int LongestName = 100;

    /// <summary>The same at each call where the system marks its computers, otherwise a new one: keep the first.</summary>
    public static string GetDeviceId()
    {
        var device = World.Current.Device.Info;
        return device.UniqueId == "" ? Guid.NewGuid().ToString() : EngineHelper.Md5Hex(device.Model + device.UniqueId);
    }

    /// <summary>A device id, or a key with one, as part of a file name. It may come from a server: what is not plain becomes its hash.</summary>
    public static string FileName(string id) =>
        id.Length <= LongestName && id.All(each => char.IsAsciiLetterOrDigit(each) || each is '-' or '_')
            ? id
            : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)));

    /// <summary>Two capital letters, or "Other".</summary>
    public static string GetRegionCode() => World.Current.Device.Info.Region is { Length: > 0 } region ? region.ToUpperInvariant() : LangUtility.DefaultRegionName;
}

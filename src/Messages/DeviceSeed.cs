using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Messages;

/// <summary>The number that proves to the lobby that a device's id and the time of its first start belong together.</summary>
public static class DeviceSeed
{
    const int ShortestId = 6, TimeDigits = 13;

    /// <param name="time">in milliseconds since 1970</param>
    /// <returns>0 when one of the two can't be right</returns>
    public static long Compute(string deviceId, string time)
    {
        if (deviceId.Length < ShortestId || time.Length != TimeDigits) return 0;
        var secrets = LobbySecrets.Current;
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{deviceId}|{time}")))
            .Aggregate(1L, (sum, digit) => sum * (digit - secrets.SeedOffset) % secrets.SeedPrime + 1);
    }

    public static long Compute(string deviceId, long time) => Compute(deviceId, time.ToString(CultureInfo.InvariantCulture));

    public static bool Fits(long seed, string deviceId, long time) => seed != 0 && seed == Compute(deviceId, time);
}

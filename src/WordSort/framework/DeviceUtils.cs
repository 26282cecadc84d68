using Engine;

namespace WordSort;

public static class DeviceUtils
{
    /// <summary>The same at each call where the system marks its computers, otherwise a new one: keep the first.</summary>
    public static string GetDeviceId()
    {
        var device = World.Current.Device.Info;
        return device.UniqueId == "" ? Guid.NewGuid().ToString() : EngineHelper.Md5Hex(device.Model + device.UniqueId);
    }

    /// <summary>Two capital letters, or "Other".</summary>
    public static string GetRegionCode() => World.Current.Device.Info.Region is { Length: > 0 } region ? region.ToUpperInvariant() : LangUtility.DefaultRegionName;
}

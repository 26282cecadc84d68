using System.Globalization;

namespace WordSort;

/// <summary>Where the player is, and the one culture in which the game writes numbers and dates.</summary>
public static class LangUtility
{
    /// <summary>Of a device that names no region.</summary>
    public const string DefaultRegionName = "Other";

    /// <summary>The device's region.</summary>
    public static string RegionName => DeviceUtils.GetRegionCode();

    /// <summary>The region that the player signed in with, else the device's.</summary>
    public static string GetRegion() => LoginMgr.Instance.LoginInfo.Value.area is { Length: > 0 } area ? area : RegionName;

    public static void SetGlobalCulture(string name)
    {
        if (CultureInfo.CurrentCulture.Name == name) return;
        try
        {
            var culture = CultureInfo.CreateSpecificCulture(name);
            CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
            CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
        }
        catch (CultureNotFoundException failure) { Debuger.LogError("SetGlobalCulture Exception:" + failure); }
    }
}

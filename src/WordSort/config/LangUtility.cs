using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>Where the player is, and the one culture in which the game writes numbers and dates.</summary>
public static class LangUtility
{
    /// <summary>The device's region.</summary>
    public static string RegionName => World.Current.Device.Info.Region;

    public static void SetGlobalCulture(string name)
    {
        if (CultureInfo.CurrentCulture.Name == name) return;
        var culture = CultureInfo.CreateSpecificCulture(name);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
    }
}

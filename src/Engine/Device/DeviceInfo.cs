using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Engine;

/// <summary>What the game may know about itself and the computer; read once at the start.</summary>
public sealed record DeviceInfo(string ProductName, string ApplicationId, string Version)
{
    /// <summary>The virtual screen's pixels.</summary>
    public int ScreenWidth { get; init; } = VirtualScreen.DesignWidth;

    public int ScreenHeight { get; init; } = VirtualScreen.DesignHeight;

    public int MemoryMegabytes { get; init; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public string Model { get; init; } = ReadModel();

    /// <summary>The system's own mark of this computer, empty when it has none. It tells who somebody is: never send or show it as it is.</summary>
    public string UniqueId { get; init; } = ReadUniqueId();

    public string OperatingSystem { get; init; } = RuntimeInformation.OSDescription;

    /// <summary>Two capital letters; "US" when the system names no region.</summary>
    public string Region { get; init; } = RegionOf(CultureInfo.CurrentCulture);

    internal static string RegionOf(CultureInfo culture)
    {
        var region = culture.IsNeutralCulture || culture.Name == "" ? "" : new RegionInfo(culture.Name).TwoLetterISORegionName;
        return region.Length == 2 && region.All(char.IsAsciiLetterUpper) && region != "IV" ? region : "US";
    }

    static string ReadModel()
    {
        const string Product = "/sys/devices/virtual/dmi/id/product_name";
        var model = ReadFromSystem(Product, @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", "SystemProductName");
        return model != "" ? model : System.OperatingSystem.IsMacOS() ? "Mac" : "Computer";
    }

    static string ReadUniqueId() => ReadFromSystem("/etc/machine-id", @"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography", "MachineGuid");

    static string ReadFromSystem(string file, string registryKey, string registryName)
    {
        try
        {
            if (System.OperatingSystem.IsWindows()) return Registry.GetValue(registryKey, registryName, null) as string ?? "";
            return File.Exists(file) ? File.ReadAllText(file).Trim() : "";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return "";
        }
    }
}

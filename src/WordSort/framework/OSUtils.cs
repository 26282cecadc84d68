using Engine;

namespace WordSort;

/// <summary>What the system around the game tells and opens. A desktop has no store or pages for a game.</summary>
public static partial class OSUtils
{
    public static bool HasNotch => GetNotchHeight() > 0;

    public static float GetNotchHeight() => World.Current.Screen.NotchHeight;

    /// <summary>The screen below the notch.</summary>
    public static Rect GetSafeAreaRect() => new(0, 0, World.Current.Screen.Width, World.Current.Screen.Height - GetNotchHeight());

    /// <summary>Whether players hear from the game while it is minimised.</summary>
    public static bool IsNotificationEnabled() => World.Current.Device.Notices.AreShown;

    public static void OpenSettingsPage() => Unavailable.Note("the system's page for the game");

    /// <param name="package">empty = this game</param>
    /// <returns>false when there is no store</returns>
    public static bool OpenStorePage(string package = "") => false;

    /// <summary>Opens a web page or a new mail; false when nothing can.</summary>
    /// <param name="failed">called when that shows a moment later</param>
    public static bool OpenUrl(string address, Action? failed = null) => World.Current.Device.OpenAddress(address, failed);
}

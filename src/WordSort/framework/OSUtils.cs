using Engine;

namespace WordSort;

/// <summary>What the system tells of the screen.</summary>
public static class OSUtils
{
    public static bool HasNotch => GetNotchHeight() > 0;

    public static float GetNotchHeight() => World.Current.Screen.NotchHeight;

    /// <summary>The screen below the notch.</summary>
    public static Rect GetSafeAreaRect() => new(0, 0, World.Current.Screen.Width, World.Current.Screen.Height - GetNotchHeight());
}

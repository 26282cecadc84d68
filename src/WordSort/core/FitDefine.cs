using Engine;

namespace WordSort;

/// <summary>The screen, and the one that the layouts were drawn for.</summary>
public static partial class FitDefine
{
    public const float PhoneWidth = 1080, PhoneHeight = 2405, PhoneMinHeight = 1920;

    public static float ScreenWidth => World.Current.Screen.Width;
    public static float ScreenHeight => World.Current.Screen.Height;
}

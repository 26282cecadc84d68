namespace WordSort;

/// <summary>Which shape the screen has, for layouts that differ by it.</summary>
public static partial class FitDefine
{
    public const float DefaultRatio = PhoneWidth / PhoneHeight;
    public const float PhoneCameraSize = 11.04f, PadCameraSize = 14.83f;
    public const float PadWidth = 1450, PadMatchBottom = -25, PadLobbyBottom = -20;
    public const float TabBgOffset = 86;

    public static float ScreenWidthScale => ScreenWidth / PhoneWidth;
    public static float ScreenHeightScale => ScreenHeight / PhoneHeight;
    public static float RealRatio => ScreenWidth / ScreenHeight;

    /// <summary>Shorter than 16:9.</summary>
    public static bool IsShortScreen() => ScreenHeight / ScreenWidth < 1.77f;

    /// <summary>Taller than the screen that the layouts were drawn for.</summary>
    public static bool IsTallScreen() => ScreenHeight / ScreenWidth > 2.2271f;

    /// <summary>The width that layouts count with.</summary>
    public static float GetScreenWidth() => IsShortScreen() ? PadWidth : PhoneWidth;

    public static float GetWidthScale() => GetScreenWidth() / PhoneWidth;
}

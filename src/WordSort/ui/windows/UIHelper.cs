using Engine;

namespace WordSort;

public static class UIHelper
{
    public static void SetMultiTouch(bool enabled) => World.Current.Touch.SeveralFingers = enabled;

    /// <summary>Whether all that is open lets the tutorial go on.</summary>
    public static bool CanShowGuide() => UIManager.GetInstance()?.GetCanShowGuide() ?? false;
}

/*
 * Sets multi-touch for the current World, as UIManager asks when windows open and close.
 */
using Engine;

namespace WordSort;

public static partial class UIHelper
{
    public static void SetMultiTouch(bool enabled) => World.Current.Touch.SeveralFingers = enabled;
}

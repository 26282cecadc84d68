using Engine;

namespace WordSort;

public static partial class Unavailable
{
    /// <summary>Opens a window that this build may lack, or tells the player that it is yet to come. All others open through <see cref="UIManager"/>.</summary>
    public static void OpenOrTell(UIData window, SValue arg = default)
    {
        if (World.Current.Assets.Template(window.path) != null)
        {
            UIManager.Instance.ShowUIForms(window, arg);
            return;
        }
        Note(window.path);
        UIManager.Instance.ShowToastForKey("coming_soon");
    }
}

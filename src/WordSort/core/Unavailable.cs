using Engine;

namespace WordSort;

/// <summary>For what this build can't do yet: nothing happens, and people at work on the game see who asked for it.</summary>
public static class Unavailable
{
    public static void Note(string what)
    {
        if (GameDefine.LogEnabled) Debug.Log($"Not available: {what}");
    }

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

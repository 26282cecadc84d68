namespace WordSort;

/// <summary>For what this build can't do yet: nothing happens, and people at work on the game see who asked for it.</summary>
public static partial class Unavailable
{
    public static void Note(string what)
    {
        if (GameDefine.LogEnabled) Debug.Log($"Not available: {what}");
    }
}

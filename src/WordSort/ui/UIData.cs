namespace WordSort;

public enum eUIName { DebugUI = 8, LoadingUI = 27, WordMatchUI = 220 }

/// <summary>A window's name and the path of its template.</summary>
public sealed record UIData(eUIName name, string path);

/// <summary>All windows.</summary>
public static class UIDataDefine
{
    public static readonly UIData DebugUI = new(eUIName.DebugUI, "Prefabs/Test/DebugUI");
    public static readonly UIData LoadingUI = new(eUIName.LoadingUI, "Prefabs/Level/UI/LoadingUI");
    public static readonly UIData WordMatchUI = new(eUIName.WordMatchUI, "Prefabs/Game/UI/Words/WordMatchUI");
}

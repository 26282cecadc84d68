namespace WordSort;

public enum eUIName { DebugUI = 8 }

/// <summary>A window's name and the path of its template.</summary>
public sealed record UIData(eUIName name, string path);

/// <summary>All windows.</summary>
public static class UIDataDefine
{
    public static readonly UIData DebugUI = new(eUIName.DebugUI, "Prefabs/Test/DebugUI");
}

using System.Runtime.CompilerServices;

namespace WordSort;

/// <summary>Log lines in colour.</summary>
public static partial class Debuger
{
    public enum Color { none, green, black, blue, cyan, white, yellow, red, grey, magenta }

    static readonly PerWorld<StrongBox<bool>> topInfo = new(() => new(true));

    /// <summary>Whether the debug window shows its line at the top.</summary>
    public static bool EnableTopInfo { get => topInfo.Value.Value; set => topInfo.Value.Value = value; }

    public static void LogError(object? message, Color color = Color.red) => Debug.LogError(FormatMessage(message, color));

    /// <summary>Writes nothing in any build: only errors reach the log.</summary>
    public static void Log(object? message, Color color = Color.none, string tag = "") { }

    public static string FormatMessage(object? message, Color color = Color.none, bool bold = false, bool italic = false)
    {
        var text = color == Color.none ? $"{message}" : $"<color={color}>{message}</color>";
        if (bold) text = $"<b>{text}</b>";
        return italic ? $"<i>{text}</i>" : text;
    }
}

/*
 * Turns messages into text and forwards them to the engine's log; a null message becomes empty
 * text.
 */
namespace WordSort;

/// <summary>Plain log lines. Safe on every thread.</summary>
public static partial class Debug
{
    public static void Log(object? message) => Engine.Log.Info($"{message}");

    public static void LogWarning(object? message) => Engine.Log.Warning($"{message}");
    /// <summary>
    /// A placeholder without a value throws a FormatException here, before anything is logged;
    /// literal braces must be doubled.
    /// </summary>
    public static void LogWarningFormat(string format, params object?[] values) => Engine.Log.Warning(string.Format(format, values));

    public static void LogError(object? message) => Engine.Log.Error($"{message}");
    public static void LogErrorFormat(string format, params object?[] values) => Engine.Log.Error(string.Format(format, values));

    /// <summary>
    /// TargetSite is null for an exception that was never thrown.
    /// </summary>
    public static void LogException(Exception failure) => Engine.Log.Exception(failure, failure.TargetSite?.Name ?? "unknown place");
}

/*
 * Adds formatted logging through string.Format, which throws when a placeholder has no matching
 * value.
 */
namespace WordSort;

public static partial class Debug
{
    public static void LogFormat(string format, params object?[] values) => Engine.Log.Info(string.Format(format, values));

    /// <summary>Does nothing in any build.</summary>
    public static void Assert(bool condition, object? message) { }
}

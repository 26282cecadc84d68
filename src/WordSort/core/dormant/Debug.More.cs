namespace WordSort;

public static partial class Debug
{
    public static void LogFormat(string format, params object?[] values) => Engine.Log.Info(string.Format(format, values));
}

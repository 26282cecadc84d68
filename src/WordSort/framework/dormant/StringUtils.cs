namespace WordSort;

public static class StringUtils
{
    /// <summary>Builds the text in development builds only.</summary>
    public static string ConcatIfLogging(params object?[] parts) => GameDefine.LogEnabled ? string.Concat(parts) : "";
}

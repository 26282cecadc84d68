namespace WordSort;

public static class StringExtensions
{
    /// <summary>The three bytes that may open a UTF-8 file, read as one character each.</summary>
    const string BOM = "\u00EF\u00BB\u00BF";

    public static string Concat(this string? text, params object?[] parts) => text + string.Concat(parts);

    public static string RemoveBOM(this string text) => text.StartsWith(BOM, StringComparison.Ordinal) ? text[BOM.Length..] : text;

    /// <summary>Digits, after a sign or not; also the empty text.</summary>
    public static bool IsInteger(this string text) => text.AsSpan(text.Length > 1 && text[0] is '-' or '+' ? 1 : 0).ContainsAnyExceptInRange('0', '9') == false;
}

using System.Globalization;

namespace Engine;

/// <summary>Counts and cuts texts by what a reader calls a letter: an emoji joined from several stays whole.</summary>
public static class TextElements
{
    public static int Count(ReadOnlySpan<char> text)
    {
        var count = 0;
        for (; text.Length > 0; count++) text = text[StringInfo.GetNextTextElementLength(text)..];
        return count;
    }

    /// <summary>The first letters in reading order; the ending is added only when something was cut.</summary>
    public static string Cut(string text, int count, string ending = "")
    {
        var end = 0;
        for (; count > 0 && end < text.Length; count--) end += StringInfo.GetNextTextElementLength(text, end);
        return end == text.Length ? text : text[..end] + ending;
    }
}

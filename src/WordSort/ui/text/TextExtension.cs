using Engine;

namespace WordSort;

/// <summary>Measures and shortens texts.</summary>
public static class TextExtension
{
    const string Dots = "…";

    /// <summary>The width that a string would take in this text.</summary>
    public static float GetPreferredWidth(this Text text, string content) => Measure(text, content).PreferredWidth;

    /// <summary>Shows at most so many characters, the dots included.</summary>
    public static void SetEllipsisText(this Text text, string content, int maxCount) =>
        text.Content = maxCount < content.Length ? Shorten(content, maxCount) : content;

    /// <summary>Shows as much as the box has room for, the dots in place of the last character.</summary>
    public static void SetEllipsisText(this Text text, string content)
    {
        var layout = Measure(text, content);
        var last = layout.Characters.Length - 1;
        while (last > 0 && layout.Characters[last].Line < 0) last--;
        text.Content = layout.Truncated ? layout.Text[..layout.Characters[last].Start] + Dots : content;
    }

    static string Shorten(string content, int maxCount)
    {
        var end = Math.Max(0, maxCount - 1);
        // Never half of a pair.
        if (end > 0 && char.IsHighSurrogate(content[end - 1])) end--;
        return content[..end] + Dots;
    }

    static TextLayout Measure(Text text, string content) =>
        new(content, text.Settings with { Overflow = TextOverflow.Cut }, text.Box.Width, text.Box.Height);
}

using Engine;

namespace WordSort;

/// <summary>Measures and shortens texts.</summary>
public static partial class TextExtension
{
    /// <summary>The width that a string would take in this text.</summary>
    public static float GetPreferredWidth(this Text text, string content) => Measure(text, content).PreferredWidth;

    static TextLayout Measure(Text text, string content) =>
        new(content, text.Settings with { Overflow = TextOverflow.Cut }, text.Box.Width, text.Box.Height);
}

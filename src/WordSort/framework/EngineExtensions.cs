using Engine;

namespace WordSort;

public static partial class EngineExtensions
{
    /// <summary>Writes a text on one line. What finds no room gives way to dots, whole letters at a time.</summary>
    /// <param name="maxWidth">0 or less = that of the text's box</param>
    public static void SetTextEllipsis(this Text widget, string? text, float maxWidth)
    {
        widget.Settings = widget.Settings with { Wrap = false, Overflow = TextOverflow.Ellipsis, MaxWidth = Math.Max(0, maxWidth) };
        widget.Content = text ?? "";
    }
}

using System.Globalization;
using System.Text;

namespace WordSort;

public static partial class EngineHelper
{
    // --- Length. Players' texts may be so long; full-width letters and emoji count twice.

    /// <summary>What the limits of names and comments count.</summary>
    public static int CountDisplayWidth(string text) => text.Sum(letter =>
        IsSkipped(letter) ? 0 : char.IsLowSurrogate(letter) || letter is >= '\u4E00' and <= '\u9FA5' or >= '\u2600' and <= '\u27FF' ? 2 : 1);

    /// <summary>A text's length as <see cref="WrapText"/> counts it.</summary>
    public static int CountWrapWidth(string text) => text.Sum(letter =>
        letter <= 0x7F || char.IsLowSurrogate(letter) || letter is >= '\uD83C' and <= '\uD83E' or >= '\u2600' and <= '\u27FF' || IsArabic(letter) ? 1 : 2);

    /// <summary>Breaks a text into lines of so many letters, at blanks where there are any.</summary>
    public static string WrapText(string text, int width)
    {
        var lines = new StringBuilder();
        var used = 0;
        foreach (var (index, word) in text.Split(' ').Index())
        {
            if (index > 0)
            {
                lines.Append(' ');
                used++;
            }
            BreakBefore(word);
            // What people take for one letter, such as an emoji family, stays whole.
            for (var elements = StringInfo.GetTextElementEnumerator(word); elements.MoveNext();)
            {
                var element = elements.GetTextElement();
                BreakBefore(element);
                lines.Append(element);
                used = element == "\n" ? 0 : used + CountWrapWidth(element);
            }
        }
        return lines.ToString();

        void BreakBefore(string part)
        {
            if (used == 0 || used + CountWrapWidth(part) <= width) return;
            lines.Append('\n');
            used = 0;
        }
    }

    // --- Letters

    static bool IsArabic(char letter) => letter is >= '\u0600' and <= '\u06FF' or >= '\u0750' and <= '\u077F' or >= '\u08A0' and <= '\u08FF';

    static bool IsSkipped(char letter) =>
        char.IsHighSurrogate(letter) || letter is '\u200B' or '\u200C' or '\u200D' or '\u200E' or '\u200F' or '\uFEFF' or '\u180E';
}

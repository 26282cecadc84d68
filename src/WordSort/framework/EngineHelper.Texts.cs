using System.Globalization;
using System.Text;

namespace WordSort;

public static partial class EngineHelper
{
    /// <summary>Breaks a text into lines of so many letters, at blanks where there are any. CJK letters count twice.</summary>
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
            if (used > 0 && used + CountWrapWidth(word) > width) BreakLine();
            foreach (var element in Elements(word))
            {
                var wide = CountWrapWidth(element);
                if (used > 0 && used + wide > width) BreakLine();
                lines.Append(element);
                used = element == "\n" ? 0 : used + wide;
            }
        }
        return lines.ToString();

        void BreakLine()
        {
            lines.Append('\n');
            used = 0;
        }
    }

    /// <summary>A text's length as <see cref="WrapText"/> counts it.</summary>
    public static int CountWrapWidth(string text) => text.Sum(WrapWidth);

    static int WrapWidth(char letter) =>
        letter <= 0x7F || char.IsLowSurrogate(letter) || letter is >= '\uD83C' and <= '\uD83E' or >= '\u2600' and <= '\u27FF' || IsArabic(letter) ? 1 : 2;

    static bool IsArabic(char letter) => letter is >= '\u0600' and <= '\u06FF' or >= '\u0750' and <= '\u077F' or >= '\u08A0' and <= '\u08FF';

    /// <summary>What people take for single letters: an emoji family is one.</summary>
    static IEnumerable<string> Elements(string text)
    {
        for (var elements = StringInfo.GetTextElementEnumerator(text); elements.MoveNext();) yield return elements.GetTextElement();
    }
}

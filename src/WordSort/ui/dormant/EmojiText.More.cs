using System.Globalization;
using System.Text;

namespace WordSort;

public partial class EmojiText
{
    public float GetTextWidth(string text) => this.GetPreferredWidth(EmojiHelper.ConvertTagsToEmoji(text));

    /// <summary>Shows as much of a name as fits into a width; 0 = that of the text.</summary>
    public string OptimizeName(string name, bool ellipsis, float width = 0) =>
        Content = EngineHelper.FitTextToWidth(this, name, name.Length, width, ellipsis);

    /// <summary>Whether a text has a picture in it: an emoji, or a sign that is drawn like one.</summary>
    public static bool ContainsEmoji(string text) => text.EnumerateRunes().Any(static letter =>
        letter.Value is 0x20E3 or 0xFE0F || Rune.GetUnicodeCategory(letter) == UnicodeCategory.OtherSymbol && letter.Value is >= 0x2100 or 0xA9 or 0xAE);
}

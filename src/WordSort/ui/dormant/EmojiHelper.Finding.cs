using System.Globalization;

namespace WordSort;

public static partial class EmojiHelper
{
    /// <summary>The emoji in a text, in their order, as they are written.</summary>
    public static IEnumerable<string> FindEmoji(string text)
    {
        var letters = StringInfo.GetTextElementEnumerator(text);
        while (letters.MoveNext())
            if (IsEmoji(letters.GetTextElement())) yield return letters.GetTextElement();
    }

    /// <summary>Names each emoji by its code points, as <see cref="ConvertTagsToEmoji"/> reads them.</summary>
    public static string ConvertEmojiToTags(string text)
    {
        var letters = StringInfo.GetTextElementEnumerator(text);
        var tagged = new System.Text.StringBuilder();
        while (letters.MoveNext())
        {
            var letter = letters.GetTextElement();
            tagged.Append(IsEmoji(letter) ? $"{{{string.Join('-', letter.EnumerateRunes().Select(rune => $"{rune.Value:x}"))}}}" : letter);
        }
        return tagged.ToString();
    }

    static bool IsEmoji(string letter) => table.Value.Emoji.ContainsKey(letter.Replace(PictureSign, ""));
}

using System.Collections;
using System.Globalization;
using System.Text;

namespace WordSort;

/// <summary>An emoji in a text: its code point, and its place there.</summary>
public readonly record struct EmojiInfo(string Emoji, int StartIndex, int CharLength);

public static partial class EmojiHelper
{
    /// <summary>Stands for an emoji that <see cref="ExtractEmoji"/> has taken out.</summary>
    const string Placeholder = "{EmojiTag}";

    const int SpritesAFrame = 40;

    public static bool IsEmojiCodePoint(int code) => IsCounted(code) || code is >= 0x1F1E6 and <= 0x1F1FF or >= 0xFE000 and <= 0xFE4FF;

    /// <summary>Flags and what only some phones know aren't counted.</summary>
    static bool IsCounted(int code) => code is >= 0x2000 and <= 0x3300 or >= 0x1F300 and <= 0x1FAFF;

    public static IReadOnlyList<EmojiInfo> FindEmoji(string text)
    {
        var found = new List<EmojiInfo>();
        for (var at = 0; at < text.Length; at++)
        {
            if (!Rune.TryGetRuneAt(text, at, out var letter)) continue;
            if (IsEmojiCodePoint(letter.Value)) found.Add(new($"{letter}", at, letter.Utf16SequenceLength));
            at += letter.Utf16SequenceLength - 1;
        }
        return found;
    }

    public static int CountEmoji(string text) => SplitCodePoints(text).Count;

    /// <summary>The emoji that are counted, each as a text.</summary>
    public static IReadOnlyList<string> SplitCodePoints(string text) =>
        [.. FindEmoji(text).Select(each => each.Emoji).Where(emoji => IsCounted(char.ConvertToUtf32(emoji, 0)))];

    /// <summary>Puts a sign in the place of each emoji.</summary>
    public static string ExtractEmoji(string text, out List<string> emoji)
    {
        emoji = [];
        if (CountEmoji(text) == 0) return text;
        var (rest, copied) = (new StringBuilder(), 0);
        foreach (var found in FindEmoji(text))
        {
            rest.Append(text, copied, found.StartIndex - copied).Append(Placeholder);
            copied = found.StartIndex + found.CharLength;
            emoji.Add(found.Emoji);
        }
        return rest.Append(text, copied, text.Length - copied).ToString();
    }

    /// <summary>The engine joins and orders the letters of all languages itself, emoji among them.</summary>
    public static string FixRtlText(string text) => text;

    /// <summary>Four digits are a character; what is left over is dropped.</summary>
    public static string HexToText(string hex) =>
        string.Concat(hex.Chunk(4).Where(digits => digits.Length == 4).Select(digits => (char)ushort.Parse(digits, NumberStyles.AllowHexSpecifier)));

    /// <summary>Names each emoji by its code points, as <see cref="ConvertTagsToEmoji"/> reads them.</summary>
    public static string ConvertEmojiToTags(string text)
    {
        var letters = StringInfo.GetTextElementEnumerator(text.Replace(PictureSign, ""));
        var tagged = new StringBuilder();
        while (letters.MoveNext())
        {
            var letter = letters.GetTextElement();
            tagged.Append(IsEmoji(letter) ? $"{{{NameOf(letter)}}}" : letter);
        }
        return tagged.ToString();
    }

    static string NameOf(string emoji) => string.Join('-', emoji.EnumerateRunes().Select(rune => $"{rune.Value:x}"));

    internal static bool IsEmoji(string letter) => table.Value.Emoji.ContainsKey(letter.Replace(PictureSign, ""));

    // --- Their pictures

    /// <summary>Draws the pictures of all emoji, some in each frame.</summary>
    public static IEnumerator PreloadAtlases()
    {
        foreach (var some in table.Value.Emoji.Keys.Chunk(SpritesAFrame))
        {
            foreach (var emoji in some) GetSprite(NameOf(emoji));
            yield return null;
        }
    }

    /// <summary>Forgets the pictures: each is drawn anew when it is asked for.</summary>
    public static void Release() => table.Value.Sprites.Clear();
}

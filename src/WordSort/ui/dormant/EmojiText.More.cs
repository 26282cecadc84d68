using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;

namespace WordSort;

public partial class EmojiText
{
    const char KeycapSign = '\u20e3';

    /// <summary>Code points that count as emoji in what players write.</summary>
    static readonly (int First, int Last)[] pictures =
    [
        (0xA9, 0xA9), (0xAE, 0xAE), (0x2100, 0x263A), (0x263C, 0x27FF), (0x2934, 0x2935), (0x2B05, 0x2B07), (0x2B1B, 0x2B1C), (0x2B50, 0x2B50),
        (0x2B55, 0x2B55), (0x3030, 0x3030), (0x303D, 0x303D), (0x3297, 0x3299), (0x1D001, 0x1F77F),
    ];

    readonly List<Image> _showEmojiList = [];
    float _originWidth;

    public static bool ContainsEmoji(string text) => text.LastIndexOf(KeycapSign) > 0
        || text.EnumerateRunes().Any(letter => Array.Exists(pictures, range => letter.Value >= range.First && letter.Value <= range.Last));

    // --- Its width

    /// <summary>In one line; each line feed counts as much as the text's own box.</summary>
    public float GetTextWidth(string text) => EngineHelper.MeasureTextWidth(this, EmojiHelper.ConvertTagsToEmoji(text));

    /// <summary>Shows as much of a name as fits into a width.</summary>
    /// <param name="width">0 = that of the last call, at first that of the text</param>
    /// <param name="fromEnd">keep its end, in place of its beginning</param>
    public string OptimizeName(string name, bool ellipsis, float width = 0, bool fromEnd = false)
    {
        if (width != 0) _originWidth = width;
        else if (_originWidth == 0) _originWidth = Box.Width;
        var length = name.Length;
        var fitting = name;
        while (length > 0 && _originWidth > 0 && GetTextWidth(fitting) > _originWidth) fitting = EngineHelper.TruncateText(name, --length, ellipsis, fromEnd);
        return Content = fitting;
    }

    /// <summary>Writes a text in lines of at most a width, wherever that parts it.</summary>
    public void AutoNewLine(string text, float maxWidth)
    {
        var (lines, line) = (new StringBuilder(), "");
        var letters = StringInfo.GetTextElementEnumerator(EmojiHelper.ConvertTagsToEmoji(text));
        while (letters.MoveNext())
        {
            var letter = letters.GetTextElement();
            if (line != "" && letter != "\n" && GetTextWidth(line + letter) > maxWidth)
            {
                lines.Append(line).Append('\n');
                line = "";
            }
            line += letter;
            if (letter != "\n") continue;
            lines.Append(line);
            line = "";
        }
        Content = lines.Append(line).ToString();
    }

    // --- Emoji as pictures

    /// <summary>Off: where an emoji stands the text is blank.</summary>
    public bool m_showEmoji
    {
        get => Get<EmojiBlank>() is not { Enabled: true };
        set
        {
            if (value == m_showEmoji) return;
            Owner.GetOrAdd<EmojiBlank>().Enabled = !value;
            Changed();
        }
    }

    /// <summary>Called after each new picture.</summary>
    public Action? creatIconComplete;

    /// <summary>Lays the picture of an emoji over the text, as large as its letters; null for an unknown name.</summary>
    /// <param name="position">of its lower left corner, from that of the text</param>
    public Image? CreateEmoji(string name, Vector2 position)
    {
        if (EmojiHelper.GetSprite(name) is not { } sprite) return null;
        var image = SceneObject.Create(name, Owner).Add<Image>();
        (image.Sprite, image.Touchable) = (sprite, Touchable);
        (image.Box.Anchor, image.Box.Pivot, image.Box.SizeDelta, image.Box.AnchoredPosition) = (Vector2.Zero, Vector2.Zero, new(Size), position);
        _showEmojiList.Add(image);
        creatIconComplete?.Invoke();
        return image;
    }

    /// <summary>Takes all these pictures away.</summary>
    public void HideLastEmoji()
    {
        foreach (var image in _showEmojiList) image.OrNull()?.Owner.Destroy();
        _showEmojiList.Clear();
    }
}

/// <summary>Lets the emoji of the text on its object vanish, and keeps their room.</summary>
public sealed class EmojiBlank : Component, ITextEffect
{
    public void Change(Span<TextQuad> letters, TextLayout layout)
    {
        foreach (ref var letter in letters)
            if (letter.Letter < layout.Characters.Length && layout.Characters[letter.Letter] is var (start, length, _, _, _, _)
                && EmojiHelper.IsEmoji(layout.Text.Substring(start, length))) letter.SetColor(Color.Clear);
    }
}

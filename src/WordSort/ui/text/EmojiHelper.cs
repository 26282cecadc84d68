using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace WordSort;

/// <summary>
/// The emoji that texts can name by their code points: "{1f600}", "{1f1fa-1f1f8}". Emoji that are written as such need no help:
/// the engine draws them like other letters.
/// </summary>
public static partial class EmojiHelper
{
    const string AssetPath = "Emoji/EmojiAssetData";

    /// <summary>Asks for a picture in place of a plain sign. Names may leave it out.</summary>
    const string PictureSign = "\ufe0f";

    /// <summary>Each emoji under its letters without the picture sign; empty until it is loaded.</summary>
    sealed class Table
    {
        public Dictionary<string, string> Emoji = [];
        public readonly Dictionary<string, Sprite> Sprites = [];
    }

    static readonly PerWorld<Table> table = new(() => new());

    [GeneratedRegex(@"\{([0-9A-Fa-f-]+)\}")]
    private static partial Regex Tag();

    /// <summary>After a failure the next call tries again.</summary>
    public static void Init()
    {
        if (table.Value.Emoji.Count > 0) return;
        try { table.Value.Emoji = Read(World.Current.Assets.Text(AssetPath) ?? throw new FileNotFoundException($"{AssetPath} is missing")); }
        catch (Exception failure) { Debug.LogError("PreEmojiLoadAsset Error:" + failure); }
    }

    static Dictionary<string, string> Read(string text)
    {
        var emoji = new Dictionary<string, string>();
        foreach (var each in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)) emoji.Add(each.Replace(PictureSign, ""), each);
        return emoji.Count > 0 ? emoji : throw new InvalidDataException($"{AssetPath} is empty");
    }

    /// <summary>Writes emoji in place of the tags that name one; other braces stay.</summary>
    public static string ConvertTagsToEmoji(string text) =>
        text.Contains('{') ? Tag().Replace(text, tag => Find(tag.Groups[1].Value) ?? tag.Value) : text;

    /// <summary>An emoji as a picture, drawn when it is first asked for; null for an unknown name.</summary>
    public static Sprite? GetSprite(string name)
    {
        if (Find(name) is not { } emoji) return null;
        var sprites = table.Value.Sprites;
        if (!sprites.TryGetValue(emoji, out var sprite)) sprites[emoji] = sprite = new TextLayout(emoji, TextSettings.Default with { Size = 100 }).ToSprite(name);
        return sprite;
    }

    static string? Find(string name)
    {
        var letters = new StringBuilder();
        foreach (var part in name.Split('-'))
        {
            if (!int.TryParse(part, NumberStyles.AllowHexSpecifier, null, out var code) || !Rune.TryCreate(code, out var letter)) return null;
            letters.Append(letter);
        }
        return table.Value.Emoji.GetValueOrDefault(letters.Replace(PictureSign, "").ToString());
    }
}

using System.Globalization;

namespace Engine;

/// <summary>Draws the pictures that stand in texts as <c>&lt;sprite="atlas/name"&gt;</c>.</summary>
public interface ITextPictures
{
    /// <summary>Width divided by height, or null for an unknown name: the tag is then shown as text.</summary>
    float? Aspect(string name);

    void Draw(SkiaSharp.SKCanvas canvas, string name, SkiaSharp.SKRect area);
}

/// <summary>How a stretch of a text differs from the rest of it.</summary>
readonly record struct TextStyle(float Size, bool Bold, bool Italic, bool Underline, Color? Color, int Link, string? Picture, float Aspect)
{
    public static readonly TextStyle Plain = new(1, false, false, false, null, -1, null, 0);

    /// <summary>Letters of one shape can be shaped together, whatever their colour.</summary>
    public bool SameShape(in TextStyle other) =>
        Size == other.Size && Bold == other.Bold && Italic == other.Italic && Picture == other.Picture;
}

/// <summary>
/// A text without its tags, and the styles that they asked for. Known are color, size (units or percent), b, i, u, link and
/// sprite; whatever else stands between angle brackets is text.
/// </summary>
sealed class RichText
{
    const char PictureCharacter = '\ufffc';

    readonly record struct OpenTag(string Name, TextStyle Before);

    public string Text { get; }

    /// <summary>Each style holds from its start to the start of the next.</summary>
    public List<(int Start, TextStyle Style)> Styles { get; } = [(0, TextStyle.Plain)];

    /// <summary>The names of the links, in order; a link without a name has an empty one.</summary>
    public List<string> Links { get; } = [];

    public RichText(string source, TextSettings settings, ITextPictures? pictures)
    {
        if (!settings.RichText || !source.Contains('<'))
        {
            Text = source;
            return;
        }
        var text = new System.Text.StringBuilder(source.Length);
        var open = new List<OpenTag>();
        var style = TextStyle.Plain;
        for (var at = 0; at < source.Length;)
        {
            var end = source[at] == '<' ? source.IndexOf('>', at) : -1;
            if (end < 0)
            {
                text.Append(source[at++]);
                continue;
            }
            var tag = source.AsSpan(at + 1, end - at - 1);
            if (tag.StartsWith("sprite=") && Value(tag) is var name && pictures?.Aspect(name) is { } aspect)
            {
                Add(text.Length, style with { Picture = name, Aspect = aspect });
                text.Append(PictureCharacter);
                Add(text.Length, style);
            }
            else if (tag.StartsWith("/") ? Close(tag[1..], open, ref style) : Open(tag, open, ref style, settings.Size))
            {
                Add(text.Length, style);
            }
            else
            {
                // Only the bracket: a real tag may begin inside of what looked like one.
                text.Append(source[at++]);
                continue;
            }
            at = end + 1;
        }
        Text = text.ToString();
    }

    bool Open(ReadOnlySpan<char> tag, List<OpenTag> open, ref TextStyle style, float size)
    {
        var before = style;
        var split = tag.IndexOf('=');
        var name = split < 0 ? tag : tag[..split];
        var value = Value(tag);
        switch (name)
        {
            case "b" when split < 0: style = style with { Bold = true }; break;
            case "i" when split < 0: style = style with { Italic = true }; break;
            case "u" when split < 0: style = style with { Underline = true }; break;
            case "color" when Color.TryParse(value, out var color): style = style with { Color = color }; break;
            case "size" when TrySize(value, size, out var part): style = style with { Size = part }; break;
            case "link":
                style = style with { Link = Links.Count };
                Links.Add(value);
                break;
            default: return false;
        }
        open.Add(new OpenTag(name.ToString(), before));
        return true;
    }

    static bool Close(ReadOnlySpan<char> name, List<OpenTag> open, ref TextStyle style)
    {
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (!name.SequenceEqual(open[i].Name)) continue;
            style = Restore(name, style, open[i].Before);
            open.RemoveAt(i);
            return true;
        }
        return false;
    }

    // Only what this tag had changed goes back, for tags may cross each other.
    static TextStyle Restore(ReadOnlySpan<char> name, TextStyle style, TextStyle before) => name switch
    {
        "b" => style with { Bold = before.Bold },
        "i" => style with { Italic = before.Italic },
        "u" => style with { Underline = before.Underline },
        "color" => style with { Color = before.Color },
        "size" => style with { Size = before.Size },
        _ => style with { Link = before.Link },
    };

    void Add(int start, TextStyle style)
    {
        if (Styles[^1].Start == start) Styles.RemoveAt(Styles.Count - 1);
        Styles.Add((start, style));
    }

    static string Value(ReadOnlySpan<char> tag) => tag.IndexOf('=') is >= 0 and var split ? tag[(split + 1)..].Trim('"').ToString() : "";

    static bool TrySize(string value, float size, out float part)
    {
        var percent = value.EndsWith('%');
        var valid = float.TryParse(value.AsSpan().TrimEnd('%'), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out part);
        part /= percent ? 100 : size;
        return valid && part is > 0 and < 100;
    }
}

using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>A glyph with its advance and its offset from the pen in em, y up. Letter is the index of the text element it shows.</summary>
readonly record struct Glyph(ushort Id, int Letter, float Advance, float X, float Y, bool Joined);

/// <summary>Letters in one font and one direction. The glyphs stand from left to right.</summary>
readonly record struct ShapedRun(int Start, int End, FontFace Face, TextStyle Style, byte Level, bool Cursive, float Spacing, Glyph[] Glyphs);

/// <summary>
/// A text turned into glyphs, once, at size 1: lines are broken and sizes tried on these numbers without asking the fonts
/// again. A letter here is what a reader takes for one, however many characters it has.
/// </summary>
sealed class ShapedText
{
    /// <summary>Of a picture between letters, in em.</summary>
    public const float PictureHeight = 1.1f;

    const int AnyEmoji = 0x1f600;

    static readonly Feature[] noLigatures = [new(Tag.Parse("liga"), 0), new(Tag.Parse("clig"), 0)];

    [ThreadStatic] static Buffer? buffer;

    readonly TextSettings settings;
    readonly int[] letterAt;

    public RichText Rich { get; }
    public string Text { get; }
    public FontFace Face { get; }
    public int Count { get; }

    /// <summary>Where each letter begins in the text; one more entry for the end.</summary>
    public int[] Starts { get; }
    public float[] Advances { get; }
    public byte[] Levels { get; }
    public byte[] BaseLevels { get; }
    public bool[] BreakBefore { get; }
    public int[] Styles { get; }
    public int[] RunOf { get; }
    public List<ShapedRun> Runs { get; } = [];

    public ShapedText(string source, TextSettings settings, ITextPictures? pictures)
    {
        this.settings = settings;
        Rich = new RichText(source, settings, pictures);
        Text = Clean(Rich.Text);
        Face = FontLibrary.Find(settings.Font, settings.Weight);

        letterAt = new int[Text.Length];
        Starts = new int[Text.Length + 1];
        for (var at = 0; at < Text.Length; Count++)
        {
            Starts[Count] = at;
            var next = at + StringInfo.GetNextTextElementLength(Text, at);
            while (at < next) letterAt[at++] = Count;
        }
        Starts[Count] = Text.Length;
        Advances = new float[Count];
        Levels = new byte[Count];
        BaseLevels = new byte[Count];
        BreakBefore = new bool[Count];
        Styles = new int[Count];
        RunOf = new int[Count];

        for (int letter = 0, style = 0; letter < Count; letter++)
        {
            while (style + 1 < Rich.Styles.Count && Rich.Styles[style + 1].Start <= Starts[letter]) style++;
            Styles[letter] = style;
        }
        for (var start = 0; start < Count;)
        {
            var end = start;
            while (end < Count && !IsNewLine(end)) end++;
            ReadParagraph(start, end);
            start = end + 1;
        }
        FindBreaks();
        Shape();
    }

    public TextStyle StyleOf(int letter) => Rich.Styles[Styles[letter]].Style;

    public bool IsNewLine(int letter) => Text[Starts[letter]] == '\n';

    public bool IsBlank(int letter) => char.IsWhiteSpace(Text[Starts[letter]]);

    /// <summary>The run that shows these letters of it; shaped again where the cut goes through joined letters.</summary>
    public ShapedRun Slice(int run, int start, int end)
    {
        var whole = Runs[run];
        if (start <= whole.Start && end >= whole.End) return whole;
        bool Torn(int cut) => cut > whole.Start && cut < whole.End && !Array.Exists(whole.Glyphs, glyph => glyph.Letter == cut && !glyph.Joined);
        return Torn(start) || Torn(end)
            ? ShapeRun(start, end, whole.Face, whole.Style, whole.Level, Text.AsSpan(0, Starts[end]))
            : whole with { Start = start, End = end, Glyphs = Array.FindAll(whole.Glyphs, glyph => glyph.Letter >= start && glyph.Letter < end) };
    }

    /// <summary>The dots that stand for what was cut.</summary>
    public ShapedRun Ellipsis(byte level) => ShapeRun(Count, Count + 1, Face, TextStyle.Plain, level, "…");

    void ReadParagraph(int start, int end)
    {
        var from = Starts[start];
        var text = Text.AsSpan(from, Starts[end] - from);
        var rightToLeft = settings.Direction == TextDirection.RightToLeft;
        // Below the Hebrew block every letter runs to the right.
        if (!rightToLeft && text.IndexOfAnyInRange('\u0590', '\uffff') < 0) return;

        Span<byte> levels = text.Length <= 512 ? stackalloc byte[text.Length] : new byte[text.Length];
        var level = text.Length == 0 ? (byte)(rightToLeft ? 1 : 0) : Icu.Levels(text, settings.Direction, levels);
        for (var letter = start; letter < Math.Min(end + 1, Count); letter++)
        {
            BaseLevels[letter] = level;
            Levels[letter] = letter < end ? levels[Starts[letter] - from] : level;
        }
    }

    void FindBreaks()
    {
        if (!settings.Wrap || Count == 0) return;
        Span<bool> breaks = Text.Length <= 512 ? stackalloc bool[Text.Length] : new bool[Text.Length];
        Icu.Breaks(Text, breaks);
        for (var letter = 0; letter < Count; letter++) BreakBefore[letter] = breaks[Starts[letter]];
    }

    void Shape()
    {
        var start = 0;
        FontFace? face = null;
        for (var letter = 0; letter < Count; letter++)
        {
            var next = FaceOf(letter, face);
            if (letter > start && (next != face || Levels[letter] != Levels[start] || StandsAlone(letter) || StandsAlone(start) || !StyleOf(letter).SameShape(StyleOf(start))))
            {
                AddRun(start, letter, face!);
                start = letter;
            }
            face = next;
        }
        if (Count > 0) AddRun(start, Count, face!);
    }

    bool StandsAlone(int letter) => IsNewLine(letter) || StyleOf(letter).Picture != null;

    FontFace FaceOf(int letter, FontFace? before)
    {
        var style = StyleOf(letter);
        var weight = style.Bold ? Math.Max(settings.Weight, 700) : settings.Weight;
        var face = style.Bold ? FontLibrary.Find(settings.Font, weight) : Face;
        var text = Text.AsSpan(Starts[letter], Starts[letter + 1] - Starts[letter]);
        // Blanks between Arabic words belong to their font; signs without a shape go with what stands before them.
        if (before != null && (text[0] == ' ' && (Levels[letter] & 1) != 0 || IsShapeless(text[0]))) return before;
        if (text[0] < 0x20) return face;
        Rune.DecodeFromUtf16(text, out var rune, out _);
        // A digit, say, becomes a picture when the sign for that follows: then any emoji tells the font.
        var pictured = text.Length > 1 && text.Contains('\ufe0f') && !FontLibrary.IsEmoji(rune.Value);
        if (!pictured && face.Has(rune.Value)) return face;
        return FontLibrary.Fallback(pictured ? AnyEmoji : rune.Value, weight) is { } other && other.Has(rune.Value) ? other : face;
    }

    void AddRun(int start, int end, FontFace face)
    {
        var run = ShapeRun(start, end, face, StyleOf(start), Levels[start], Text);
        Runs.Add(run);
        for (var letter = start; letter < end; letter++) RunOf[letter] = Runs.Count - 1;
        foreach (var glyph in run.Glyphs) Advances[glyph.Letter] += glyph.Advance;
        // Letters melted into one glyph share its width.
        for (var letter = start; letter < end;)
        {
            var next = letter + 1;
            while (next < end && Advances[next] == 0 && !Array.Exists(run.Glyphs, glyph => glyph.Letter == next)) next++;
            Advances.AsSpan(letter, next - letter).Fill(Advances[letter] / (next - letter));
            letter = next;
        }
    }

    // The context ends where the shown text ends, so that a letter before a cut takes its final form.
    ShapedRun ShapeRun(int start, int end, FontFace face, in TextStyle style, byte level, ReadOnlySpan<char> context)
    {
        if (style.Picture != null)
        {
            return new ShapedRun(start, end, face, style, level, false, 0, [new Glyph(0, start, style.Aspect * PictureHeight * style.Size, 0, 0, false)]);
        }
        if (start < Count && IsNewLine(start)) return new ShapedRun(start, end, face, style, level, false, 0, []);

        buffer ??= new Buffer();
        buffer.ClearContents();
        var dots = start == Count;
        var from = dots ? 0 : Starts[start];
        buffer.AddUtf16(context, from, (dots ? context.Length : Starts[end]) - from);
        buffer.Direction = (level & 1) == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        buffer.GuessSegmentProperties();
        var cursive = buffer.Script == Script.Arabic || buffer.Script == Script.Syriac;
        var spacing = cursive ? 0 : settings.LetterSpacing * style.Size;
        face.Shaper.Shape(buffer, spacing == 0 ? [] : noLigatures);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var glyphs = new Glyph[infos.Length];
        var scale = style.Size / FontFace.Em;
        var clusterWidth = 0;
        for (var i = 0; i < glyphs.Length; i++)
        {
            var cluster = infos[i].Cluster;
            clusterWidth += positions[i].XAdvance;
            var last = i + 1 == glyphs.Length || infos[i + 1].Cluster != cluster;
            var after = last && clusterWidth > 0 ? spacing : 0;
            if (last) clusterWidth = 0;
            glyphs[i] = new Glyph((ushort)infos[i].Codepoint, dots ? start : letterAt[cluster], positions[i].XAdvance * scale + after,
                positions[i].XOffset * scale, positions[i].YOffset * scale, infos[i].GlyphFlags.HasFlag(GlyphFlags.UnsafeToBreak));
        }
        return new ShapedRun(start, end, face, style, level, cursive, spacing, glyphs);
    }

    static bool IsShapeless(char c) => c is >= '\u200b' and <= '\u200f' or >= '\u202a' and <= '\u202e' or >= '\u2060' and <= '\u2069' or '\ufeff' or '\ufe0e' or '\ufe0f';

    // Same length as before, so that places in the text stay what they are.
    static string Clean(string text) =>
        text.AsSpan().IndexOfAnyInRange('\0', '\x1f') < 0 ? text : string.Create(text.Length, text, static (clean, text) =>
        {
            for (var i = 0; i < clean.Length; i++) clean[i] = text[i] switch { '\n' => '\n', '\r' => '\u200b', < ' ' => ' ', var c => c };
        });
}

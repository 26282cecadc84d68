using SkiaSharp;

namespace Engine;

/// <summary>What a reader takes for one letter: its characters in the text, and its place in the box. Line is -1 when it was cut.</summary>
public readonly record struct TextCharacter(int Start, int Length, int Line, float X, float Width, bool RightToLeft);

/// <summary>A line as shown, with the range of its letters in <see cref="TextLayout.Characters"/>.</summary>
public readonly record struct TextLine(int First, int End, float Left, float Width, float Top, float Height, float Baseline, bool RightToLeft)
{
    public float Bottom => Top + Height;
}

/// <summary>
/// Every letter of a text in its place. Made once for a text, its settings and its box; y runs down from the top left
/// corner of the box. Without a box the text takes the room that it needs.
/// </summary>
public sealed partial class TextLayout
{
    const float SizeStep = 0.5f;

    readonly record struct Range(int Start, int End, float Width, bool Dots = false);

    /// <summary>Glyphs of one font and size, a stretch of the three lists below.</summary>
    internal readonly record struct PlacedRun(FontFace Face, float Size, TextStyle Style, bool Cursive, int Start, int End, float Right);

    readonly ShapedText shaped;
    readonly TextCharacter[] characters;
    readonly List<TextLine> lines = [];
    readonly float boxWidth;

    internal List<PlacedRun> Runs { get; } = [];
    internal List<ushort> Glyphs { get; } = [];
    internal List<SKPoint> Points { get; } = [];
    internal List<int> Letters { get; } = [];

    public TextLayout(string text, TextSettings settings, float width = float.PositiveInfinity, float height = float.PositiveInfinity, ITextPictures? pictures = null)
    {
        Settings = settings;
        Pictures = pictures;
        shaped = new ShapedText(text, settings, pictures);
        characters = new TextCharacter[shaped.Count];
        for (var i = 0; i < characters.Length; i++)
            characters[i] = new TextCharacter(shaped.Starts[i], shaped.Starts[i + 1] - shaped.Starts[i], -1, 0, float.NaN, false);

        var ranges = new List<Range>();
        Size = settings.Size;
        Break(ranges, width, out var torn);
        PreferredHeight = Height(ranges);
        if (settings.MinSize > 0 && settings.MinSize < Size && !Fits(ranges, torn, width, height)) Shrink(ranges, width, height);
        if (settings.Balance && ranges.Count > 1 && float.IsFinite(width)) Balance(ranges, width);
        if (settings.Overflow != TextOverflow.Show) Cut(ranges, width, height);

        var needed = ranges.Max(range => range.Width) * Size;
        boxWidth = float.IsFinite(width) ? width : needed;
        Place(ranges, float.IsFinite(height) ? height : Height(ranges));
        Width = needed;
        HasOwnColours = shaped.Rich.Styles.Exists(style => style.Style.Color != null) || Runs.Exists(run => run.Face.Coloured || run.Style.Picture != null);
    }

    public TextSettings Settings { get; }

    /// <summary>The text without its tags: every place that this class takes or gives counts in its characters.</summary>
    public string Text => shaped.Text;

    /// <summary>The font size in use: that of the settings, or less when the text had to shrink.</summary>
    public float Size { get; private set; }

    public IReadOnlyList<TextLine> Lines => lines;

    public ReadOnlySpan<TextCharacter> Characters => characters;

    /// <summary>True when the box had no room for all letters.</summary>
    public bool Truncated { get; private set; }

    public int VisibleCount { get; private set; }

    public float Width { get; }

    /// <summary>Height of the lines shown.</summary>
    public float ShownHeight => lines[^1].Bottom - lines[0].Top;

    /// <summary>Width at full size with each paragraph on one line.</summary>
    public float PreferredWidth
    {
        get
        {
            float widest = 0, width = 0;
            for (var letter = 0; letter < shaped.Count; letter++)
            {
                width = shaped.IsNewLine(letter) ? 0 : width + shaped.Advances[letter];
                widest = Math.Max(widest, width - Spacing(letter));
            }
            return widest * Settings.Size;
        }
    }

    /// <summary>Height of the whole text at full size and at the width of its box.</summary>
    public float PreferredHeight { get; }

    internal ITextPictures? Pictures { get; }

    internal FontFace Face => shaped.Face;

    /// <summary>The style of a letter; the dots after a cut look like the last letter before it.</summary>
    internal TextStyle StyleOf(int letter) =>
        shaped.Count == 0 ? TextStyle.Plain : shaped.StyleOf(letter < shaped.Count ? letter : Math.Max(0, lines[^1].End - 1));

    /// <summary>True when some letters bring a colour that the text's own does not reach: tags, emoji, pictures.</summary>
    internal bool HasOwnColours { get; }

    /// <summary>From the top of the capitals in the first line to the last baseline.</summary>
    internal SKRect LetterArea
    {
        get
        {
            var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
            foreach (var line in lines) (left, right) = (Math.Min(left, line.Left), Math.Max(right, line.Left + line.Width));
            return new SKRect(left, lines[0].Baseline - Face.CapHeight * Size, right, lines[^1].Baseline);
        }
    }

    /// <summary>All that painting can touch.</summary>
    internal SKRect InkArea(TextPaint paint)
    {
        var largest = 0f;
        var area = SKRect.Empty;
        foreach (var run in Runs)
        {
            largest = Math.Max(largest, run.Size);
            var first = Points[run.Start];
            var ink = new SKRect(first.X, first.Y - run.Face.Ascent * run.Size, run.Right, first.Y + run.Face.Descent * run.Size);
            area = area.IsEmpty ? ink : SKRect.Union(area, ink);
        }
        area.Inflate(largest * (paint.Reach + 0.15f), largest * (paint.Reach + 0.15f));
        return area;
    }

    // Numbers that come from this class and return as a box must fit: hence the hair's breadth.
    float Limit(float width) => (Settings.MaxWidth > 0 ? Settings.MaxWidth : width) / Size * 1.0001f + 0.0001f;

    /// <summary>What follows a letter, and counts only when another one comes.</summary>
    float Spacing(int letter) => shaped.Runs[shaped.RunOf[letter]].Spacing;

    void Break(List<Range> ranges, float width, out bool torn)
    {
        ranges.Clear();
        torn = false;
        var limit = Settings.Wrap ? Limit(width) : float.PositiveInfinity;
        for (var start = 0; ;)
        {
            float full = 0, seen = 0, seenAtChance = 0;
            int end = start, chance = -1;
            for (; end < shaped.Count && !shaped.IsNewLine(end); end++)
            {
                if (end > start && shaped.BreakBefore[end]) (chance, seenAtChance) = (end, seen);
                full += shaped.Advances[end];
                if (shaped.IsBlank(end)) continue;
                var visible = full - Spacing(end);
                if (visible > limit && end > start) break;
                seen = visible;
            }
            if (end < shaped.Count && !shaped.IsNewLine(end))
            {
                torn |= chance < 0;
                ranges.Add(chance < 0 ? new Range(start, end, seen) : new Range(start, chance, seenAtChance));
                start = ranges[^1].End;
                continue;
            }
            // Blanks at the end of a paragraph count while there is room: someone may be typing.
            if (end > start) full -= Spacing(end - 1);
            ranges.Add(new Range(start, end, Math.Max(seen, Math.Min(full, limit))));
            if (end >= shaped.Count) return;
            start = end + 1;
        }
    }

    float Height(List<Range> ranges)
    {
        var height = 0f;
        foreach (var range in ranges) height += Height(range);
        return height;
    }

    float Height(Range range) => LargestStyle(range) * Settings.LineHeight * Size;

    float LargestStyle(Range range)
    {
        if (shaped.Rich.Styles.Count == 1 || range.Start == range.End) return 1;
        var largest = 0f;
        for (var letter = range.Start; letter < range.End; letter++) largest = Math.Max(largest, shaped.StyleOf(letter).Size);
        return largest;
    }

    bool Fits(List<Range> ranges, bool torn, float width, float height)
    {
        var limit = Limit(width);
        return !torn && Height(ranges) <= height * 1.0001f && ranges.TrueForAll(range => range.Width <= limit);
    }

    void Shrink(List<Range> ranges, float width, float height)
    {
        int fitting = 0, tooLarge = (int)MathF.Ceiling((Settings.Size - Settings.MinSize) / SizeStep);
        while (fitting < tooLarge)
        {
            var middle = (fitting + tooLarge + 1) / 2;
            if (FitsAt(middle)) fitting = middle;
            else tooLarge = middle - 1;
        }
        FitsAt(fitting);

        bool FitsAt(int step)
        {
            Size = Settings.MinSize + step * SizeStep;
            Break(ranges, width, out var torn);
            return Fits(ranges, torn, width, height);
        }
    }

    /// <summary>The narrowest width that needs no further line.</summary>
    void Balance(List<Range> ranges, float width)
    {
        const int Steps = 7;
        var (lines, tooNarrow, enough) = (ranges.Count, width / ranges.Count / 2, width);
        for (var step = 0; step < Steps; step++)
        {
            var middle = (tooNarrow + enough) / 2;
            Break(ranges, middle, out var torn);
            if (!torn && ranges.Count == lines) enough = middle;
            else tooNarrow = middle;
        }
        Break(ranges, enough, out _);
    }

    void Cut(List<Range> ranges, float width, float height)
    {
        var dots = Settings.Overflow == TextOverflow.Ellipsis;
        var limit = Limit(width);
        var room = height * 1.0001f;
        var shown = 0;
        while (shown < ranges.Count && (room -= Height(ranges[shown])) >= 0) shown++;
        shown = Math.Max(shown, 1);
        var dropped = shown < ranges.Count;
        ranges.RemoveRange(shown, ranges.Count - shown);
        for (var i = 0; i < shown; i++)
        {
            var more = dropped && i == shown - 1;
            if (ranges[i].Width > limit || more) ranges[i] = Cut(ranges[i], limit, dots);
        }
    }

    // Letters go from the end of what is read, so the first ones stay in either direction.
    Range Cut(Range range, float limit, bool dots)
    {
        Truncated = true;
        var ellipsis = dots ? shaped.Ellipsis(0).Glyphs.Sum(glyph => glyph.Advance) : 0;
        var end = range.Start;
        for (var width = 0f; end < range.End && width + shaped.Advances[end] - Spacing(end) + ellipsis <= limit; end++) width += shaped.Advances[end];
        for (; ; end--)
        {
            var seen = end;
            while (seen > range.Start && shaped.IsBlank(seen - 1)) seen--;
            if (dots) end = seen;
            var width = WidthOf(range.Start, seen) + (dots && seen > range.Start ? Spacing(seen - 1) : 0) + ellipsis;
            // A joined letter may grow when the one after it goes.
            if (width <= limit || end == range.Start) return new Range(range.Start, end, width, dots);
        }
    }

    float WidthOf(int start, int end)
    {
        var width = end > start ? -Spacing(end - 1) : 0;
        while (start < end)
        {
            var run = shaped.RunOf[start];
            var next = Math.Min(end, shaped.Runs[run].End);
            width += shaped.Slice(run, start, next).Glyphs.Sum(glyph => glyph.Advance);
            start = next;
        }
        return width;
    }
}

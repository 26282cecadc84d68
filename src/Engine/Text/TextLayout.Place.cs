/*
 * Turns the ranges left by line breaking into output for drawing and hit-testing: a TextLine per
 * range, the parallel lists Glyphs, Letters and Points, the PlacedRuns that index them, and a
 * position for each character. The constructor calls Place once, when Size and boxWidth are
 * settled. Each line's runs are clipped to it, put into visual order, then walked by a pen moving
 * from its left edge. Until a glyph reaches a character its Width is NaN, which Place and Share
 * both test.
 */
using SkiaSharp;

namespace Engine;

// Puts the letters of broken lines into their places.
public sealed partial class TextLayout
{
    void Place(List<Range> ranges, float height)
    {
        // Anchor counts in rows of three: 5 gives 5 / 3 = 1, the middle, and 5 % 3 = 2, the right.
        // Lines taller than the box give a negative top unless anchored above.
        var top = ((int)Settings.Anchor / 3) switch { 0 => 0, 1 => (height - Height(ranges)) / 2, _ => height - Height(ranges) };
        var parts = new List<ShapedRun>();
        foreach (var range in ranges)
        {
            var width = range.Width * Size;
            var left = ((int)Settings.Anchor % 3) switch { 0 => 0, 1 => (boxWidth - width) / 2, _ => boxWidth - width };
            var lineHeight = Height(range);
            // Centres the capitals in the line: height 30 and capitals of 14 put the baseline 22
            // below the top, with 8 free on either side.
            var baseline = top + (lineHeight + shaped.Face.CapHeight * LargestStyle(range) * Size) / 2;
            var level = BaseLevel(range.Start);
            // Must come before the parts are placed, which take the last entry of lines as their
            // own.
            lines.Add(new TextLine(range.Start, range.End, left, width, top, lineHeight, baseline, level == 1));
            Collect(range, level, parts);
            Reorder(parts);
            Place(parts, range, level, left, baseline);
            top += lineHeight;
        }
        foreach (ref var character in characters.AsSpan())
        {
            if (character.Line >= 0) VisibleCount++;
            else character = character with { Width = 0 };
        }
    }

    byte BaseLevel(int letter)
    {
        if (shaped.Count == 0) return Settings.Direction == TextDirection.RightToLeft ? (byte)1 : (byte)0;
        // An empty line after a final line break starts at shaped.Count, so it takes the level of
        // the last letter.
        return shaped.BaseLevels[Math.Min(letter, shaped.Count - 1)];
    }

    void Collect(Range range, byte level, List<ShapedRun> parts)
    {
        parts.Clear();
        // Blanks at the end of a line stand at its end, whatever they followed.
        var blanks = range.End;
        while (blanks > range.Start && shaped.IsBlank(blanks - 1)) blanks--;
        for (var start = range.Start; start < range.End;)
        {
            var run = shaped.RunOf[start];
            var end = Math.Min(range.End, shaped.Runs[run].End);
            // Splits a run where the closing blanks begin, so that they alone take the line's
            // level.
            if (start < blanks) end = Math.Min(end, blanks);
            var part = shaped.Slice(run, start, end);
            parts.Add(start < blanks ? part : part with { Level = level });
            start = end;
        }
        if (range.Dots) parts.Add(shaped.Ellipsis(level));
    }

    // From the deepest level up, every stretch at least that deep is turned round.
    static void Reorder(List<ShapedRun> parts)
    {
        var deepest = 0;
        foreach (var part in parts) deepest = Math.Max(deepest, part.Level);
        // Levels 1, 2, 2 for A B C become A C B, then B C A: the deeper pair is turned twice and
        // keeps its order. Only whole parts move, never the glyphs inside.
        for (var level = deepest; level > 0; level--)
        {
            for (var start = 0; start < parts.Count; start++)
            {
                var end = start;
                while (end < parts.Count && parts[end].Level >= level) end++;
                if (end > start + 1) parts.Reverse(start, end - start);
                start = end;
            }
        }
    }

    void Place(List<ShapedRun> parts, Range range, byte level, float left, float baseline)
    {
        var pen = left;
        if (level == 1 && parts.Count > 0)
        {
            // Blanks for which there was no room hang out at the left.
            var all = parts.Sum(part => part.Glyphs.Sum(glyph => glyph.Advance));
            // With width 10, spacing 0.5 and advances of 12, the pen starts 1.5 em left of the
            // line.
            pen += (range.Width + parts[^1].Spacing - all) * Size;
        }
        var line = lines.Count - 1;
        foreach (var part in parts)
        {
            var first = Glyphs.Count;
            foreach (var glyph in part.Glyphs)
            {
                Glyphs.Add(glyph.Id);
                Letters.Add(glyph.Letter);
                Points.Add(new SKPoint(pen + glyph.X * Size, baseline - glyph.Y * Size));
                var advance = glyph.Advance * Size;
                // Glyphs of the dots may carry a letter beyond the text, which has no character to
                // update.
                if (glyph.Letter < characters.Length)
                {
                    ref var character = ref characters[glyph.Letter];
                    character = float.IsNaN(character.Width)
                        ? character with { Line = line, X = pen, Width = advance, RightToLeft = (part.Level & 1) != 0 }
                        : character with { Width = character.Width + advance };
                }
                pen += advance;
            }
            // A run without glyphs would have no first point for InkArea to read.
            if (Glyphs.Count > first) Runs.Add(new PlacedRun(part.Face, part.Style.Size * Size, part.Style, part.Cursive, first, Glyphs.Count, pen));
            Share(part);
        }
        // The end of a line is a place too, for the caret.
        if (range.End < characters.Length && !range.Dots && shaped.IsNewLine(range.End))
            characters[range.End] = characters[range.End] with { Line = line, X = level == 1 ? left : left + range.Width * Size, Width = 0, RightToLeft = level == 1 };
    }

    // Letters melted into one glyph divide its width, the first at the side where reading begins.
    void Share(in ShapedRun part)
    {
        for (var letter = part.Start; letter < Math.Min(part.End, characters.Length);)
        {
            var end = letter + 1;
            while (end < part.End && float.IsNaN(characters[end].Width)) end++;
            var whole = characters[letter];
            var width = whole.Width / (end - letter);
            for (var i = letter; end - letter > 1 && i < end; i++)
            {
                // Three letters sharing 30 from X 100 stand at 100, 110, 120; read from the right,
                // the first gets 120.
                var place = whole.RightToLeft ? end - 1 - i : i - letter;
                characters[i] = characters[i] with { Line = whole.Line, X = whole.X + place * width, Width = width, RightToLeft = whole.RightToLeft };
            }
            letter = end;
        }
    }
}

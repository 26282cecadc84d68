using SkiaSharp;

namespace Engine;

/// <summary>
/// A place between two letters, counted in characters of the text. Where the reading direction changes it is seen at two
/// points; Behind chooses the one behind the letter before it.
/// </summary>
public readonly record struct CaretPlace(int Index, bool Behind = false);

// From points to letters and back: carets, selections and links.
public sealed partial class TextLayout
{
    public SKRect RectOf(int letter)
    {
        var character = characters[letter];
        if (character.Line < 0) return SKRect.Empty;
        var line = lines[character.Line];
        return new SKRect(character.X, line.Top, character.X + character.Width, line.Bottom);
    }

    /// <summary>A rectangle without width, as high as its line.</summary>
    public SKRect Caret(CaretPlace place)
    {
        var letter = LetterAt(place.Index);
        var atEnd = letter == characters.Length;
        var follows = letter > 0 && !shaped.IsNewLine(letter - 1) && characters[letter - 1].Line >= 0;
        if (follows && (atEnd || place.Behind || characters[letter].Line < 0)) return Edge(letter - 1, true);
        if (!atEnd && characters[letter].Line >= 0) return Edge(letter, false);
        var last = lines[^1];
        var x = last.RightToLeft ? last.Left + last.Width : last.Left;
        return new SKRect(x, last.Top, x, last.Bottom);
    }

    /// <summary>The place nearest to a point, for a click into the text.</summary>
    public CaretPlace PlaceAt(float x, float y)
    {
        var line = lines.FindIndex(line => y < line.Bottom);
        var (nearest, distance) = (-1, float.PositiveInfinity);
        var shown = lines[line < 0 ? ^1 : line];
        for (var letter = shown.First; letter < shown.End; letter++)
        {
            var character = characters[letter];
            var away = Math.Max(0, Math.Max(character.X - x, x - character.X - character.Width));
            if (away < distance) (nearest, distance) = (letter, away);
        }
        if (nearest < 0) return new CaretPlace(shown.First < characters.Length ? characters[shown.First].Start : Text.Length);
        var hit = characters[nearest];
        var rightHalf = x > hit.X + hit.Width / 2;
        return rightHalf == hit.RightToLeft ? new CaretPlace(hit.Start) : new CaretPlace(hit.Start + hit.Length, true);
    }

    /// <summary>The areas of a range of the text: one for each stretch that stands together.</summary>
    public List<SKRect> Selection(int start, int end)
    {
        var areas = new List<SKRect>();
        for (var letter = LetterAt(start); letter < characters.Length && characters[letter].Start < end; letter++)
        {
            if (characters[letter].Line < 0) continue;
            var area = RectOf(letter);
            if (areas.Count > 0 && areas[^1].Top == area.Top && areas[^1].Left <= area.Right + 0.01f && area.Left <= areas[^1].Right + 0.01f)
                areas[^1] = SKRect.Union(areas[^1], area);
            else areas.Add(area);
        }
        return areas;
    }

    /// <summary>The names of the links in the text, in order.</summary>
    public IReadOnlyList<string> Links => shaped.Rich.Links;

    /// <summary>The index of the link at a point, or -1.</summary>
    public int LinkAt(float x, float y)
    {
        for (var letter = 0; Links.Count > 0 && letter < characters.Length; letter++)
        {
            if (characters[letter].Line >= 0 && RectOf(letter).Contains(x, y)) return shaped.StyleOf(letter).Link;
        }
        return -1;
    }

    /// <summary>Each letter that shows something: its box from the top of the capitals to the baseline, and what painting can touch.</summary>
    internal IEnumerable<(int Letter, SKRect Box, SKRect Ink)> Boxes(TextPaint paint)
    {
        foreach (var run in Runs)
        {
            for (var glyph = run.Start; glyph < run.End; glyph++)
            {
                var letter = Letters[glyph];
                if (glyph > run.Start && Letters[glyph - 1] == letter) continue;
                if (letter < characters.Length && shaped.IsBlank(letter)) continue;
                var next = glyph + 1;
                while (next < run.End && Letters[next] == letter) next++;
                var (left, right) = (Points[glyph].X, next < run.End ? Points[next].X : run.Right);
                var baseline = lines[letter < characters.Length ? characters[letter].Line : ^1].Baseline;
                var box = new SKRect(left, baseline - Face.CapHeight * run.Size, Math.Max(right, left + 0.01f), baseline);
                var reach = run.Size * (paint.Reach + 0.15f);
                var ink = new SKRect(left - reach, baseline - run.Face.Ascent * run.Size - reach, right + reach, baseline + run.Face.Descent * run.Size + reach);
                yield return (letter, box, ink);
            }
        }
    }

    /// <summary>The lines as a picture, for places that show pictures.</summary>
    public Sprite ToSprite(string name)
    {
        var area = SKRect.Create(boxWidth, lines[^1].Bottom);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(area);
        for (var layer = TextLayer.Face; layer <= TextLayer.Coloured; layer++) TextPainter.Draw(canvas, this, TextPaint.Default, layer, Color.White);
        return new Sprite(name, area.Size, recorder.EndRecording());
    }

    int LetterAt(int index)
    {
        var letter = Array.BinarySearch(shaped.Starts, 0, characters.Length + 1, index);
        return letter >= 0 ? letter : Math.Max(0, ~letter - 1);
    }

    SKRect Edge(int letter, bool trailing)
    {
        var area = RectOf(letter);
        var x = trailing == characters[letter].RightToLeft ? area.Left : area.Right;
        return new SKRect(x, area.Top, x, area.Bottom);
    }
}

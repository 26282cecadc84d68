/*
 * Finds a caret's line from its drawn top, and the next place from where letters are seen, not
 * from their order in the text.
 */
namespace Engine;

// Where arrow keys lead a caret.
public sealed partial class TextLayout
{
    int LineOf(CaretPlace place)
    {
        // Compared exactly, so Caret must give the line's own Top; without a match the first line
        // is taken.
        var top = Caret(place).Top;
        return Math.Max(0, lines.FindIndex(line => line.Top == top));
    }

    public bool IsRightToLeft(CaretPlace place) => lines[LineOf(place)].RightToLeft;

    /// <summary>Over one letter to the left or right as it is seen, whatever the reading direction.</summary>
    public CaretPlace Beside(CaretPlace place, bool right)
    {
        var (line, x) = (LineOf(place), Caret(place).Left);
        var (nearest, distance) = (-1, float.PositiveInfinity);
        for (var letter = lines[line].First; letter < lines[line].End; letter++)
        {
            var area = RectOf(letter);
            if (area.Width <= 0 || (right ? area.MidX <= x : area.MidX >= x)) continue;
            var away = MathF.Abs(area.MidX - x);
            if (away < distance) (nearest, distance) = (letter, away);
        }
        if (nearest >= 0)
        {
            var passed = characters[nearest];
            // The far edge of the passed letter: with Start 4 and Length 2, going right gives 4 if
            // it reads right to left, else 6.
            return right == passed.RightToLeft ? new CaretPlace(passed.Start) : new CaretPlace(passed.Start + passed.Length, true);
        }
        // In a right-to-left line it is left that leads to the next line.
        var onward = right != lines[line].RightToLeft;
        if (onward) return line + 1 < lines.Count ? LineStart(line + 1) : place;
        return line > 0 ? LineEnd(line - 1) : place;
    }

    /// <summary>The place above or below; beyond the first and last line the text's begin and end.</summary>
    public CaretPlace Above(CaretPlace place, bool below)
    {
        var line = LineOf(place) + (below ? 1 : -1);
        if (line < 0) return new CaretPlace(0);
        return line < lines.Count ? PlaceAt(Caret(place).Left, lines[line].Top + lines[line].Height / 2) : new CaretPlace(Text.Length, true);
    }

    public CaretPlace LineStart(CaretPlace place) => LineStart(LineOf(place));
    public CaretPlace LineEnd(CaretPlace place) => LineEnd(LineOf(place));

    CaretPlace LineStart(int line) => new(shaped.Starts[lines[line].First]);
    /// <summary>
    /// End is exclusive; where the next line starts at the same index, only the flag tells the two
    /// places apart.
    /// </summary>
    CaretPlace LineEnd(int line) => new(shaped.Starts[lines[line].End], true);
}

/*
 * Checks that the caret, clicks and selections agree with where TextLayout puts the letters, in
 * left-to-right, right-to-left and mixed text. The tests go both ways: from a point through
 * PlaceAt to a caret, and from an index through Caret or Selection to an area.
 */
namespace Engine.Tests;

public class CaretTests
{
    static readonly TextSettings settings = new() { Anchor = Anchor.UpperLeft, RichText = false };

    [Theory]
    [InlineData("Hello you")]
    [InlineData("سلام عليكم")]
    [InlineData("abc سلام 123 عالم def")]
    [InlineData("سلام abc 12")]
    [InlineData("two\nlines 👨‍👩‍👧‍👦 é")]
    public void AClickOnEitherHalfOfALetterFindsItsEdge(string text)
    {
        var layout = new TextLayout(text, settings, 1000);
        for (var i = 0; i < layout.Characters.Length; i++)
        {
            var letter = layout.Characters[i];
            // A letter without width has no halves to click on.
            if (letter.Width == 0) continue;
            var area = layout.RectOf(i);
            // Each click lands a quarter of the width inside the letter, clearly on one half.
            foreach (var (x, edge) in new[] { (area.Left + area.Width / 4, area.Left), (area.Right - area.Width / 4, area.Right) })
            {
                // The whole place goes back into Caret, not just its index: where directions meet,
                // one index can have two edges. In right-to-left text the left edge is the
                // letter's end, hence the two allowed indexes.
                var place = layout.PlaceAt(x, area.MidY);
                Assert.Equal(edge, layout.Caret(place).Left, 0.01f);
                Assert.Equal(area.Top, layout.Caret(place).Top);
                Assert.Contains(place.Index, new[] { letter.Start, letter.Start + letter.Length });
            }
        }
    }

    [Fact]
    public void TheCaretGoesWithTheReading()
    {
        static float[] Places(string text)
        {
            var layout = new TextLayout(text, settings);
            return [.. Enumerable.Range(0, text.Length + 1).Select(i => layout.Caret(new CaretPlace(i)).Left)];
        }
        var english = Places("word ");
        // Sorting allows equal neighbours, so the blank at the end needs its own check.
        Assert.Equal(english.Order(), english);
        Assert.True(english[5] > english[4], "a blank at the end moves the caret");
        var arabic = Places("سلام ");
        Assert.Equal(arabic.OrderDescending(), arabic);
        Assert.Equal(0, arabic[^1], 0.1f);

        var lines = new TextLayout("a\n", settings);
        Assert.Equal((0, lines.Lines[1].Top), (lines.Caret(new CaretPlace(2)).Left, lines.Caret(new CaretPlace(2)).Top));
    }

    [Fact]
    public void ASelectionFollowsTheLetters()
    {
        var layout = new TextLayout("abc سلام 12 def", settings);
        Assert.Single(layout.Selection(0, 3));
        Assert.Empty(layout.Selection(2, 2));
        // From inside the Latin word into the Arabic one: two areas, with the rest of the Arabic word between them.
        var split = layout.Selection(1, 6);
        // The range holds letters 1 to 5: 'bc', the blank and the first two Arabic letters, which
        // stand at the right end of their word.
        Assert.Equal(2, split.Count);
        Assert.True(split[0].Right < split[1].Left);
        Assert.Equal(layout.Width, layout.Selection(0, layout.Text.Length).Sum(area => area.Width), 2f);
        Assert.Equal(2, new TextLayout("one two", settings, 80).Selection(0, 7).Count);
    }
}

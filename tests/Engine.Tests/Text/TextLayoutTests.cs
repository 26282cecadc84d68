/*
 * Checks how TextLayout breaks, places, cuts and shrinks text. Most tests lay out the same text
 * twice, once free and once in a box, and compare the two, so they hold whatever the font
 * measures. LinesOf gives back the text of each line for the tests on breaking. The box is given
 * by width and height, while wrapping, overflow, balance and the smallest size come from the
 * settings.
 */
namespace Engine.Tests;

public class TextLayoutTests
{
    const string Long = "Strawberry and chocolate cake";
    const string ArabicName = "عبدالرحمن الطويل";

    static readonly TextSettings settings = new() { Anchor = Anchor.UpperLeft };
    static readonly float line = settings.LineHeight * settings.Size;

    [Fact]
    public void LinesBreakBetweenWordsAndStayInTheBox()
    {
        var layout = new TextLayout(Long + "\n\nEnd\n", settings, 300);
        // The blank at a break stays with the line before it, line feeds belong to no line, and
        // one at the very end opens an empty line.
        Assert.Equal(["Strawberry and ", "chocolate cake", "", "End", ""], LinesOf(layout));
        Assert.All(layout.Lines, line => Assert.InRange(line.Width, 0, 300));
        Assert.Equal(5 * line, layout.PreferredHeight, 0.1f);
        // The preferred width is that of the longest line without wrapping, so the box of 300 does
        // not change it.
        Assert.Equal(new TextLayout(Long, settings).Width, layout.PreferredWidth, 0.1f);
        // A word that is too long for any line is torn rather than lost.
        Assert.Equal("Strawberry", string.Concat(LinesOf(new TextLayout("Strawberry", settings, 90))));
    }

    [Fact]
    public void ABalancedTextHasNoShortLastLine()
    {
        const string Text = "Your account is still here, with everything in it.";
        // Five units short of the whole text, so that only the last word falls to a second line.
        var almost = new TextLayout(Text, settings).Width - 5;
        Assert.Equal("it.", LinesOf(new TextLayout(Text, settings, almost))[^1]);
        var layout = new TextLayout(Text, settings with { Balance = true }, almost);
        // Balancing evens out the lines but keeps their number at two.
        Assert.Equal(["Your account is still here, ", "with everything in it."], LinesOf(layout));
        Assert.Equal(LinesOf(new TextLayout("Strawberry", settings, 90)), LinesOf(new TextLayout("Strawberry", settings with { Balance = true }, 90)));
    }

    [Fact]
    public void ThePreferredSizeIsEnough()
    {
        foreach (var text in new[] { Long, "Größe: 12 ½", "سلام عليكم", "a 👨‍👩‍👧‍👦 b", "" })
        {
            var free = new TextLayout(text, settings);
            // The measured size is fed back as the box. With dots as overflow, a shortfall from
            // rounding would show up as a truncated text.
            var boxed = new TextLayout(text, settings with { Overflow = TextOverflow.Ellipsis }, free.PreferredWidth, free.PreferredHeight);
            Assert.False(boxed.Truncated, text);
            Assert.Single(boxed.Lines);
        }
    }

    [Theory]
    [InlineData(Anchor.UpperLeft, 0, 0)]
    [InlineData(Anchor.MiddleCenter, 0.5f, 0.5f)]
    [InlineData(Anchor.LowerRight, 1, 1)]
    [InlineData(Anchor.UpperRight, 1, 0)]
    public void TheAnchorPlacesTheText(Anchor anchor, float x, float y)
    {
        var layout = new TextLayout("Word", settings with { Anchor = anchor }, 500, 200);
        // The free room is shared out: none of it lies before the text at 0, half at 0.5 and all
        // of it at 1.
        Assert.Equal((500 - layout.Width) * x, layout.Lines[0].Left, 0.1f);
        Assert.Equal((200 - line) * y, layout.Lines[0].Top, 0.1f);
    }

    [Theory]
    [InlineData(Long)]
    [InlineData(ArabicName)]
    [InlineData("👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦")]
    public void ANameThatIsTooLongKeepsItsFirstLetters(string name)
    {
        var layout = new TextLayout(name, settings with { Wrap = false, Overflow = TextOverflow.Ellipsis }, 170);
        Assert.True(layout.Truncated);
        Assert.InRange(layout.Width, 100, 171);
        // The dots do not count as visible letters, so at least one letter of the name must be
        // missing.
        Assert.InRange(layout.VisibleCount, 2, TextElements.Count(name) - 1);
        Assert.All(layout.Characters[..layout.VisibleCount].ToArray(), letter => Assert.Equal(0, letter.Line));

        // The dots stand where reading ends.
        var dots = layout.Points[layout.Letters.IndexOf(layout.Characters.Length)].X;
        // The glyph of the dots carries the index just past the last character. Arabic reads to
        // the left, so only there do the dots stand left of the first letter.
        Assert.Equal(name == ArabicName, dots < layout.Characters[0].X);
    }

    [Theory]
    [InlineData(ArabicName)]
    [InlineData("ليلى 2024 Queen of words")]
    [InlineData("Maximilian von Hohenstein")]
    public void ACutTextNeverLeavesItsRoom(string name)
    {
        // Tries 49 widths from 60 to 396, so the cut falls at many different places, also where
        // directions change.
        for (var room = 60; room < 400; room += 7)
        {
            // The room may be another one than the box.
            var layout = new TextLayout(name, settings with { Wrap = false, Overflow = TextOverflow.Ellipsis, MaxWidth = room }, 1000);
            Assert.InRange(layout.Width, 0, room + 0.1f);
            Assert.InRange(layout.Points.Min(point => point.X), -0.1f, room);
            // A run may end with the letter spacing behind its last letter, so that much more is
            // allowed.
            Assert.InRange(layout.Runs.Max(run => run.Right), 0, room + 0.1f + settings.LetterSpacing * settings.Size);
        }
    }

    [Fact]
    public void TheLastLetterBeforeACutTakesItsFinalForm()
    {
        var cut = new TextLayout("سسسسسسسس", settings with { Wrap = false, Overflow = TextOverflow.Cut }, 150);
        var whole = new TextLayout(new string('س', cut.VisibleCount), settings);
        Assert.True(cut.Truncated);
        // A cut in the middle of a joined word has to be shaped again: keeping the old glyphs
        // would leave the last letter reaching for one that is gone.
        Assert.Equal(whole.Glyphs, cut.Glyphs);
    }

    [Fact]
    public void LinesBelowTheBoxAreCut()
    {
        var text = string.Join('\n', Enumerable.Range(1, 9));
        var cut = new TextLayout(text, settings with { Overflow = TextOverflow.Cut }, 100, 3.5f * line);
        // Only whole lines count, so 3.5 lines of room show three. Without a cut, all nine stay
        // and nothing is reported as truncated.
        Assert.Equal((3, true), (cut.Lines.Count, cut.Truncated));
        var shown = new TextLayout(text, settings, 100, 3.5f * line);
        Assert.Equal((9, false), (shown.Lines.Count, shown.Truncated));
    }

    [Fact]
    public void ATextShrinksUntilItFits()
    {
        var shrinking = settings with { Size = 60, MinSize = 20 };
        var layout = new TextLayout(Long, shrinking, 300, 120);
        Assert.InRange(layout.Size, 20, 59.5f);
        Assert.InRange(layout.ShownHeight, 60, 120.1f);
        // Shrinking goes before tearing: each line must end at a blank or at the end of the text,
        // never inside a word.
        Assert.All(LinesOf(layout), text => Assert.True(text == Long || text.EndsWith(' ') || text.EndsWith("cake"), text));

        // Half a unit more would be too much.
        var larger = new TextLayout(Long, settings with { Size = layout.Size + 0.5f }, 300);
        // Together with the checks above this shows that the size found is the largest in steps of
        // a half that fits.
        Assert.True(larger.PreferredHeight > 120 || larger.Width > 300);

        Assert.Equal(60, new TextLayout("Word", shrinking, 300, 120).Size);
        // At the smallest size shrinking stops, even if the text still does not fit.
        Assert.Equal(20, new TextLayout(Long + Long + Long, shrinking, 100, 30).Size);
        // The preferred width is measured at the full size of 60. Taken from the shrunk text, it
        // would keep a box small that was built from it.
        Assert.Equal(new TextLayout("Refrigerator", settings with { Size = 60 }).Width, new TextLayout("Refrigerator", shrinking, 120, 100).PreferredWidth, 0.1f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("\n")]
    [InlineData("\ud83d")]
    [InlineData("a\r\n\tb\0")]
    [InlineData("\u200f\u200d\ufe0f")]
    public void OddTextsAreLaidOut(string text)
    {
        foreach (var overflow in Enum.GetValues<TextOverflow>())
        {
            var layout = new TextLayout(text, settings with { Overflow = overflow }, 10, 10);
            // Odd characters may be replaced but not dropped, as indexes of carets and letters
            // count in the given text.
            Assert.Equal(text.Length, layout.Text.Length);
            // Even an empty text needs a caret that can be seen.
            Assert.True(layout.Caret(new CaretPlace(text.Length)).Height > 0);
            Assert.InRange(layout.PlaceAt(5, 5).Index, 0, text.Length);
        }
    }

    /// <summary>
    /// First and End count characters, which may be several chars long, so each is looked up in the
    /// text by its own start and length. End is exclusive.
    /// </summary>
    static List<string> LinesOf(TextLayout layout) => [.. layout.Lines.Select(line =>
        string.Concat(Enumerable.Range(line.First, line.End - line.First).Select(i => layout.Text.Substring(layout.Characters[i].Start, layout.Characters[i].Length))))];
}

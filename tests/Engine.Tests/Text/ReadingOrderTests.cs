/*
 * Checks in which order and with which glyphs TextLayout sets mixed Latin and Arabic text.
 * FromLeft turns a layout back into a string by sorting its letters by X, so order can be compared
 * as text, while glyphs are compared with what HarfBuzz gives for the same word and font. One test
 * listens to the shared log and has to leave it again.
 */
using System.Collections.Concurrent;
using System.Text;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine.Tests;

public class ReadingOrderTests
{
    static readonly TextSettings settings = new() { Anchor = Anchor.UpperLeft };

    // Latin letters stand for themselves; the right column is what the eye meets from left to right.
    [Theory]
    [InlineData("abc 123", "abc 123")]
    [InlineData("سلام", "مالس")]
    [InlineData("سلام 123 عالم", "ملاع 123 مالس")]
    [InlineData("abc سلام 123 عالم def", "abc ملاع 123 مالس def")]
    [InlineData("سلام abc عالم", "ملاع abc مالس")]
    [InlineData("سلام (abc)!", "!)abc( مالس")]
    [InlineData("Level سلام.", "Level مالس.")]
    public void LettersStandInReadingOrder(string text, string seen)
    {
        // Source characters are compared, not mirrored glyphs: in '!)abc(' the closing bracket of
        // the source stands on the left.
        var layout = new TextLayout(text, settings);
        Assert.Equal(seen, FromLeft(layout));
    }

    [Fact]
    public void TheDirectionCanBeGiven()
    {
        Assert.Equal("abc!", FromLeft(new TextLayout("abc!", settings)));
        // The exclamation mark has no direction of its own and follows the given one, while the
        // Latin word keeps its order.
        Assert.Equal("!abc", FromLeft(new TextLayout("abc!", settings with { Direction = TextDirection.RightToLeft })));
        Assert.Equal("abc مالس", FromLeft(new TextLayout("abc سلام", settings with { Direction = TextDirection.LeftToRight })));
    }

    [Fact]
    public void ArabicGlyphsAreThoseOfTheShaper()
    {
        const string Word = "السلام";
        // The second word changes colour after three letters. Single below demands that both words
        // still form one run, or the joins would break at the colour.
        var layout = new TextLayout($"Hi {Word} <color=#ff0000>{Word[..3]}</color>{Word[3..]}", settings);
        var arabic = layout.Runs.Single(run => run.Cursive);

        using var buffer = new Buffer();
        buffer.AddUtf16(Word);
        buffer.GuessSegmentProperties();
        arabic.Face.Shaper.Shape(buffer);
        // After shaping, Codepoint holds the glyph's number in the font, from left to right.
        var expected = buffer.GlyphInfos.Select(info => (ushort)info.Codepoint).ToArray();
        var isolated = Word.Reverse().Select(letter => arabic.Face.Shaper.TryGetNominalGlyph(letter, out var glyph) ? (ushort)glyph : (ushort)0);

        var glyphs = layout.Glyphs[arabic.Start..arabic.End];
        Assert.Equal(expected, glyphs[..expected.Length]);
        Assert.Equal(expected, glyphs[^expected.Length..]);
        // Without this the test would prove nothing for a font that has no joined forms.
        Assert.NotEqual(isolated, expected);
    }

    [Fact]
    public void JoinedScriptsTakeNoLetterSpacing()
    {
        float Widening(string text) =>
            new TextLayout(text, settings with { LetterSpacing = 0.5f }).Width - new TextLayout(text, settings with { LetterSpacing = 0 }).Width;
        Assert.Equal(0, Widening("سلام"), 0.01f);
        // Four letters have three gaps, and the spacing is a share of the size; none is added
        // behind the last letter.
        Assert.Equal(3 * 0.5f * settings.Size, Widening("abcd"), 0.5f);
    }

    [Fact]
    public void ALetterThatNoFontHasIsLoggedOnce()
    {
        var lines = new ConcurrentQueue<string>();
        void Listen(LogEntry entry) => lines.Enqueue(entry.Text);
        // The event is shared by the whole process and other threads may write to it, hence the
        // concurrent queue and the filter on the text below.
        Log.Written += Listen;
        var layout = new TextLayout("a\U0010fff0b\U0010fff1", settings);
        _ = new TextLayout("\U0010fff2", settings);
        Log.Written -= Listen;
        Assert.Equal(4, layout.VisibleCount);
        // The three missing letters lie in one block of 128 that starts at U+10FF80, so they give
        // one line together, even across two layouts.
        Assert.Single(lines, line => line.Contains("U+10FF80"));
    }

    /// <summary>
    /// Works for one line only, since X starts anew on each.
    /// </summary>
    static string FromLeft(TextLayout layout)
    {
        var seen = new StringBuilder();
        foreach (var letter in layout.Characters.ToArray().OrderBy(letter => letter.X)) seen.Append(layout.Text, letter.Start, letter.Length);
        return seen.ToString();
    }
}

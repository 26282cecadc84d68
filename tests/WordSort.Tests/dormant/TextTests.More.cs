/*
 * Checks colours, shortened content and bent or swelling letters of a text. The last test does not
 * draw: it hands letter quads straight to the arc component and measures what comes back.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class TextTests
{
    [Fact]
    public void Colours_come_as_html_and_wrong_ones_change_nothing()
    {
        var text = Make("Gold");
        text.SetFontColor("#ff000080");
        // Can't be read as a colour, so the half-transparent red stays.
        text.SetFontColor("no colour");
        Assert.Equal("#ff000080", text.Color.ToString());
        text.SetFontColor("blue");
        Assert.Equal("#0000ff", text.Color.ToString());
        // In a gradient the unreadable second colour comes out as white and the other three still
        // apply.
        text.SetFontGradientColor("#ff0000", "#ff", "#0000ff", "black");
        Assert.Equal(new TextGradient(new(1, 0, 0), Color.White, new(0, 0, 1), Color.Black), text.Gradient);
    }

    /// <summary>
    /// The count includes the ellipsis: 4 leaves three letters and "…", while 0 still shows "…".
    /// The emoji takes two chars, so a cut after two would split it, and it is dropped whole.
    /// </summary>
    [Theory]
    [InlineData("abcdef", 4, "abc…")]
    [InlineData("abcdef", 6, "abcdef")]
    [InlineData("abcdef", 0, "…")]
    [InlineData("a😀bc", 3, "a…")]
    public void A_text_is_cut_to_a_count(string content, int most, string expected)
    {
        var text = Make("");
        text.SetEllipsisText(content, most);
        Assert.Equal(expected, text.Content);
    }

    [Fact]
    public void A_text_is_cut_to_its_box()
    {
        var text = Make("");
        text.Wrap = false;
        text.SetEllipsisText("Short");
        Assert.Equal("Short", text.Content);
        const string Long = "A name that is much too long for its place";
        // Makes sure that the name really is too wide, or the cut below would prove nothing.
        Assert.True(text.GetPreferredWidth(Long) > 300);
        text.SetEllipsisText(Long);
        Assert.StartsWith(text.Content[..^1], Long);
        Assert.EndsWith("…", text.Content);
        // The lower bound catches a cut that takes away far more than needed.
        Assert.InRange(text.PreferredWidth, 200, 310);
    }

    [Fact]
    public void Letters_bend_and_some_may_swell()
    {
        var arc = Make("nine gold").Owner.Add<UIArcText>();
        // There are nine letters, 0 to 8. An end past the last is accepted; a start at 9, an end
        // before its start and a missing word are not.
        Assert.True(arc.PopRange(3, 100));
        Assert.False(arc.PopRange(9, 12));
        Assert.False(arc.PopRange(5, 4));
        Assert.False(arc.PopWord("silver"));
        var flat = Letters(0);
        var bent = Letters(300);
        // The middle stays, both ends go down.
        Assert.Equal(flat[4].Y, bent[4].Y, 1f);
        // Y grows downwards here, so a larger value is lower.
        Assert.True(bent[0].Y > flat[0].Y + 5 && bent[8].Y > flat[8].Y + 5);

        Assert.True(arc.PopWord("gold"));
        // Measured before any time passes. The last word is 1.2 times as wide after 0.125 seconds
        // and back to rest after 0.325, while the first letter keeps its width.
        var rest = Widths();
        stage.Game.Run(0.125);
        var swollen = Widths();
        Assert.Equal(rest[0], swollen[0], 0.01f);
        Assert.Equal(rest[^1] * 1.2f, swollen[^1], 0.1f);
        stage.Game.Run(0.2);
        Assert.Equal(rest, Widths());

        // Measures along the top edge, so a turned letter still gives its true width.
        List<float> Widths() => [.. Change().Select(letter => SkiaSharp.SKPoint.Distance(letter.TopLeft, letter.TopRight))];

        Dictionary<int, SkiaSharp.SKPoint> Letters(float radius)
        {
            arc.Radius = radius;
            return Change().ToDictionary(letter => letter.Letter, letter => letter.Center);
        }

        // Builds fresh flat quads from the layout on each call and lets the arc change them in
        // place, so one bend never adds to another.
        TextQuad[] Change()
        {
            var layout = arc.Get<UIText>()!.Layout;
            var letters = new TextQuad[layout.Characters.Length];
            for (var i = 0; i < letters.Length; i++)
            {
                var (left, right) = (layout.Characters[i].X, layout.Characters[i].X + layout.Characters[i].Width);
                letters[i] = new() { Letter = i, TopLeft = new(left, 0), TopRight = new(right, 0), BottomLeft = new(left, 40), BottomRight = new(right, 40) };
            }
            arc.Change(letters, layout);
            return letters;
        }
    }
}

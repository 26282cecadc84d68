/*
 * Checks how TextLayout reads tags: which ones vanish from the text, which letters they style, and
 * where links and pictures end up. Indexes count in the shown text, after the tags are gone.
 * Pictures takes the place of a real source of images and records what TextPicture asks it to
 * draw.
 */
using SkiaSharp;

namespace Engine.Tests;

public class RichTextTests
{
    static readonly TextSettings settings = new() { Anchor = Anchor.UpperLeft, Size = 40 };

    sealed class Pictures : ITextPictures
    {
        public readonly List<(string Name, SKRect Area)> Drawn = [];

        /// <summary>
        /// The coin is twice as wide as high. Null means an unknown picture, and its tag then stays
        /// in the text as written.
        /// </summary>
        public float? Aspect(string name) => name == "props/coin" ? 2 : null;

        public void Draw(SKCanvas canvas, string name, SKRect area) => Drawn.Add((name, area));
    }

    /// <summary>
    /// A tag stays visible if its name or value is unknown, if it closes what was never opened, or
    /// if it is unfinished. Crossed tags still vanish.
    /// </summary>
    [Theory]
    [InlineData("a <b>b</b> <i>c</i> <u>d</u>", "a b c d")]
    [InlineData("<color=#ff0000>red</color> <size=60>big</size> <size=50%>small</size>", "red big small")]
    [InlineData("<link>one</link> <link=\"two\">2</link>", "one 2")]
    [InlineData("<b><i>crossed</b></i>", "crossed")]
    [InlineData("1 < 2 and 3 > 2", "1 < 2 and 3 > 2")]
    [InlineData("<wave>no</wave> <color=reddish>no</color>", "<wave>no</wave> <color=reddish>no</color>")]
    [InlineData("</b> <size=-3> <size=NaN> <b", "</b> <size=-3> <size=NaN> <b")]
    [InlineData("<<b>x</b>", "<x")]
    [InlineData("<sprite=\"props/none\">", "<sprite=\"props/none\">")]
    public void OnlyKnownTagsVanish(string source, string shown)
    {
        Assert.Equal(shown, new TextLayout(source, settings, pictures: new Pictures()).Text);
        Assert.Equal(source, new TextLayout(source, settings with { RichText = false }).Text);
    }

    [Fact]
    public void TagsChangeTheirLettersOnly()
    {
        // Shown is 'abcde'. The tags overlap: red covers b and c, bold covers c and d, so closing
        // the colour must leave bold open.
        var layout = new TextLayout("a<color=#ff0000>b<b>c</color>d</b><size=200%>e</size>", settings);
        Color? red = Color.Parse("#ff0000");
        Assert.Equal([null, red, red, null, null], Enumerable.Range(0, 5).Select(i => layout.StyleOf(i).Color));
        Assert.Equal([false, false, true, true, false], Enumerable.Range(0, 5).Select(i => layout.StyleOf(i).Bold));
        Assert.Equal(2 * settings.Size, layout.Runs[^1].Size);
        // The largest letter sets the height of its line: 200% of 40 is 80, times the line height.
        Assert.Equal(2 * settings.Size * settings.LineHeight, layout.Lines[0].Height, 0.01f);
    }

    [Fact]
    public void LinksAreFoundByPoint()
    {
        var layout = new TextLayout("Read the <link=\"terms\">terms of service</link> and the <link>privacy policy</link>.", settings, 330);
        // A link without a name is kept under an empty one, so LinkAt, which answers with a place
        // in this list, can still tell it from -1 for no link.
        Assert.Equal(["terms", ""], layout.Links);
        int LinkOf(string word)
        {
            // The second letter is taken, so the point lies well inside the word and not at the
            // link's edge.
            var area = layout.RectOf(layout.Text.IndexOf(word, StringComparison.Ordinal) + 1);
            return layout.LinkAt(area.MidX, area.MidY);
        }
        Assert.Equal([-1, 0, 0, -1, 1, 1], new[] { "Read", "terms", "service", "and", "privacy", "policy" }.Select(LinkOf));
        Assert.Equal(-1, layout.LinkAt(-5, 10));
    }

    [Fact]
    public void PicturesStandBetweenLetters()
    {
        var pictures = new Pictures();
        var layout = new TextLayout("Win <sprite=\"props/coin\"><sprite=\"props/coin\"> now", settings, pictures: pictures);
        using var surface = SKSurface.Create(new SKImageInfo(400, 60));
        using var picture = new TextPicture();
        // The layout only reserves room; the pictures are asked to draw here.
        picture.Draw(surface.Canvas, layout, TextPaint.Default, Color.White);

        Assert.Equal(2, pictures.Drawn.Count);
        var (first, second) = (pictures.Drawn[0].Area, pictures.Drawn[1].Area);
        // The width follows from the aspect of 2, and the two pictures touch without a gap.
        Assert.Equal(2 * first.Height, first.Width, 0.01f);
        Assert.Equal(first.Right, second.Left, 0.01f);
        Assert.True(layout.RectOf(2).Right <= first.Left && second.Right <= layout.RectOf(7).Left);
    }
}

/*
 * Checks by pixels how a laid-out text is painted, either whole through TextPicture or letter by
 * letter through TextLetters, whose Prepare must come before Draw. Shot paints on a black surface
 * of 200 by 80 units and returns the pixels. All tests share one layout of four plain strokes.
 * Both painters keep what they made between draws, so several tests depend on the order of their
 * calls.
 */
using SkiaSharp;

namespace Engine.Tests;

public class TextPictureTests
{
    static readonly TextLayout layout = new("IIII", new TextSettings { Size = 60, Anchor = Anchor.UpperLeft });
    /// <summary>
    /// The outline is blue, so the red channel alone tells a white letter (255) from outline and
    /// background (0).
    /// </summary>
    static readonly TextPaint paint = new() { Outline = 0.1f, OutlineColor = Color.Parse("#0000ff") };

    [Fact]
    public void AStandingTextCostsNoMemory()
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 80));
        using var picture = new TextPicture();
        using var letters = new TextLetters();
        void Draw()
        {
            picture.Draw(surface.Canvas, layout, paint, Color.White);
            letters.Prepare(surface.Canvas, layout, paint, Color.White);
            letters.Draw(surface.Canvas);
        }
        // The first draw may allocate, as it fills what is kept; the hundred after it may not take
        // a single managed byte on this thread.
        Draw();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Draw();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2.5f)]
    public void LettersLookTheSameAloneAndTogether(float scale)
    {
        using var picture = new TextPicture();
        using var letters = new TextLetters();
        var together = Shot(scale, canvas => picture.Draw(canvas, layout, paint, Color.White));
        var alone = Shot(scale, canvas =>
        {
            letters.Prepare(canvas, layout, paint, Color.White);
            letters.Draw(canvas);
        });
        // Two empty pictures would be alike as well, so something white must be there first.
        Assert.Contains(together, pixel => pixel == SKColors.White);
        // One pixel in a thousand may differ clearly: 16 at scale 1, 100 at scale 2.5.
        Assert.InRange(together.Zip(alone).Count(pair => Math.Abs(pair.First.Red - pair.Second.Red) > 24), 0, together.Length / 1000);
    }

    [Fact]
    public void ATextAsASpriteStaysSharpAtAnySize()
    {
        var sprite = layout.ToSprite("letters");
        var pixels = Shot(1, canvas =>
        {
            canvas.Scale(200 / sprite.Size.Width, 80 / sprite.Size.Height);
            canvas.DrawPicture(sprite.Picture);
        });
        // The row through the middle crosses each of the four strokes once, giving four steps from
        // dark to bright. Few grey pixels, at most four a letter, mean sharp edges.
        var row = pixels[(40 * 200)..(41 * 200)];
        Assert.Equal(4, row.Zip(row.Skip(1)).Count(pair => pair.First.Red < 128 && pair.Second.Red >= 128));
        Assert.InRange(row.Count(pixel => pixel.Red is > 30 and < 225), 0, 16);
    }

    [Fact]
    public void ColoursChangeAndAFadedTextShowsNoOutlineThroughItsLetters()
    {
        using var picture = new TextPicture();
        var letter = layout.RectOf(1);
        SKColor Middle(Color color, TextPaint? other = null) =>
            Shot(1, canvas => picture.Draw(canvas, layout, other ?? paint, color))[(int)letter.MidY * 200 + (int)(letter.MidX - 0.5f)];

        Assert.Equal(new SKColor(255, 255, 255), Middle(Color.White));
        Assert.Equal(new SKColor(255, 0, 0), Middle(Color.Parse("#ff0000")));
        Assert.Equal(new SKColor(0, 255, 0), Middle(Color.Parse("#00ff00")));
        // Half-transparent red over black gives 128, 0, 0. Any blue would be the outline showing
        // through the letter.
        Assert.Equal((128, 0, 0), (Middle(new Color(1, 0, 0, 0.5f)).Red, Middle(new Color(1, 0, 0, 0.5f)).Green, Middle(new Color(1, 0, 0, 0.5f)).Blue));
        var red = new TextGradient(Color.Parse("#ff0000"), Color.Parse("#ff0000"), Color.Parse("#ff0000"), Color.Parse("#ff0000"));
        Assert.Equal(new SKColor(255, 0, 0), Middle(Color.White, paint with { Gradient = red }));
        Assert.Equal(new SKColor(255, 0, 0), Middle(Color.White, paint with { Gradient = red with { PerLetter = true } }));
    }

    [Fact]
    public void AStretchedTextIsPaintedAgainOnceItsScaleRests()
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 80));
        using var picture = new TextPicture();
        var sharp = new List<bool>();
        foreach (var scale in new[] { 1f, 1.2f, 1.4f, 1.4f, 1.4f, 1f, 1f })
        {
            surface.Canvas.Save();
            surface.Canvas.Scale(scale);
            picture.Draw(surface.Canvas, layout, paint, Color.White);
            surface.Canvas.Restore();
            sharp.Add(picture.Sharp);
        }
        // A new scale only stretches the kept picture; the second draw in a row at one scale
        // paints it again. So 1.2 and the first 1.4 are not sharp, and the next 1.4 is.
        Assert.Equal([true, false, false, true, true, false, true], sharp);
    }

    [Fact]
    public void ATextCanBeReadWhileItGrowsFromNothing()
    {
        using var growing = new TextPicture();
        using var exact = new TextPicture();
        SKColor[] grown = [];
        // No scale comes twice, so the text never rests. At 0.05 the surface has only 10 by 4
        // pixels; a picture from then, stretched to full size, would be a blur.
        foreach (var scale in new[] { 0.05f, 0.2f, 0.5f, 0.8f, 1 }) grown = Shot(scale, canvas => growing.Draw(canvas, layout, paint, Color.White));
        var sharp = Shot(1, canvas => exact.Draw(canvas, layout, paint, Color.White));

        // The last draw is still a stretched one, yet its red may differ from the exact picture by
        // 3 on average at most.
        Assert.False(growing.Sharp);
        Assert.InRange(grown.Zip(sharp, (a, b) => Math.Abs(a.Red - b.Red)).Average(), 0, 3);
    }

    [Fact]
    public void AMovedLetterTakesOnlyItself()
    {
        using var letters = new TextLetters();
        var plain = TextPaint.Default;
        SKColor[] Draw() => Shot(1, canvas =>
        {
            letters.Prepare(canvas, layout, plain, Color.White);
            letters.Draw(canvas);
        });
        // Counts the bright pixels in an area. The width of 200 in the index holds only for shots
        // at scale 1.
        static int Lit(SKColor[] shot, SKRect area)
        {
            var lit = 0;
            for (var y = (int)area.Top; y < area.Bottom; y++)
                for (var x = (int)area.Left; x < area.Right; x++) lit += shot[y * 200 + x].Red > 128 ? 1 : 0;
            return lit;
        }
        // The first draw creates the quads that are moved next. Prepare runs again in the second
        // draw and must keep the move, as nothing else has changed.
        Draw();
        letters.Quads[1].Transform(SKMatrix.CreateTranslation(90, 0));
        var moved = Draw();
        Assert.Equal(0, Lit(moved, layout.RectOf(1)));
        Assert.Equal(Lit(moved, layout.RectOf(0)), Lit(moved, layout.RectOf(2)), 20d);
        var target = layout.RectOf(1);
        target.Offset(90, 0);
        Assert.Equal(Lit(moved, layout.RectOf(0)), Lit(moved, target), 20d);
        // Puts the letters back in their places, so the second one is lit again where the layout
        // has it.
        letters.Flatten();
        Assert.True(Lit(Draw(), layout.RectOf(1)) > 100);
    }

    /// <summary>
    /// The surface grows with the scale, so the same part of the text is seen at any size. Pixels
    /// come row by row from the top.
    /// </summary>
    static SKColor[] Shot(float scale, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(200 * scale), (int)(80 * scale)));
        surface.Canvas.Clear(SKColors.Black);
        surface.Canvas.Scale(scale);
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var bitmap = SKBitmap.FromImage(image);
        return bitmap.Pixels;
    }
}

/*
 * Puts each word on a tile that has just held another hyphenated one, so a line count left from
 * before would show, and checks the breaks.
 */
using Engine;

namespace WordSort.Tests;

public sealed class TileWordTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Yo-yo", 1)]
    [InlineData("Strikethrough", 1)]
    [InlineData("Sea lion", 2)]
    [InlineData("Double-spaced", 2)]
    [InlineData("Hot-water bottle", 2)]
    [InlineData("Three-legged-race", 2)]
    public void A_word_breaks_at_a_hyphen_only_when_it_would_be_small(string word, int lines)
    {
        var tile = SceneObject.Create("tile").Add<TileWord>();
        // Tiles are used again.
        tile.Content = "Razzle-dazzle";
        tile.Content = word;
        Assert.Equal(lines, tile.Layout.Lines.Count);
        // Two lines must buy letters of size 38 or more; an unbroken word may have any size.
        Assert.True(lines == 1 || tile.Size >= 38, $"{tile.Size}");
    }
}

/*
 * Checks how wide a text counts when shown and when wrapped, and where WrapText breaks it.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class EngineHelperTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The zero-width space counts 0 when shown but 2 when wrapped, so with the "a" it makes 1 and
    /// 3.
    /// </summary>
    [Theory]
    [InlineData("ab", 2, 2)]
    [InlineData("陶器", 4, 4)]
    [InlineData("🐈", 2, 2)]
    [InlineData("\u200Ba", 1, 3)]
    [InlineData("سلام", 4, 4)]
    public void Wide_letters_count_twice_and_unseen_ones_not(string text, int shown, int wrapped) =>
        Assert.Equal((shown, wrapped), (EngineHelper.CountDisplayWidth(text), EngineHelper.CountWrapWidth(text)));

    /// <summary>
    /// A blank at a break stays on its line without counting: "a clay " fits into 6. Longer words
    /// are cut, and a joined family of three emoji fills 6 as one letter.
    /// </summary>
    [Theory]
    [InlineData("", 4, "")]
    [InlineData("abcdefghi", 4, "abcd|efgh|i")]
    [InlineData("a clay pot", 6, "a clay |pot")]
    [InlineData("one two three", 7, "one two |three")]
    [InlineData("of Keramikwerkstatt", 8, "of |Keramikw|erkstatt")]
    [InlineData("👩‍👩‍👧👩‍👩‍👧", 6, "👩‍👩‍👧|👩‍👩‍👧")]
    public void No_line_is_longer_than_asked_and_no_letter_is_broken(string text, int width, string lines) =>
        Assert.Equal(lines.Replace('|', '\n'), EngineHelper.WrapText(text, width));
}

/*
 * Checks that TextElements counts and cuts by what a reader sees as one letter, not by chars.
 */
namespace Engine.Tests;

public class TextElementsTests
{
    const string Family = "👨‍👩‍👧‍👦";

    /// <summary>
    /// The dots appear only if something was cut: four letters of four stay as they are.
    /// </summary>
    [Theory]
    [InlineData("abcdef", 4, "abcd…")]
    [InlineData("abcd", 4, "abcd")]
    [InlineData("ab", 0, "…")]
    [InlineData("", 3, "")]
    [InlineData("a" + Family + "b", 2, "a" + Family + "…")]
    [InlineData("🇩🇪🇫🇷🇪🇬", 2, "🇩🇪🇫🇷…")]
    [InlineData("e\u0301a", 1, "e\u0301…")]
    [InlineData("سلام", 2, "سل…")]
    public void WholeLettersAreKept(string text, int count, string expected) => Assert.Equal(expected, TextElements.Cut(text, count, "…"));

    [Fact]
    public void JoinedEmojiCountOnce() => Assert.Equal(3, TextElements.Count("a" + Family + "b"));
}

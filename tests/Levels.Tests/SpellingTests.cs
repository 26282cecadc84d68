/*
 * Tests how two words compare once Spelling.Key has prepared both: as one word, as a general word
 * within a special one, or as a confusing pair.
 */
namespace Levels.Tests;

public class SpellingTests
{
    [Theory]
    [InlineData("Berry", "Berries")]
    [InlineData("Cookie", "Cookies")]
    [InlineData("Glass", "Glasses")]
    [InlineData("Crème brûlée", "Creme brulee")]
    [InlineData("Tea bag", "Teabags")]
    [InlineData("Yogurt", "Yoghurt")]
    [InlineData("Centre", "Center")]
    public void Sees_one_word_in_two_spellings(string a, string b) => Assert.True(Spelling.Same(Spelling.Key(a), Spelling.Key(b)));

    /// <summary>
    /// The general word has to end the special one, so cream cheese is no kind of cream. Matching
    /// last letters alone are not enough, as Football and All show.
    /// </summary>
    [Theory]
    [InlineData("Ice cream", "Cream", true)]
    [InlineData("Raincoat", "Coats", true)]
    [InlineData("Cream cheese", "Cream", false)]
    [InlineData("Football", "All", false)]
    public void Sees_the_general_word_in_a_special_one(string word, string general, bool kindOf) =>
        Assert.Equal(kindOf, Spelling.KindOf(Spelling.Key(word), Spelling.Key(general)));

    [Theory]
    [InlineData("Cream cheese", "Cream", true)]
    [InlineData("Ice cream", "Ice skate", false)]
    [InlineData("Lemon", "Melon", false)]
    [InlineData("Bus", "Business", false)]
    public void Sees_words_that_look_like_a_pair(string a, string b, bool clash) =>
        Assert.Equal(clash, Spelling.Clash(Spelling.Key(a), Spelling.Key(b)));
}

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
    public void SeesOneWordInTwoSpellings(string a, string b) => Assert.True(Spelling.Same(Spelling.Key(a), Spelling.Key(b)));

    [Theory]
    [InlineData("Ice cream", "Cream", true)]
    [InlineData("Raincoat", "Coats", true)]
    [InlineData("Cream cheese", "Cream", false)]
    [InlineData("Football", "All", false)]
    public void SeesTheGeneralWordInASpecialOne(string word, string general, bool kindOf) =>
        Assert.Equal(kindOf, Spelling.KindOf(Spelling.Key(word), Spelling.Key(general)));

    [Theory]
    [InlineData("Cream cheese", "Cream", true)]
    [InlineData("Ice cream", "Ice skate", false)]
    [InlineData("Lemon", "Melon", false)]
    [InlineData("Bus", "Business", false)]
    public void SeesWordsThatLookLikeAPair(string a, string b, bool clash) =>
        Assert.Equal(clash, Spelling.Clash(Spelling.Key(a), Spelling.Key(b)));
}

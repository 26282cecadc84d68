/*
 * Tests wordplay rules that turn a word into an answer, first on a single Trick and then through a
 * whole bank.
 */
namespace Levels.Tests;

public class TrickTests
{
    /// <summary>
    /// A word that is itself an answer gives null. Lino is an anagram of lion but differs in more
    /// than one letter, so it is no typo.
    /// </summary>
    [Theory]
    [InlineData("typo:", "House", "mouse")]
    [InlineData("typo:", "Lioness", null)]
    [InlineData("typo:", "Mouse", null)]
    [InlineData("typo:", "Lino", null)]
    [InlineData("anagram:", "Loin", "lion")]
    [InlineData("anagram:", "Lion", null)]
    [InlineData("backwards:", "Flow", "wolf")]
    [InlineData("backwards:", "Wolf", null)]
    [InlineData("backwards:", "Fowl", null)]
    public void Finds_the_answer_that_a_word_turns_into(string trick, string word, string? answer) =>
        Assert.Equal(answer, new Trick(Trick.Traces[trick], ["Mouse", "Lion", "Wolf"]).Turn(word));

    /// <summary>Nobody listed "Filly" among the silly words: the rule finds it, and the word that has no answer.</summary>
    [Fact]
    public void Belongs_to_the_category_wherever_the_word_stands()
    {
        var reader = new BankReader();
        reader.Read("""
            [Foals] 1
            Filly, Colt, Horse, Pony, Mare, Stallion, Mule, Donkey
            [Animals with a typo] 5 open
            House, Worse, Bolt, Bony, Care, Dole, Monkey, Zebra
            typo: [Foals], Mole
            [Moods] 1
            Silly, Happy, Glad, Angry, Merry, Jolly, Bored, Calm
            """, "wordplay.txt");
        // Foals and Mole supply the answers: Bolt gives colt and Dole gives mole. Zebra gives
        // none, which is the one fault expected.
        var bank = reader.Finish();
        Assert.Contains("\"Zebra\" is not like the others", Assert.Single(reader.Faults));
        Assert.Equal("filly", bank.Find("Animals with a typo")!.Match("Silly"));
        // The indexes are Moods, its first word Silly, and the typo category, which does not list
        // that word.
        Assert.True(new Fits(bank).Others[2][0][1]);
    }
}

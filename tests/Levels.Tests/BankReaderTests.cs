/*
 * Checks how text files with word categories are read into a bank and which faults are reported. A
 * test passes the text and a file name to a BankReader, adds overlaps or pulls if needed and calls
 * Finish, after which Faults holds the messages. These start with file and line, as in
 * "farm.txt(3): error". Expect does this for categories and overlaps, and the pulls have a test
 * that calls the reader itself.
 */
namespace Levels.Tests;

public class BankReaderTests
{
    /// <summary>
    /// Enough words for a category, and none that raises a fault by itself, so a test sees the
    /// fault it adds.
    /// </summary>
    const string EightWords = "Ant, Bee, Cow, Dog, Emu, Fox, Gnu, Hen";

    [Fact]
    public void Reads_all_that_a_category_says_and_what_others_share_with_it()
    {
        var reader = new BankReader();
        // Pasta shapes names two categories that are defined only further down, so names may point
        // ahead.
        reader.Read($"""
            # Shapes one can eat
            [Pasta shapes] 2
            Penne, Orzo, Tortellini, Shell, Macaroni, Rigatoni, Bow tie, Fusilli
            like: [aeiou]
            holds: Grains
            avoid: Beach finds
            day: Easter

            [Grains] 1 open
            {EightWords}
            [Beach finds] 5 plain
            {EightWords}
            """, "food.txt");
        reader.ReadOverlaps("""
            # Shells lie on beaches
            [Grains]: Beach finds
            Shell: Beach finds, Grains
            """, "overlaps.txt");
        reader.ReadPulls("Ant, Shell: Beach finds, Grains", "pulls.txt");
        var bank = reader.Finish();

        Assert.Empty(reader.Faults);
        var pasta = bank.Find("Pasta shapes")!;
        // The theme is the file name without its extension. "Bow tie" counts as one word.
        Assert.Equal(("food", 2, false, 8), (pasta.Theme, pasta.Difficulty, pasta.Open, pasta.Words.Count));
        // Match returns the first part of the word that fits the pattern, or null. Accents don't
        // matter to it: é is found as "e".
        Assert.Equal(("a", "e", null), (pasta.Match("Ravioli"), pasta.Match("Psst é"), pasta.Match("Pfft")));
        Assert.Equal(["Beach finds"], pasta.Avoid);
        Assert.Equal(Feast.Easter, pasta.Feast);
        // Whole gives the category itself and then those it holds.
        Assert.Equal(["Pasta shapes", "Grains"], bank.Whole(pasta).Select(c => c.Name));
        var grains = bank.Find("Grains")!;
        Assert.Equal((true, false), (grains.Open, grains.Plain));
        Assert.True(bank.Find("Beach finds")!.Plain);
        // The two kinds of line in the overlaps meet here: "Shell: ..." makes the word a guest of
        // the categories after the colon, while "[Grains]: ..." adds to what the category avoids.
        Assert.Equal(["Shell"], grains.Guests);
        Assert.Equal(["Beach finds"], grains.Avoid);
        var pull = Assert.Single(bank.Pulls);
        Assert.Equal(["Ant", "Shell"], pull.Words);
        Assert.Equal(["Beach finds", "Grains"], pull.Categories);
    }

    /// <summary>
    /// A fault in a single line is reported at that line, one in the category as a whole, such as
    /// too few words, at its heading. A category given twice is reported at the second heading, and
    /// the names are compared without regard to case. "Hens" counts as "Hen" again. "Fox" fails the
    /// pattern because it ends with x. "Bluebell" gives "Blue things" away although it only begins
    /// with that word.
    /// </summary>
    [Theory]
    [InlineData("Ant, Bee", 1, "before the first category")]
    [InlineData("[Farm] 6\n" + EightWords, 1, "difficulty from 1 to 5")]
    [InlineData("[A name that is far too long] 1\n" + EightWords, 1, "longer than 22")]
    [InlineData("[Farm] 1\nAnt, Bee", 1, "has 2 words")]
    [InlineData("[Farm] 1\n" + EightWords + ", Hens", 1, "\"Hen\" twice")]
    [InlineData("[Farm] 1\n" + EightWords + "\n[farm] 1\n" + EightWords, 3, "twice")]
    [InlineData("[Farm] 1\n" + EightWords + ", Hippopotamusworld", 2, "does not fit a tile")]
    [InlineData("[Farm] 1\n" + EightWords + ", Cats and dogs", 2, "does not fit a tile")]
    [InlineData("[Farm] 1\n" + EightWords + "\navoid: Zoo", 3, "no category \"Zoo\"")]
    [InlineData("[Farm] 1\n" + EightWords + "\nlike: (", 3, "")]
    [InlineData("[Farm] 1\n" + EightWords + "\ntypo: [Zoo]", 3, "no category \"Zoo\"")]
    [InlineData("[Farm] 1\n" + EightWords + "\nday: Xmas", 3, "\"Xmas\" is not one of")]
    [InlineData("[Farm] 1\n" + EightWords + "\nlike: [^x]$", 1, "\"Fox\" is not like the others")]
    [InlineData("[Farm animals] 1\n" + EightWords + ", Farm cat", 1, "\"Farm cat\" gives \"Farm animals\" away")]
    [InlineData("[Blue things] 1\n" + EightWords + ", Bluebell", 1, "\"Bluebell\" gives \"Blue things\" away")]
    public void Names_a_fault_and_its_line(string text, int line, string fault) => Expect(text, "", $"farm.txt({line}): error", fault);

    /// <summary>
    /// The counterpart to the giveaways above. "Osprey" has "prey" in it and passes as it stands,
    /// "Pasteur" comes with a chance line that names it, and "Overnight" is read from wordplay.txt.
    /// The line break in the second row puts the chance line after the list of words.
    /// </summary>
    [Theory]
    [InlineData("Birds of prey", "Osprey")]
    [InlineData("Scientists of the past", "Pasteur\nchance: Pasteur")]
    [InlineData("Rhymes with night", "Overnight", "wordplay.txt")]
    public void Lets_a_word_have_the_letters_of_its_category(string name, string word, string file = "farm.txt")
    {
        var reader = new BankReader();
        reader.Read($"[{name}] 1\n{EightWords}, {word}", file);
        reader.Finish();
        Assert.Empty(reader.Faults);
    }

    /// <summary>
    /// The name is looked up on both sides of the colon, in brackets as a category and without them
    /// as a word.
    /// </summary>
    [Theory]
    [InlineData("Ant", "a colon and categories")]
    [InlineData("Ant: Zoo", "no category \"Zoo\"")]
    [InlineData("[Zoo]: Farm", "no category \"Zoo\"")]
    [InlineData("Aardvark: Farm", "no category has the word \"Aardvark\"")]
    public void Names_a_fault_in_the_overlaps(string overlap, string fault) =>
        Expect("[Farm] 1\n" + EightWords, overlap, "overlaps.txt(1): error", fault);

    [Theory]
    [InlineData("Ant", "a colon and the categories")]
    [InlineData("Ant: Zoo", "no category \"Zoo\"")]
    [InlineData("Ant, Aardvark: Farm", "no category has the word \"Aardvark\"")]
    public void Names_a_fault_in_the_pulls(string pull, string fault)
    {
        var reader = new BankReader();
        reader.Read("[Farm] 1\n" + EightWords, "farm.txt");
        reader.ReadPulls(pull, "pulls.txt");
        reader.Finish();
        // Finish has to come first, as in the other tests. The line number is that of the pulls,
        // not of the category file.
        Assert.Contains(reader.Faults, f => f.StartsWith("pulls.txt(1): error") && f.Contains(fault));
    }

    static void Expect(string text, string overlaps, string place, string fault)
    {
        var reader = new BankReader();
        reader.Read(text, "farm.txt");
        reader.ReadOverlaps(overlaps, "overlaps.txt");
        reader.Finish();
        // Looks for one fault with the right place and text, so further faults may stand beside
        // it.
        Assert.Contains(reader.Faults, f => f.StartsWith(place) && f.Contains(fault));
    }
}

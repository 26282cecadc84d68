namespace Levels.Tests;

public class BankReaderTests
{
    const string EightWords = "Ant, Bee, Cow, Dog, Emu, Fox, Gnu, Hen";

    [Fact]
    public void ReadsEverythingThatACategorySays()
    {
        var reader = new BankReader();
        reader.Read($"""
            # Shapes one can eat
            [Pasta shapes] 2
            Penne, Orzo (Grains), Shell (Beach finds; Grains),
            Macaroni, Rigatoni, Linguine, Bow tie, Fusilli
            also: Elbow, Ditali
            like: ^tort
            holds: Grains
            avoid: Beach finds

            [Grains] 1 open
            {EightWords}
            [Beach finds] 5
            {EightWords}
            """, "food.txt");
        var bank = reader.Finish();

        Assert.Empty(reader.Faults);
        var pasta = bank.Find("Pasta shapes")!;
        Assert.Equal(("food", 2, false, 8), (pasta.Theme, pasta.Difficulty, pasta.Open, pasta.Words.Count));
        Assert.Equal(["Beach finds", "Grains"], pasta.Words[2].AlsoIn);
        Assert.Equal(["Elbow", "Ditali"], pasta.Also);
        Assert.Matches(pasta.Pattern!, "Tortellini");
        Assert.Equal(["Beach finds"], pasta.Avoid);
        Assert.Equal(["Pasta shapes", "Grains"], bank.Whole(pasta).Select(c => c.Name));
        Assert.True(bank.Find("Grains")!.Open);
    }

    [Theory]
    [InlineData("Ant, Bee", 1, "before the first category")]
    [InlineData("[Farm] 6\n" + EightWords, 1, "difficulty from 1 to 5")]
    [InlineData("[A name that is far too long] 1\n" + EightWords, 1, "longer than 22")]
    [InlineData("[Farm] 1\nAnt, Bee", 1, "has 2 words")]
    [InlineData("[Farm] 1\n" + EightWords + ", Hens", 1, "\"Hen\" twice")]
    [InlineData("[Farm] 1\n" + EightWords + "\n[farm] 1\n" + EightWords, 3, "twice")]
    [InlineData("[Farm] 1\n" + EightWords + ", Hippopotamusworld", 2, "does not fit a tile")]
    [InlineData("[Farm] 1\n" + EightWords + ", Cats and dogs", 2, "does not fit a tile")]
    [InlineData("[Farm] 1\n" + EightWords + ", Pig (Zoo", 2, "not a word")]
    [InlineData("[Farm] 1\n" + EightWords + ", Pig (Zoo)", 2, "no category \"Zoo\"")]
    [InlineData("[Farm] 1\n" + EightWords + "\navoid: Zoo", 3, "no category \"Zoo\"")]
    [InlineData("[Farm] 1\n" + EightWords + "\nlike: (", 3, "")]
    public void NamesAFaultAndItsLine(string text, int line, string fault)
    {
        var reader = new BankReader();
        reader.Read(text, "farm.txt");
        reader.Finish();
        Assert.Contains(reader.Faults, f => f.StartsWith($"farm.txt({line}): error") && f.Contains(fault));
    }
}

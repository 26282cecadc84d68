using System.Text.Json.Nodes;
using Engine;

namespace Levels.Tests;

public class DealerTests
{
    static readonly Bank Sample = MadeUp(220);

    [Fact]
    public void Deals_fair_levels_and_the_same_ones_again()
    {
        var levels = Deal(seed: 1);
        Assert.Empty(new Checker(Sample).Check(levels));
        Assert.Equal(Texts(levels), Texts(Deal(seed: 1)));
        Assert.NotEqual(Texts(levels), Texts(Deal(seed: 2)));
    }

    [Fact]
    public void Writes_each_level_with_a_spare_copy_and_its_version()
    {
        var folder = Directory.CreateTempSubdirectory("levels-test-").FullName;
        try
        {
            var levels = Deal(seed: 1);
            new LevelSet(levels, levels[..3]).Write(folder);

            var text = TextPack.Read(Path.Combine(folder, "Level/WordGameLevel.pack"), "12")!;
            Assert.Equal(levels[11].ToJson(), text);
            Assert.Equal(text, TextPack.Read(Path.Combine(folder, "Level/LevelScheme1.pack"), "12"));
            Assert.NotNull(TextPack.Read(Path.Combine(folder, "Level/WordGameLevel/Daily.pack"), "3"));
            Assert.Null(TextPack.Read(Path.Combine(folder, "Level/LevelScheme1/Daily.pack"), "4"));

            var map = JsonNode.Parse(text)!;
            Assert.Equal((12, levels[11].Rows, 0), ((int)map["Level"]!, (int)map["r"]!, (int)map["d"]!));
            var group = map["g"]![0]!;
            Assert.Equal((4, 1, levels[11].Groups[0].Name), (group["ws"]!.AsArray().Count, (int)group["k"]!, (string)group["n"]!));

            var versions = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "CDNConfig/LevelsVersionCfg.json")))!["levelVersionInfos"]!.AsArray();
            Assert.Equal(levels.Count, versions.Count);
            Assert.Equal((12, LevelMap.Version(text)), ((int)versions[11]!["levelIndex"]!, (string)versions[11]!["version"]!));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static List<LevelMap> Deal(int seed)
    {
        var dealer = new Dealer(Sample, new Fits(Sample), seed);
        return [.. Enumerable.Range(1, 80).Select(level => dealer.Deal(level, Shape.Campaign(level), level <= Shape.OpeningLevels))];
    }

    static IEnumerable<string> Texts(IEnumerable<LevelMap> levels) => levels.Select(l => l.ToJson());

    /// <summary>Invented words; each category shares some with its neighbour, as real ones do.</summary>
    static Bank MadeUp(int categories)
    {
        var random = new Random(5);
        var words = Enumerable.Range(0, 9 * categories).Select(_ => Invent()).Distinct().ToList();
        var reader = new BankReader();
        for (var i = 0; i < categories; i++)
            reader.Read($"[{Invent()}] {1 + i % 5}\n{string.Join(", ", words.Skip(8 * i).Take(10))}", $"theme{i % 12}.txt");
        var bank = reader.Finish();
        Assert.Empty(reader.Faults);
        return bank;

        string Invent() => string.Concat(Enumerable.Range(0, 4).Select(_ => $"{"bdfgklmnprtvz"[random.Next(13)]}{"aeiou"[random.Next(5)]}"));
    }
}

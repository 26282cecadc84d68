/*
 * Tests the dealing of levels from a bank of 330 invented categories, and the writing of those
 * levels to disk. MadeUp builds the bank from a fixed seed, and Deal has one new Dealer deal
 * levels 1 to 80 in order, so a test sees the same levels on each run. The tests then measure
 * rules over the whole run, such as rests between categories, or over dealers with a shape or a
 * calendar of their own.
 */
using System.Text.Json.Nodes;
using Engine;

namespace Levels.Tests;

public class DealerTests
{
    static readonly Bank Sample = MadeUp(330);

    [Fact]
    public void Deals_fair_levels_and_the_same_ones_again()
    {
        var levels = Deal(seed: 1);
        Assert.Empty(new Checker(Sample).Check(levels));
        Assert.Equal(Texts(levels), Texts(Deal(seed: 1)));
        Assert.NotEqual(Texts(levels), Texts(Deal(seed: 2)));
    }

    /// <summary>A player can tell where a tempting word belongs only while all words of both groups are in sight.</summary>
    [Fact]
    public void Sets_as_many_tempting_words_as_a_level_wants_and_both_their_groups_in_sight()
    {
        var fits = new Fits(Sample);
        foreach (var wanted in (int[])[0, 2])
        {
            var dealer = new Dealer(Sample, fits, seed: 3);
            var shape = new Shape(Groups: 8, Rows: 5, Hard: 0, Difficulty: 2.5, Related: 1, Pulls: wanted);
            var levels = Enumerable.Range(1, 60).Select(level => dealer.Deal(level, shape)).ToList();
            // The dealer may fall a little short of the wanted number, but not exceed it on
            // average. For 0 both bounds are 0, so no level may have a tempting word.
            Assert.InRange(levels.Average(map => fits.PullsOn(map).Count()), 0.8 * wanted, wanted);
            Assert.All(levels, map => Assert.All(fits.PullsOn(map), pull =>
            {
                // With 5 rows, groups 0 to 4 are the ones in sight at the start. A group that is
                // not found gives -1 and fails as well.
                Assert.InRange(map.Groups.FindIndex(g => g.Words.Contains(pull.Word)), 0, shape.Rows - 1);
                Assert.InRange(map.Groups.FindIndex(g => g.Name == pull.Group), 0, shape.Rows - 1);
            }));
        }
    }

    [Fact]
    public void Ends_each_level_after_the_first_ones_with_a_gap_that_is_no_harder_than_the_level()
    {
        foreach (var map in Deal(seed: 1).Skip(Shape.OpeningLevels))
        {
            var last = Sample.Find(map.Groups[^1].Name)!;
            Assert.True(last.IsGap, $"{map.Level} ends with {last.Name}");
            // The level's difficulty is rounded up: 2.5 would allow a last category of up to 3.
            Assert.InRange(last.Difficulty, 1, Math.Ceiling(Shape.Campaign(map.Level).Difficulty));
        }
    }

    [Fact]
    public void Rests_a_category_together_with_its_twin()
    {
        var fits = new Fits(Sample);
        var last = new Dictionary<int, int>();
        foreach (var map in Deal(seed: 4))
            foreach (var group in map.Groups)
            {
                var category = Sample.Categories.ToList().FindIndex(c => c.Name == group.Name);
                // A twin dealt in level 10 bars this category up to and including level 10 +
                // CategoryRest. As the level is noted after each group, twins within one level are
                // caught too, with a distance of 0.
                foreach (var twin in fits.Twins[category])
                    Assert.False(last.TryGetValue(twin, out var before) && map.Level - before <= Dealer.CategoryRest, $"{group.Name} in level {map.Level}");
                last[category] = map.Level;
            }
        // Without a dealt category that has a twin, the loop above would have checked nothing.
        Assert.Contains(last.Keys, category => fits.Twins[category].Count > 0);
    }

    [Fact]
    public void Hardly_ever_sets_two_plain_lists_beside_each_other()
    {
        var plain = Deal(seed: 1).ConvertAll(map => map.Groups.Count(g => Sample.Find(g.Name)!.Plain));
        Assert.InRange(plain.Count(p => p > 0), 10, 70);
        Assert.InRange(plain.Count(p => p > 1), 0, 4);
    }

    [Fact]
    public void Keeps_what_belongs_to_a_feast_for_its_day()
    {
        var dealer = new Dealer(Sample, new Fits(Sample), seed: 1);
        // The 730 days cover 2026 and 2027 in full. The comparison below is exact, so each feast
        // must bring just one of its categories on its day, and no other day may bring any.
        var feasts = from day in Enumerable.Range(0, 730).Select(new DateOnly(2026, 1, 1).AddDays)
                     from dealt in dealer.Deal(1, Shape.Daily(day), day: day).Groups
                     where Sample.Find(dealt.Name)!.Feast != null
                     select $"{day:O} {Sample.Find(dealt.Name)!.Feast}";
        Assert.Equal(
        [
            "2026-02-14 Valentine", "2026-04-05 Easter", "2026-10-31 Halloween", "2026-12-25 Christmas", "2026-12-31 NewYearsEve",
            "2027-02-14 Valentine", "2027-03-28 Easter", "2027-10-31 Halloween", "2027-12-25 Christmas", "2027-12-31 NewYearsEve",
        ], feasts);
    }

    [Fact]
    public void Writes_each_level_with_a_spare_copy_and_its_version()
    {
        var folder = Directory.CreateTempSubdirectory("levels-test-").FullName;
        try
        {
            var levels = Deal(seed: 1);
            new LevelSet(levels, levels[..3]).Write(folder);

            // Entries are named by level number, counted from 1, so "12" is levels[11]. Three
            // levels went in as daily ones, hence there is a "3" and no "4".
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
            // Only the campaign levels are listed with versions, not the three daily ones.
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

    /// <summary>
    /// Invented words; each category shares some with its neighbour, as real ones do, and has one that seems to fit others.
    /// Every tenth shares half of them and is its twin, every third is a gap, every seventh plain, the last ones belong to feasts.
    /// </summary>
    static Bank MadeUp(int categories)
    {
        var random = new Random(5);
        // The last category reaches up to word 2641, so 9 words for each category leave over 300
        // to spare for duplicates that Distinct removes.
        var words = Enumerable.Range(0, 9 * categories).Select(_ => Invent()).Distinct().ToList();
        var reader = new BankReader();
        var names = Enumerable.Range(0, categories).Select(i => i % 3 == 0 ? $"{Invent()} ___" : Invent()).ToList();
        for (var i = 0; i < categories; i++)
        {
            var day = i >= categories - 10 ? $"\nday: {(Feast)(i % 5)}" : "";
            // Category i takes ten words from 8 * i, so its last two are also the first two of the
            // next. Where i % 10 is 1 it starts three earlier: category 1 takes words 5 to 14 and
            // shares 5 to 9 with category 0. The last ten categories give each of five feasts two.
            reader.Read($"[{names[i]}] {1 + i % 5}{(i % 7 == 2 ? " plain" : "")}\n{string.Join(", ", words.Skip(8 * i - (i % 10 == 1 ? 3 : 0)).Take(10))}{day}", $"theme{i % 12}.txt");
            // Word 8 * i + 4 lies outside the shared ends, so it is listed in this category only.
            // The names start three further on, past the neighbours, and wrap around at the end.
            // Many belong to categories that are read later in the loop.
            reader.ReadPulls($"{words[8 * i + 4]}: {string.Join(", ", Enumerable.Range(3, 20).Select(n => names[(i + n) % categories]))}", "pulls.txt");
        }
        var bank = reader.Finish();
        Assert.Empty(reader.Faults);
        return bank;

        string Invent() => string.Concat(Enumerable.Range(0, 4).Select(_ => $"{"bdfgklmnprtvz"[random.Next(13)]}{"aeiou"[random.Next(5)]}"));
    }
}

/*
 * Builds one text report on the finished levels from the bank, the campaign and the daily run. Of
 * sets the order, and the other methods append to the StringBuilder it hands them, so the order of
 * calls is the order of the report. The campaign is cut into stretches by level number and the
 * days into years, with one Row for each. Nothing is changed in the bank or the levels.
 */
using System.Text;

namespace Levels;

/// <summary>The figures by which one sees whether the levels are varied and rise as they should.</summary>
static class Summary
{
    /// <summary>
    /// The first level of each stretch, in rising order, because Of takes the last start that is
    /// not above the level: level 60 falls under 11, level 61 under 61. A level below the first
    /// entry would make Last throw.
    /// </summary>
    static readonly int[] Stretches = [1, 11, 61, 101, 201, 401, 801, 1201, 1601];

    public static string Of(Bank bank, Fits fits, LevelSet levels)
    {
        var text = new StringBuilder();
        var words = bank.Categories.SelectMany(c => c.Words).Distinct().ToList();
        text.AppendLine($"{bank.Categories.Count} categories, {words.Count} different words, "
            + $"{levels.Campaign.Count} levels, {levels.Daily.Count} daily levels");
        Uses(text, bank, levels);
        text.AppendLine("levels:");
        foreach (var stretch in levels.Campaign.GroupBy(m => Stretches.Last(from => from <= m.Level)))
        {
            Row(text, bank, fits, $"from {stretch.Key}", [.. stretch.Where(m => m.Hard == 0)]);
            Row(text, bank, fits, "hard", [.. stretch.Where(m => m.Hard > 0)]);
        }
        // Integer division leaves the year of a day's number: 20310405 / 10000 is 2031.
        foreach (var year in levels.Daily.GroupBy(m => m.Level / 10000)) Row(text, bank, fits, $"days of {year.Key}", [.. year]);
        Repeats(text, "levels", levels.Campaign);
        Repeats(text, "days", levels.Daily);
        text.AppendLine("longest words: " + string.Join(", ", words.OrderByDescending(Widest).Take(12)));
        text.Append("longest names: " + string.Join(", ", bank.Categories.Select(c => c.Name).OrderByDescending(n => n.Length).Take(8)));
        return text.ToString();
    }

    static void Uses(StringBuilder text, Bank bank, LevelSet levels)
    {
        // Every category starts at zero, so that one no level uses still shows up among the seldom
        // ones. A group whose name is not in the bank throws in the next line.
        var uses = bank.Categories.ToDictionary(c => c.Name, _ => 0);
        foreach (var group in levels.Campaign.Concat(levels.Daily).SelectMany(m => m.Groups)) uses[group.Name]++;
        var byUse = uses.OrderBy(u => u.Value).ToList();
        text.AppendLine($"a category appears {byUse[0].Value} to {byUse[^1].Value} times, mostly {byUse[byUse.Count / 2].Value}");
        text.AppendLine("  seldom: " + string.Join(", ", byUse.Take(8).Select(u => $"{u.Key} {u.Value}")));
        text.AppendLine("  often:  " + string.Join(", ", byUse.TakeLast(8).Select(u => $"{u.Key} {u.Value}")));
        text.AppendLine("by difficulty: " + string.Join(", ", bank.Categories.GroupBy(c => c.Difficulty).OrderBy(g => g.Key)
            .Select(g => $"{g.Key}: {g.Count()} categories, {g.Average(c => uses[c.Name]):0} times each")));
    }

    static void Row(StringBuilder text, Bank bank, Fits fits, string name, List<LevelMap> maps)
    {
        if (maps.Count == 0) return;
        // In the order of the maps, so a board's last entry is the last group of its level, which
        // the share of endings relies on.
        var boards = maps.ConvertAll(m => m.Groups.ConvertAll(g => bank.Find(g.Name)!));
        var pulls = maps.ConvertAll(m => fits.PullsOn(m).Count());
        text.AppendLine($"  {name,-12} {boards.Average(b => b.Count),4:0.0} groups of difficulty {boards.SelectMany(b => b).Average(c => c.Difficulty):0.00};"
            + $" with a gap {Share(c => c.IsGap)}, wordplay {Share(c => c.IsWordplay)}, two worlds {Share(c => c.HasTwoWorlds)};"
            + $" ending with a gap or wordplay {boards.Count(b => b[^1].IsGap || b[^1].IsWordplay) / (double)boards.Count,4:0%};"
            + $" words with a second home {pulls.Average():0.0}, on {pulls.Count(p => p > 0) / (double)maps.Count,4:0%} of the boards");

        // Counts boards with at least one such category, not the categories: 1 board of 4 gives
        // 25%. Without the cast the integer division would give 0.
        string Share(Predicate<Category> kind) => $"{boards.Count(b => b.Exists(kind)) / (double)boards.Count,4:0%}";
    }

    static void Repeats(StringBuilder text, string name, IReadOnlyList<LevelMap> run)
    {
        var last = new Dictionary<string, int>();
        var distances = new List<int>();
        for (var i = 0; i < run.Count; i++)
            foreach (var group in run[i].Groups)
            {
                // Distances are counted in places of the run, not in level numbers: at index 3 and
                // again at 10 gives 7. Read before the next line overwrites the index.
                if (last.TryGetValue(group.Name, out var before)) distances.Add(i - before);
                last[group.Name] = i;
            }
        text.AppendLine($"a category returns after {distances.Average():0} {name} on average, {distances.Min()} at least,"
            + $" {distances.Count(d => d > 100) / (double)distances.Count:0%} after more than 100");
    }

    static int Widest(string word) => word.Split(' ').Max(line => line.Length);
}

using System.Text;

namespace Levels;

/// <summary>The figures by which one sees whether the levels are varied and rise as they should.</summary>
static class Summary
{
    static readonly int[] Stretches = [1, 11, 51, 101, 201, 401, 801, 1201, 1601];

    public static string Of(Bank bank, LevelSet levels)
    {
        var text = new StringBuilder();
        var all = levels.Campaign.Concat(levels.Daily).ToList();
        var words = bank.Categories.SelectMany(c => c.Words).Distinct().ToList();
        text.AppendLine($"{bank.Categories.Count} categories, {words.Count} different words, "
            + $"{levels.Campaign.Count} levels, {levels.Daily.Count} daily levels");

        var uses = bank.Categories.ToDictionary(c => c.Name, _ => 0);
        foreach (var group in all.SelectMany(m => m.Groups)) uses[group.Name]++;
        var byUse = uses.OrderBy(u => u.Value).ToList();
        text.AppendLine($"a category appears {byUse[0].Value} to {byUse[^1].Value} times, mostly {byUse[byUse.Count / 2].Value}");
        text.AppendLine("  seldom: " + string.Join(", ", byUse.Take(8).Select(u => $"{u.Key} {u.Value}")));
        text.AppendLine("  often:  " + string.Join(", ", byUse.TakeLast(8).Select(u => $"{u.Key} {u.Value}")));
        text.AppendLine("by difficulty: " + string.Join(", ", bank.Categories.GroupBy(c => c.Difficulty).OrderBy(g => g.Key)
            .Select(g => $"{g.Key}: {g.Count()} categories, {g.Average(c => uses[c.Name]):0} times each")));

        text.AppendLine("difficulty curve (groups, average difficulty; hard levels apart):");
        foreach (var stretch in levels.Campaign.GroupBy(m => Stretches.Last(from => from <= m.Level)))
        {
            var (hard, normal) = (stretch.Where(m => m.Hard > 0).ToList(), stretch.Where(m => m.Hard == 0).ToList());
            text.Append($"  from {stretch.Key,4}: {Line(normal)}");
            text.AppendLine(hard.Count > 0 ? $"   hard {Line(hard)}" : "");
        }

        text.AppendLine("longest words: " + string.Join(", ", words.OrderByDescending(Widest).Take(12)));
        text.Append("longest names: " + string.Join(", ", bank.Categories.Select(c => c.Name).OrderByDescending(n => n.Length).Take(8)));
        return text.ToString();

        string Line(List<LevelMap> maps) =>
            $"{maps.Average(m => m.Groups.Count):0.0} groups, {maps.SelectMany(m => m.Groups).Average(g => bank.Find(g.Name)!.Difficulty):0.00}";
    }

    static int Widest(string word) => word.Split(' ').Max(line => line.Length);
}

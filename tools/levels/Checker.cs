using System.Collections.Concurrent;

namespace Levels;

/// <summary>
/// Reads finished maps as a strict player would and names every unfair or broken one.
/// It knows the bank and the rules, and nothing of how the levels were dealt.
/// </summary>
sealed class Checker(Bank bank)
{
    const int GroupWords = 4, HiddenChunk = 5, Columns = 4, TooMuchInCommon = 4;

    /// <summary>Spellings of all words that belong to a category: its own, its guests, and those of categories that it holds.</summary>
    readonly Dictionary<string, HashSet<string>> members = bank.Categories.ToDictionary(c => c.Name,
        c => bank.Whole(c).SelectMany(part => part.Words.Concat(part.Guests)).Select(Spelling.Key).ToHashSet());

    /// <summary>Checks a run of levels in the order in which they are played.</summary>
    public List<string> Check(IReadOnlyList<LevelMap> run)
    {
        var faults = new ConcurrentBag<(int Level, string What)>();
        Parallel.ForEach(run, map =>
        {
            foreach (var fault in Check(map)) faults.Add((map.Level, fault));
        });
        foreach (var fault in Repeats(run)) faults.Add(fault);
        return [.. faults.Order().Select(f => $"level {f.Level}: {f.What}")];
    }

    public IEnumerable<string> Check(LevelMap map)
    {
        var groups = map.Groups;
        if (groups.Count is < 2 or > Shape.MostGroups) yield return $"{groups.Count} groups";
        if (groups.Select(g => g.Kind).Distinct().Count() != groups.Count) yield return "two groups of one kind";
        if (!CanAlwaysBeWon(groups.Count, map.Rows)) yield return $"{groups.Count} groups on {map.Rows} rows can get stuck";

        var cells = groups.SelectMany(g => g.Cells ?? []).ToList();
        if (cells.Distinct().Count() != cells.Count || cells.Exists(c => c < 1 || c > Columns * map.Rows)) yield return "cells taken twice or off the board";

        foreach (var group in groups)
        {
            if (group.Words.Count != GroupWords) yield return $"{group.Words.Count} words in \"{group.Name}\"";
            if (bank.Find(group.Name) is not { } category) yield return $"no category \"{group.Name}\"";
            else if (group.Words.Find(w => !category.Words.Contains(w)) is { } stranger)
                yield return $"\"{stranger}\" is not in \"{group.Name}\"";
            if (group.Words.Find(w => !BankReader.FitsTile(w)) is { } wide) yield return $"\"{wide}\" does not fit a tile";
        }
        foreach (var a in groups)
            foreach (var b in groups)
                if (a != b && Between(a, b) is { } fault) yield return fault;
    }

    /// <summary>
    /// Hidden words arrive in chunks of five groups, shuffled. The board stays full while words are hidden, so it can only
    /// lack a whole group when the groups of one chunk, three words each, are enough to fill it.
    /// </summary>
    public static bool CanAlwaysBeWon(int groups, int rows) =>
        rows > 0 && (groups <= rows || (GroupWords - 1) * Math.Min(HiddenChunk, groups - rows) < Columns * rows);

    string? Between(LevelGroup a, LevelGroup b)
    {
        if (bank.Find(a.Name) is not { } category || bank.Find(b.Name) is not { } other) return null;
        if (a.Name == b.Name || category.Avoid.Contains(b.Name) || Names.Alike(a.Name, b.Name) || category.Rivals(other)
            || InCommon(category, other) + InCommon(other, category) >= TooMuchInCommon)
            return $"\"{a.Name}\" meets \"{b.Name}\"";
        foreach (var word in a.Words)
        {
            if (Belongs(word, other)) return $"\"{word}\" of \"{a.Name}\" also fits \"{b.Name}\"";
            var key = Spelling.Key(word);
            if (b.Words.Find(w => Spelling.Clash(key, Spelling.Key(w))) is { } twin) return $"\"{word}\" and \"{twin}\" on one board";
        }
        return null;
    }

    int InCommon(Category category, Category other) => category.Words.Count(w => members[other.Name].Contains(Spelling.Key(w)));

    bool Belongs(string word, Category category)
    {
        var key = Spelling.Key(word);
        return category.Match(word) != null
            || Names.Meaning(category.Name).Contains(key)
            || members[category.Name].Any(member => Spelling.Same(key, member) || Spelling.KindOf(key, member));
    }

    static IEnumerable<(int, string)> Repeats(IReadOnlyList<LevelMap> run)
    {
        var categories = new Dictionary<string, int>();
        var words = new Dictionary<string, int>();
        for (var i = 0; i < run.Count; i++)
            foreach (var group in run[i].Groups)
            {
                if (categories.TryGetValue(group.Name, out var last) && i - last <= Dealer.CategoryRest)
                    yield return (run[i].Level, $"\"{group.Name}\" is back after {i - last} levels");
                var four = string.Join(',', group.Words.Order(StringComparer.Ordinal));
                if (words.TryGetValue(four, out last) && i - last <= Dealer.WordsRest)
                    yield return (run[i].Level, $"{four} are back after {i - last} levels");
                categories[group.Name] = words[four] = i;
            }
    }
}

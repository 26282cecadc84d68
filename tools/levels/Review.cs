using System.Text;

namespace Levels;

/// <summary>What an editor reads: levels as the player meets them, and the places where the bank may be unfair.</summary>
static class Review
{
    public static string Show(Fits fits, LevelMap map)
    {
        var text = new StringBuilder($"{map.Level}{(map.Hard > 0 ? " HARD" : "")}, {map.Groups.Count} groups on {map.Rows} rows\n");
        foreach (var group in map.Groups) text.AppendLine($"  {group.Name,-22} {string.Join(", ", group.Words)}");
        foreach (var (word, other) in fits.PullsOn(map)) text.AppendLine($"    {word} seems to fit {other}");
        return text.ToString();
    }

    /// <summary>For each category: words of others that belong to it by the bank's own knowledge, and those it must not meet.</summary>
    public static string Of(Bank bank, string[] themes)
    {
        var fits = new Fits(bank);
        var text = new StringBuilder();
        for (var i = 0; i < bank.Categories.Count; i++)
        {
            var category = bank.Categories[i];
            if (themes.Length > 0 && !themes.Contains(category.Theme)) continue;
            text.AppendLine($"[{category.Name}] {category.Difficulty} {string.Join(", ", category.Words)}");
            var guests = bank.Categories.SelectMany((c, n) => c.Words.Where((_, w) => fits.Others[n][w][i]).Select(w => $"{w} ({c.Name})")).ToList();
            if (guests.Count > 0) text.AppendLine($"    fit too: {string.Join(", ", guests)}");
            var pulled = bank.Categories.SelectMany((c, n) => c.Words.Where((_, w) => fits.Pulls[n][w][i])).Distinct().Order().ToList();
            if (pulled.Count > 0) text.AppendLine($"    only seem to fit: {string.Join(", ", pulled)}");
            var apart = bank.Categories.Where((_, n) => fits.Apart[i][n]).Select(c => c.Name).ToList();
            if (apart.Count > 0) text.AppendLine($"    never meets: {string.Join(", ", apart)}");
        }
        return text.ToString();
    }
}

/*
 * Deals the campaign and the daily levels from one seed and writes them for the game. Deal fills
 * both lists at once on two threads, and Write packs each list twice and adds its version table.
 * Write checks nothing itself, so Program runs the Checker between the two.
 */
using System.Text.Json;
using Engine;

namespace Levels;

/// <summary>Every level of the game, and the files in which it finds them.</summary>
sealed record LevelSet(IReadOnlyList<LevelMap> Campaign, IReadOnlyList<LevelMap> Daily)
{
    /// <summary>
    /// Shape.Campaign scales its lure by this too, so another count also shifts the pulls of levels
    /// after the opening.
    /// </summary>
    public const int CampaignLevels = 2000;
    static readonly DateOnly FirstDay = new(2026, 1, 1), LastDay = new(2031, 12, 31);

    public static LevelSet Deal(Bank bank, Fits fits, int seed)
    {
        var daily = Task.Run(() =>
        {
            // A dealer and seed of its own, so the threads share only bank and fits.
            var dealer = new Dealer(bank, fits, seed + 1);
            return Days().Select(day => dealer.Deal(Key(day), Shape.Daily(day), day: day)).ToList();
        });
        var campaign = new Dealer(bank, fits, seed);
        // Result waits for the daily levels and rethrows a failure there as an AggregateException.
        return new([.. Enumerable.Range(1, CampaignLevels)
            .Select(level => campaign.Deal(level, Shape.Campaign(level), opening: level <= Shape.OpeningLevels))], daily.Result);
    }

    /// <summary>Writes the levels, a spare copy that is read when one does not parse, and the tables of their versions.</summary>
    public void Write(string folder)
    {
        foreach (var copy in (string[])["WordGameLevel", "LevelScheme1"])
        {
            // The campaign's pack lies beside this directory, the daily one inside it.
            Directory.CreateDirectory(Path.Combine(folder, "Level", copy));
            Pack(Path.Combine(folder, "Level", copy), Campaign);
            Pack(Path.Combine(folder, "Level", copy, "Daily"), Daily);
        }
        Directory.CreateDirectory(Path.Combine(folder, "CDNConfig"));
        Table(Path.Combine(folder, "CDNConfig", "LevelsVersionCfg.json"), Campaign);
        Table(Path.Combine(folder, "CDNConfig", "DailyLevelsVersionCfg.json"), Daily);
    }

    static void Pack(string folder, IReadOnlyList<LevelMap> maps) =>
        TextPack.Write(folder + TextPack.Extension, maps.Select(m => (m.Level.ToString(), m.ToJson())));

    /// <summary>
    /// Hashes the same ToJson text that Pack writes; the two must stay equal.
    /// </summary>
    static void Table(string file, IReadOnlyList<LevelMap> maps) =>
        File.WriteAllText(file, JsonSerializer.Serialize(new
        {
            levelVersionInfos = maps.Select(m => new { levelIndex = m.Level, version = LevelMap.Version(m.ToJson()) }),
        }));

    /// <summary>
    /// Both ends count: 2191 days, with one leap day.
    /// </summary>
    static IEnumerable<DateOnly> Days()
    {
        for (var day = FirstDay; day <= LastDay; day = day.AddDays(1)) yield return day;
    }

    /// <summary>
    /// 14 February 2026 gives 20260214, far above any campaign number.
    /// </summary>
    static int Key(DateOnly day) => day.Year * 10000 + day.Month * 100 + day.Day;
}

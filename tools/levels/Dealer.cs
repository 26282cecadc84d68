namespace Levels;

/// <summary>Deals one run of levels: the campaign, or the daily levels. The same bank and seed give the same levels.</summary>
sealed class Dealer(Bank bank, Fits fits, int seed)
{
    /// <summary>Levels for which a category rests, and for which its same four words do.</summary>
    public const int CategoryRest = 24, WordsRest = 200;

    /// <summary>The theme whose categories open the campaign, in the order in which they stand there.</summary>
    const string OpeningTheme = "starters";

    /// <summary>What a category gains in the choice when a word seems to fit both it and another on the board.</summary>
    const double Lure = 6;

    /// <summary>Groups in sight that make one smile: kinds of things alone are soon sorted and forgotten.</summary>
    const int OpenSparkles = 3;

    /// <summary>What such a category gains in the choice while they are too few.</summary>
    const double Sparkle = 4;

    /// <summary>What a gap or wordplay gains as the last group: every level has one.</summary>
    const double Treat = 1000;

    /// <summary>What a category gains while it rests. After a hundred levels hardly anybody remembers it.</summary>
    const double Forgotten = 14;

    /// <summary>What wordplay loses when the last level played with words in the same way.</summary>
    const double SameTrick = 3;

    /// <summary>What a plain list loses, and once more for each other one on the board.</summary>
    const double Dull = 3;

    /// <summary>What a two-world category loses for each one on the board: better one on each than three on one.</summary>
    const double AnotherWorld = 4;

    const int GroupWords = 4, Attempts = 200, MostRelated = 3, LongestWait = 200;

    readonly Random random = new(seed);
    readonly string[][] keys = [.. bank.Categories.Select(c => c.Words.Select(Spelling.Key).ToArray())];
    readonly int[] lastDealt = Rested(bank.Categories.Count, seed), twinDealt = Rested(bank.Categories.Count, seed);
    readonly int[][] timesDealt = [.. bank.Categories.Select(c => new int[c.Words.Count])];
    readonly int[] timesChosen = new int[bank.Categories.Count];
    readonly Dictionary<string, int> lastWords = [], lastTrick = [];
    int turn;

    /// <summary>As if all had been dealt before: what waited longest comes first, and that must not be the same kind for all of a start.</summary>
    static int[] Rested(int categories, int seed)
    {
        var random = new Random(seed);
        return [.. Enumerable.Range(0, categories).Select(_ => -random.Next(CategoryRest, CategoryRest + LongestWait))];
    }

    /// <param name="day">Of a daily level: what belongs to a feast comes on that day and on no other.</param>
    public LevelMap Deal(int key, Shape shape, bool opening = false, DateOnly? day = null)
    {
        turn++;
        for (var attempt = 0; attempt < Attempts; attempt++)
            if ((opening ? Opening(shape.Groups) : Categories(shape, day)) is { } categories && Words(categories, shape, opening) is { } words)
                return Map(key, shape, categories, words);
        throw new InvalidOperationException($"The word bank has no {shape.Groups} groups that go together for level {key}.");
    }

    /// <summary>The theme that opens the campaign, as far as it has come; then whatever is easiest.</summary>
    List<int>? Opening(int groups)
    {
        var chosen = new List<int>();
        while (chosen.Count < groups)
            if (Best(chosen, IsRested, OpeningCost) is { } next) chosen.Add(next);
            else return null;
        return chosen;

        double OpeningCost(int category) =>
            (bank.Categories[category].Theme == OpeningTheme ? category : 10_000 * bank.Categories[category].Difficulty + category)
            + (lastDealt[category] > 0 ? 1_000_000 : 0);
    }

    /// <summary>
    /// Chooses the groups one by one. The first ones lie on the board from the start: the easiest, that of the day, and those
    /// whose words tempt into each other, because only who sees both groups can tell. What falls in last is chosen before
    /// them, so that something is left to smile at.
    /// </summary>
    List<int>? Categories(Shape shape, DateOnly? day)
    {
        var stale = Enumerable.Range(0, bank.Categories.Count).Select(Stale).ToArray();
        if (Best([], IsFree, c => Cost(c, shape.Difficulty) - (IsTreat(c) ? Treat : 0)) is not { } last) return null;
        var feast = day is { } date ? Feasts.On(date) : null;
        var chosen = new List<int>();
        var slots = Enumerable.Range(0, shape.Groups - 1).ToArray();
        random.Shuffle(slots.AsSpan(1));
        foreach (var slot in slots)
        {
            // Spread around the level's difficulty: every board has an easy way in and something to crack.
            var spread = Math.Min(1.8, Math.Min(shape.Difficulty - 1, 5 - shape.Difficulty));
            var target = shape.Difficulty + spread * (2 * slot / (shape.Groups - 2.0) - 1);
            List<int> level = [.. chosen, last];
            var others = level.ConvertAll(c => bank.Categories[c]);
            var moreRelated = others.Count - others.DistinctBy(o => o.Theme).Count() < shape.Related;
            var morePulls = chosen.Count < shape.Rows && Lures(chosen, level, shape.Pulls).Count < shape.Pulls;
            var moreSparkles = OpenSparkles - chosen.Count(c => bank.Categories[c].Sparkles);
            var dull = moreSparkles > 0 && shape.Rows - chosen.Count <= moreSparkles;
            var next = Best(level, c => chosen.Count == 0 && feast != null ? bank.Categories[c].Feast == feast : IsFree(c), c => Cost(c, target)
                + Company(bank.Categories[c], others, moreRelated)
                - (morePulls && chosen.Exists(o => fits.Pulled[c][o] || fits.Pulled[o][c]) ? Lure : 0)
                - (dull && bank.Categories[c].Sparkles ? Sparkle : 0));
            if (next is not { } found) return null;
            chosen.Add(found);
        }
        return [.. chosen, last];

        bool IsFree(int category) => IsRested(category) && (day == null || bank.Categories[category].Feast == null);
        double Cost(int category, double target) =>
            stale[category] + 2 * Math.Abs(bank.Categories[category].Difficulty - target) + random.NextDouble();

        // A gap or wordplay that is no harder than the level, for whoever has cracked the rest. Four rhymes are no surprise any more.
        bool IsTreat(int category) =>
            bank.Categories[category] is var c && (c.IsGap || c.IsWordplay && c.Frame != "Rhymes") && c.Difficulty <= Math.Ceiling(shape.Difficulty);
    }

    bool IsRested(int category) => turn - Math.Max(lastDealt[category], twinDealt[category]) > CategoryRest;

    /// <summary>The best of the categories that go with the others and leave each group enough words of its own.</summary>
    int? Best(List<int> others, Predicate<int> may, Func<int, double> cost)
    {
        var left = Enumerable.Range(0, bank.Categories.Count)
            .Where(c => may(c) && !others.Contains(c) && !others.Exists(o => fits.Apart[c][o]))
            .Select(c => (Category: c, Cost: cost(c)))
            .ToList();
        while (left.Count > 0)
        {
            var best = left.MinBy(each => each.Cost);
            if (EnoughWords([.. others, best.Category])) return best.Category;
            left.Remove(best);
        }
        return null;
    }

    /// <summary>What speaks against a category on any board: that it came lately or often, and that it is only a list.</summary>
    double Stale(int index)
    {
        var category = bank.Categories[index];
        var stale = 0.15 * timesChosen[index] - Forgotten * (1 - Math.Exp((lastDealt[index] - turn) / 100.0));
        if (category.IsGap) return stale - 0.4;
        if (category.IsWordplay) return stale - 0.9 + SameTrick * Math.Exp((lastTrick.GetValueOrDefault(category.Frame, -1000) - turn) / 8.0);
        if (category.Plain) stale += Dull;
        // Few of a level's categories are open, and most of the hardest are.
        if (category.Open) stale += 0.4 * (3 - category.Difficulty);
        // Hard means sly, not rare.
        return category.HasTwoWorlds ? stale - 3 : stale + Math.Max(0, category.Difficulty - 3);
    }

    /// <summary>Related groups look like one, which some levels want; three of a kind nobody wants.</summary>
    static double Company(Category category, List<Category> others, bool moreRelated)
    {
        var related = others.Count(o => o.Theme == category.Theme);
        return (related == 0 ? 0 : moreRelated && related < MostRelated ? -0.4 : 3)
            + (category.HasTwoWorlds ? AnotherWorld * others.Count(o => o.HasTwoWorlds) : 0) + (others.Exists(o => o.Frame == category.Frame) ? 2 : 0)
            + (category.Plain ? Dull * others.Count(o => o.Plain) : 0);
    }

    bool EnoughWords(List<int> categories) => categories.TrueForAll(c => Usable(c, categories).Skip(GroupWords - 1).Any());

    IEnumerable<int> Usable(int category, List<int> level)
    {
        for (var word = 0; word < bank.Categories[category].Words.Count; word++)
            if (!level.Exists(other => fits.Others[category][word][other])) yield return word;
    }

    /// <summary>
    /// Four words for each group: one that tempts if the level still wants it, then those that were seen least; in easy
    /// levels rather those that stand first and are best known.
    /// </summary>
    List<int[]>? Words(List<int> categories, Shape shape, bool opening)
    {
        var known = opening ? 1 : 0.15 * Math.Max(0, 2.2 - shape.Difficulty);
        var lures = Lures(categories.GetRange(0, shape.Rows), categories, shape.Pulls);
        var dealt = new List<int[]>();
        var onBoard = new List<string>();
        foreach (var category in categories)
        {
            var fresh = Usable(category, categories)
                .OrderBy(w => timesDealt[category][w] + w * known + (opening ? 0 : 1.5 * random.NextDouble() + Temptation(category, w)))
                .Where(w => !onBoard.Exists(other => Spelling.Clash(keys[category][w], other)))
                .ToList();
            if (Unseen(category, Unlike(category, fresh)) is not { } four) return null;
            dealt.Add(four);
            onBoard.AddRange(four.Select(w => keys[category][w]));
        }
        return dealt;

        // What tempts without being wanted comes last.
        int Temptation(int category, int word) =>
            lures.Contains((category, word)) ? -1000 : categories.Exists(o => fits.Pulls[category][word][o]) ? 1000 : 0;
    }

    /// <summary>One word a group at most, or its other words would not be enough to find it.</summary>
    HashSet<(int Category, int Word)> Lures(List<int> open, List<int> categories, int wanted) =>
        open.SelectMany(category => Usable(category, categories).Select(word => (category, word)))
            .Where(lure => open.Exists(other => fits.Pulls[lure.category][lure.word][other]))
            .OrderBy(lure => timesDealt[lure.category][lure.word] + random.NextDouble())
            .DistinctBy(lure => lure.category)
            .Take(wanted)
            .ToHashSet();

    /// <summary>
    /// "Hot chocolate" beside "Hot toddy" gives the group away, and two words that hide the same metal, or are one country
    /// with a typo, are one too many: a word like one before it comes last.
    /// </summary>
    List<int> Unlike(int category, List<int> words)
    {
        var home = bank.Categories[category];
        var parts = words.ToDictionary(w => w, w => Spelling.Parts(home.Words[w]).Append(Spelling.Key(home.Match(home.Words[w]) ?? home.Words[w])).ToArray());
        var unlike = new List<int>();
        foreach (var word in words)
            if (!unlike.Exists(w => parts[w].Intersect(parts[word]).Any() || Holds(w, word) || Holds(word, w))) unlike.Add(word);
        return [.. unlike, .. words.Except(unlike)];

        bool Holds(int longer, int shorter) => keys[category][longer].Contains(keys[category][shorter]);
    }

    /// <summary>The first four words that were not dealt together lately.</summary>
    int[]? Unseen(int category, List<int> words)
    {
        for (var skip = 0; skip + GroupWords <= words.Count; skip++)
        {
            int[] four = [.. words.Take(GroupWords - 1), words[GroupWords - 1 + skip]];
            if (turn - lastWords.GetValueOrDefault(Set(category, four), -1000) > WordsRest) return four;
        }
        return null;
    }

    /// <summary>By their texts, because two categories can share four words.</summary>
    string Set(int category, int[] words) => string.Join(' ', words.Select(w => keys[category][w]).Order(StringComparer.Ordinal));

    LevelMap Map(int key, Shape shape, List<int> categories, List<int[]> words)
    {
        var map = new LevelMap { Level = key, Rows = shape.Rows, Hard = shape.Hard };
        foreach (var (category, four) in categories.Zip(words))
        {
            lastDealt[category] = turn;
            foreach (var twin in fits.Twins[category]) twinDealt[twin] = turn;
            lastTrick[bank.Categories[category].Frame] = turn;
            timesChosen[category]++;
            lastWords[Set(category, four)] = turn;
            foreach (var word in four) timesDealt[category][word]++;
            map.Groups.Add(new LevelGroup
            {
                Words = [.. four.Select(w => bank.Categories[category].Words[w])],
                Kind = map.Groups.Count + 1,
                Name = bank.Categories[category].Name,
            });
        }
        return map;
    }
}

namespace Levels;

/// <summary>Deals one run of levels: the campaign, or the daily levels. The same bank and seed give the same levels.</summary>
sealed class Dealer(Bank bank, Fits fits, int seed)
{
    /// <summary>Levels for which a category rests, and for which its same four words do.</summary>
    public const int CategoryRest = 15, WordsRest = 200;

    /// <summary>The theme whose categories open the campaign, in the order in which they stand there.</summary>
    const string OpeningTheme = "starters";

    const int GroupWords = 4, Attempts = 200, MostRelated = 3;

    readonly Random random = new(seed);
    readonly string[][] keys = [.. bank.Categories.Select(c => c.Words.Select(Spelling.Key).ToArray())];
    readonly int[] lastDealt = [.. bank.Categories.Select(_ => -1000)];
    readonly int[][] timesDealt = [.. bank.Categories.Select(c => new int[c.Words.Count])];
    readonly int[] timesChosen = new int[bank.Categories.Count];
    readonly Dictionary<string, int> lastWords = [];
    int turn;

    public LevelMap Deal(int key, Shape shape, bool opening = false)
    {
        turn++;
        for (var attempt = 0; attempt < Attempts; attempt++)
            if (Categories(shape, opening) is { } categories && Words(categories, opening, shape.Difficulty) is { } words)
                return Map(key, shape, categories, words, opening);
        throw new InvalidOperationException($"The word bank has no {shape.Groups} groups that go together for level {key}.");
    }

    /// <summary>Chooses the groups one by one, each the best of those that leave every group enough words of its own.</summary>
    List<int>? Categories(Shape shape, bool opening)
    {
        var chosen = new List<int>();
        var slots = Enumerable.Range(0, shape.Groups).ToArray();
        if (!opening) random.Shuffle(slots);
        foreach (var slot in slots)
        {
            // Spread around the level's difficulty: every board has an easy way in and something to crack.
            var spread = Math.Min(1.8, Math.Min(shape.Difficulty - 1, 5 - shape.Difficulty));
            var target = shape.Difficulty + spread * (2 * slot / (shape.Groups - 1.0) - 1);
            var others = chosen.ConvertAll(c => bank.Categories[c]);
            var moreRelated = others.Count - others.DistinctBy(o => o.Theme).Count() < shape.Related;
            var next = Enumerable.Range(0, bank.Categories.Count)
                .Where(c => turn - lastDealt[c] > CategoryRest && !chosen.Contains(c) && !chosen.Exists(o => fits.Apart[c][o]))
                .OrderBy(c => opening ? OpeningCost(c) : Cost(c, target, others, moreRelated))
                .FirstOrDefault(c => EnoughWords([.. chosen, c]), -1);
            if (next < 0) return null;
            chosen.Add(next);
        }
        return chosen;
    }

    double OpeningCost(int category) =>
        (bank.Categories[category].Theme == OpeningTheme ? category : 10_000 * bank.Categories[category].Difficulty + category)
        + (lastDealt[category] > 0 ? 1_000_000 : 0);

    double Cost(int index, double target, List<Category> others, bool moreRelated)
    {
        var category = bank.Categories[index];
        var cost = 2 * Math.Abs(category.Difficulty - target) + 0.15 * timesChosen[index]
            - Math.Min(turn - lastDealt[index], 200) / 60.0 + random.NextDouble();
        if (category.IsGap) cost += 0.8;
        // A level has one open category at most, and most of the hardest are open.
        if (category.Open) cost += 0.7 * (3 - category.Difficulty);
        var related = others.Count(o => o.Theme == category.Theme);
        if (related > 0) cost += moreRelated && related < MostRelated ? -0.4 : 3;
        if (others.Exists(o => o.Frame == category.Frame)) cost += 2;
        return cost;
    }

    bool EnoughWords(List<int> categories) => categories.TrueForAll(c => Usable(c, categories).Skip(GroupWords - 1).Any());

    IEnumerable<int> Usable(int category, List<int> level)
    {
        for (var word = 0; word < bank.Categories[category].Words.Count; word++)
            if (!level.Exists(other => fits.Others[category][word][other])) yield return word;
    }

    /// <summary>Four words for each group, those first that were seen least; in easy levels rather those that stand first and are best known.</summary>
    List<int[]>? Words(List<int> categories, bool opening, double difficulty)
    {
        var pull = opening ? 1 : 0.15 * Math.Max(0, 2.2 - difficulty);
        var dealt = new List<int[]>();
        var onBoard = new List<string>();
        foreach (var category in categories)
        {
            var fresh = Usable(category, categories)
                .OrderBy(w => timesDealt[category][w] + w * pull + (opening ? 0 : 1.5 * random.NextDouble()))
                .Where(w => !onBoard.Exists(other => Spelling.Clash(keys[category][w], other)))
                .ToList();
            if (Unseen(category, Unlike(category, fresh)) is not { } four) return null;
            dealt.Add(four);
            onBoard.AddRange(four.Select(w => keys[category][w]));
        }
        return dealt;
    }

    /// <summary>"Hot chocolate" beside "Hot toddy" gives the group away: a word like one before it comes last.</summary>
    List<int> Unlike(int category, List<int> words)
    {
        var parts = words.ToDictionary(w => w, w => Spelling.Parts(bank.Categories[category].Words[w]));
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

    LevelMap Map(int key, Shape shape, List<int> categories, List<int[]> words, bool opening)
    {
        var map = new LevelMap { Level = key, Rows = shape.Rows, Hard = shape.Hard };
        var order = Enumerable.Range(0, categories.Count).ToArray();
        if (!opening)
        {
            // The easiest group lies on the board from the start; the others come as they like.
            random.Shuffle(order);
            var easiest = order.MinBy(i => bank.Categories[categories[i]].Difficulty);
            order = [easiest, .. order.Where(i => i != easiest)];
        }
        foreach (var i in order)
        {
            var category = categories[i];
            lastDealt[category] = turn;
            timesChosen[category]++;
            lastWords[Set(category, words[i])] = turn;
            foreach (var word in words[i]) timesDealt[category][word]++;
            map.Groups.Add(new LevelGroup
            {
                Words = [.. words[i].Select(w => bank.Categories[category].Words[w])],
                Kind = map.Groups.Count + 1,
                Name = bank.Categories[category].Name,
            });
        }
        return map;
    }
}

using System.Collections;

namespace Levels;

/// <summary>Which words fit which categories, worked out once for the whole bank.</summary>
sealed class Fits
{
    /// <summary>Categories with this many common words are two names for nearly one thing.</summary>
    const int TooMuchInCommon = 4;

    readonly Bank bank;
    readonly Dictionary<string, int> number = [];
    readonly Dictionary<string, BitArray> claims = [];
    readonly ILookup<char, string> byLetter;

    /// <summary>For each category and each of its words: the other categories that the word fits.</summary>
    public BitArray[][] Others { get; }

    /// <summary>
    /// For each category and each of its words: the categories that the word only seems to fit, as Brazil, the nut, seems
    /// to fit European countries.
    /// </summary>
    public BitArray[][] Pulls { get; }

    /// <summary>For each category those that one of its words seems to fit.</summary>
    public BitArray[] Pulled { get; }

    /// <summary>For each category those that must not meet it in a level.</summary>
    public BitArray[] Apart { get; }

    /// <summary>For each category its twins. Each would take half of the other's words, so a player who sees both sees one twice.</summary>
    public List<int>[] Twins { get; }

    public Fits(Bank bank)
    {
        this.bank = bank;
        foreach (var category in bank.Categories) number.Add(category.Name, number.Count);
        foreach (var category in bank.Categories) Claim(category);
        byLetter = claims.Keys.ToLookup(key => key[0]);
        Others = [.. bank.Categories.AsParallel().AsOrdered().Select(c => c.Words.Select(w => OthersOf(w, number[c.Name])).ToArray())];
        Apart = bank.Categories.Select(_ => new BitArray(number.Count)).ToArray();
        Twins = bank.Categories.Select(_ => new List<int>()).ToArray();
        KeepApart();
        Pulls = FindPulls();
        Pulled = Pulls.Select(words => words.Aggregate(new BitArray(number.Count), (all, word) => all.Or(word))).ToArray();
    }

    /// <summary>The words of a level that seem to fit another of its groups, with that group.</summary>
    public IEnumerable<(string Word, string Group)> PullsOn(LevelMap map) =>
        from home in map.Groups
        from word in home.Words
        let pulls = Pulls[number[home.Name]][bank.Find(home.Name)!.Words.IndexOf(word)]
        let other = map.Groups.Find(g => pulls[number[g.Name]])
        where other != null
        select (word, other.Name);

    void Claim(Category category)
    {
        foreach (var part in bank.Whole(category))
            foreach (var word in part.Words.Concat(part.Guests))
                Claim(Spelling.Key(word), number[category.Name]);
        foreach (var part in Names.Meaning(category.Name)) Claim(part, number[category.Name]);
    }

    void Claim(string key, int category)
    {
        if (!claims.TryGetValue(key, out var categories)) claims[key] = categories = new BitArray(number.Count);
        categories[category] = true;
    }

    BitArray OthersOf(string word, int own)
    {
        var key = Spelling.Key(word);
        var fits = new BitArray(claims[key]);
        for (var start = 1; start < key.Length; start++)
            if (Spelling.KindOf(key, key[start..]) && claims.TryGetValue(key[start..], out var general)) fits.Or(general);
        foreach (var other in byLetter[key[0]])
            if (Spelling.Same(key, other)) fits.Or(claims[other]);
        for (var i = 0; i < fits.Count; i++)
            if (bank.Categories[i].Match(word) != null) fits[i] = true;
        fits[own] = false;
        return fits;
    }

    BitArray[][] FindPulls()
    {
        var found = Others.Select(words => words.Select(_ => new BitArray(number.Count)).ToArray()).ToArray();
        foreach (var pull in bank.Pulls)
        {
            var words = pull.Words.Select(Spelling.Key).ToHashSet();
            var tempting = pull.Categories.Select(name => number[name]).ToList();
            for (var home = 0; home < found.Length; home++)
                // Mandarin, the fruit, is no surprise among fruits.
                if (!tempting.Contains(home))
                    for (var word = 0; word < found[home].Length; word++)
                        if (words.Contains(Spelling.Key(bank.Categories[home].Words[word])))
                            foreach (var other in tempting)
                                if (!Others[home][word][other] && !Apart[home][other]) found[home][word][other] = true;
        }
        return found;
    }

    void KeepApart()
    {
        var names = bank.Categories.Select(c => Names.Meaning(c.Name).ToHashSet()).ToArray();
        for (var a = 0; a < names.Length; a++)
        {
            foreach (var name in bank.Categories[a].Avoid) Apart[a][number[name]] = Apart[number[name]][a] = true;
            for (var b = a + 1; b < names.Length; b++)
            {
                var (given, taken) = (Others[a].Count(w => w[b]), Others[b].Count(w => w[a]));
                if (bank.Categories[a].Rivals(bank.Categories[b]) || names[a].Overlaps(names[b]) || given + taken >= TooMuchInCommon)
                    Apart[a][b] = Apart[b][a] = true;
                if (2 * given < Others[a].Length || 2 * taken < Others[b].Length) continue;
                Twins[a].Add(b);
                Twins[b].Add(a);
            }
        }
    }
}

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

    /// <summary>For each category those that must not meet it in a level.</summary>
    public BitArray[] Apart { get; }

    public Fits(Bank bank)
    {
        this.bank = bank;
        foreach (var category in bank.Categories) number.Add(category.Name, number.Count);
        foreach (var category in bank.Categories) Claim(category);
        byLetter = claims.Keys.ToLookup(key => key[0]);
        Others = bank.Categories.Select(c => c.Words.Select(w => OthersOf(w, number[c.Name])).ToArray()).ToArray();
        Apart = bank.Categories.Select(_ => new BitArray(number.Count)).ToArray();
        KeepApart();
    }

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
            if (bank.Categories[i].Pattern?.IsMatch(word) == true) fits[i] = true;
        fits[own] = false;
        return fits;
    }

    void KeepApart()
    {
        var names = bank.Categories.Select(c => Names.Meaning(c.Name).ToHashSet()).ToArray();
        for (var a = 0; a < names.Length; a++)
        {
            foreach (var name in bank.Categories[a].Avoid) Apart[a][number[name]] = Apart[number[name]][a] = true;
            for (var b = a + 1; b < names.Length; b++)
                if (bank.Categories[a].Rivals(bank.Categories[b]) || names[a].Overlaps(names[b])
                    || Others[a].Count(w => w[b]) + Others[b].Count(w => w[a]) >= TooMuchInCommon)
                    Apart[a][b] = Apart[b][a] = true;
        }
    }
}

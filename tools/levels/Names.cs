namespace Levels;

/// <summary>What the names of categories give away.</summary>
static class Names
{
    /// <summary>Of a compound such as "Sunhat".</summary>
    const int ShortestHalf = 3;

    static readonly HashSet<string> Small =
    [
        "a", "an", "the", "and", "or", "of", "in", "on", "at", "to", "for", "with", "from", "by", "you", "your", "it", "is", "can",
        "thing", "kind", "type", "word", "before", "after", "part", "some", "that", "what", "who", "make", "made", "find", "found",
        "have", "has", "go", "are", "be", "get", "say", "under", "over", "up", "out", "around", "but", "inside", "one", "not", "famous",
    ];

    /// <summary>The words of a name that carry its meaning: "ball" and "game" of "Ball games".</summary>
    public static IEnumerable<string> Meaning(string name) => Spelling.Parts(name).Where(p => p.Length > 0 && !Small.Contains(p));

    /// <summary>
    /// A word that tells its category: "Blue whale" among blue things, and "Bluebell" as well. One letter or two beside the
    /// name's word are chance, as in "Seal" or "Osprey". What asks how words are written can't do without: "Train" rhymes with rain.
    /// </summary>
    public static bool IsIn(string word, Category category) => Spelling.Parts(word).Any(part => Meaning(category.Name).Any(named =>
        part == named || !category.IsWordplay && named.Length >= ShortestHalf && part.Length - named.Length >= ShortestHalf && part.Contains(named)));

    /// <summary>Nobody can tell "Garden tools" from "Garden jobs" by one tile.</summary>
    public static bool Alike(string a, string b) => Meaning(a).Intersect(Meaning(b)).Any();
}

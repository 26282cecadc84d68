namespace Levels;

/// <summary>What the names of categories give away.</summary>
static class Names
{
    static readonly HashSet<string> Small =
    [
        "a", "an", "the", "and", "or", "of", "in", "on", "at", "to", "for", "with", "from", "by", "you", "your", "it", "is", "can",
        "thing", "kind", "type", "word", "before", "after", "part", "some", "that", "what", "who", "make", "made", "find", "found",
        "have", "has", "go", "are", "be", "get", "say", "under", "up", "out", "around", "inside", "one", "not", "famous",
    ];

    /// <summary>The words of a name that carry its meaning: "ball" and "game" of "Ball games".</summary>
    public static IEnumerable<string> Meaning(string name) => Spelling.Parts(name).Where(p => p.Length > 0 && !Small.Contains(p));

    /// <summary>Nobody can tell "Garden tools" from "Garden jobs" by one tile.</summary>
    public static bool Alike(string a, string b) => Meaning(a).Intersect(Meaning(b)).Any();
}

namespace Levels;

/// <summary>
/// A way to turn one word into another: "House" is a mouse with a typo. Two words with a trace in common are such a pair, so
/// nobody has to think of what each word of the bank could be turned into.
/// </summary>
sealed class Trick(Func<string, IEnumerable<string>> traces, IEnumerable<string> answers)
{
    /// <summary>By the keyword that begins the line with the answers.</summary>
    public static readonly IReadOnlyDictionary<string, Func<string, IEnumerable<string>>> Traces = new Dictionary<string, Func<string, IEnumerable<string>>>
    {
        ["typo:"] = word => word.Select((_, i) => $"{word[..i]}_{word[(i + 1)..]}"),
        ["anagram:"] = word => [string.Concat(word.Order())],
        ["backwards:"] = word => [new[] { word, string.Concat(word.Reverse()) }.Min(StringComparer.Ordinal)!],
    };

    readonly ILookup<string, string> answers = answers.Select(Spelling.Letters).Distinct()
        .SelectMany(answer => traces(answer).Select(trace => (trace, answer))).ToLookup(a => a.trace, a => a.answer);

    /// <summary>The answer that the word turns into, or null.</summary>
    public string? Turn(string word)
    {
        var letters = Spelling.Letters(word);
        return traces(letters).SelectMany(trace => answers[trace]).FirstOrDefault(answer => answer != letters);
    }
}

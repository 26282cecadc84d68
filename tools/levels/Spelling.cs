using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Levels;

/// <summary>When two words are so alike that a player would take one for the other, or one for a kind of the other.</summary>
static class Spelling
{
    const int ShortestVariant = 6, ShortestEnding = 4;

    static readonly ConcurrentDictionary<string, string[]> parts = [];

    /// <summary>The word without case, accents, marks and plural, its parts joined: "Ice Creams" is "icecream".</summary>
    public static string Key(string word) => string.Concat(Parts(word));

    public static string[] Parts(string word) => parts.GetOrAdd(word, static word =>
        [.. word.Split([' ', '-'], StringSplitOptions.RemoveEmptyEntries).Select(static part => Singular(Letters(part)))]);

    /// <summary>Equal, or two spellings of one word: one letter more (yogurt, yoghurt) or two swapped (center, centre).</summary>
    public static bool Same(string a, string b)
    {
        if (a == b) return true;
        if (a.Length > b.Length) (a, b) = (b, a);
        if (a.Length < ShortestVariant || b.Length - a.Length > 1 || a[0] != b[0]) return false;
        var i = 0;
        while (i < a.Length && a[i] == b[i]) i++;
        if (a.Length < b.Length) return a.AsSpan(i).SequenceEqual(b.AsSpan(i + 1));
        return i + 1 < a.Length && a[i] == b[i + 1] && a[i + 1] == b[i] && a.AsSpan(i + 2).SequenceEqual(b.AsSpan(i + 2));
    }

    /// <summary>A raincoat is a kind of coat, ice cream a kind of cream; the shorter word must be long enough to mean something.</summary>
    public static bool KindOf(string word, string general) =>
        general.Length >= ShortestEnding && word.Length > general.Length && word.EndsWith(general, StringComparison.Ordinal);

    /// <summary>Two words that would look like a pair on one board: the same, or one inside the other.</summary>
    public static bool Clash(string a, string b)
    {
        if (a.Length > b.Length) (a, b) = (b, a);
        return Same(a, b) || a.Length >= ShortestEnding
            && (b.StartsWith(a, StringComparison.Ordinal) || b.EndsWith(a, StringComparison.Ordinal));
    }

    public static string WithoutAccents(string word) =>
        string.Concat(word.Normalize(NormalizationForm.FormD).Where(c => CharUnicodeInfo.GetUnicodeCategory(c) != UnicodeCategory.NonSpacingMark));

    public static string Letters(string part) => string.Concat(WithoutAccents(part).Where(char.IsLetterOrDigit).Select(char.ToLowerInvariant));

    static string Singular(string word)
    {
        if (word.Length < 4) return word;
        if (Ends("sses") || Ends("shes") || Ends("ches") || Ends("xes") || Ends("oes")) return word[..^2];
        if (Ends("s") && !Ends("ss") && !Ends("us") && !Ends("is")) word = word[..^1];
        return word.Length > 4 && Ends("ie") ? word[..^2] + "y" : word;

        bool Ends(string ending) => word.EndsWith(ending, StringComparison.Ordinal);
    }
}

using System.Text.RegularExpressions;

namespace Levels;

/// <summary>
/// Reads the word bank. A category is a head line and what follows it:
/// <code>
/// [Pasta shapes] 2
/// Penne, Orzo (Grains), Shell (Beach finds; Turtle parts)
/// also: Bow tie, Elbow
/// like: ^tort
/// holds: Filled pasta
/// avoid: Italian dishes
///
/// [White things] 1 open
/// </code>
/// Every fault is collected with its place, so that one reading shows them all.
/// </summary>
sealed partial class BankReader
{
    public const int LongestName = 22, LongestWord = 16, LongestLine = 12, FewestWords = 8, MostWords = 16;

    readonly List<(Category Category, string Place)> categories = [];
    readonly List<(string Category, string Place)> named = [];

    public List<string> Faults { get; } = [];

    public static (Bank Bank, List<string> Faults) ReadFolder(string folder)
    {
        var reader = new BankReader();
        foreach (var file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            reader.Read(File.ReadAllText(file), file);
        return (reader.Finish(), reader.Faults);
    }

    public void Read(string text, string file)
    {
        var theme = Path.GetFileNameWithoutExtension(file);
        Category? current = null;
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            var place = $"{file}({++number})";
            var line = raw.Trim();
            if (line.Length == 0 || line[0] == '#') continue;
            if (line[0] == '[')
                current = Head(line, theme, place);
            else if (current == null)
                Fault(place, "words before the first category");
            else if (After(line, "avoid:") is { } avoided)
                foreach (var name in Parts(avoided, ',')) Name(current.Avoid, name, place);
            else if (After(line, "holds:") is { } held)
                foreach (var name in Parts(held, ',')) Name(current.Holds, name, place);
            else if (After(line, "also:") is { } also)
                current.Also.AddRange(Parts(also, ','));
            else if (After(line, "like:") is { } pattern)
                current.Pattern = Pattern(pattern, place);
            else
                Words(current, line, place);
        }
    }

    /// <summary>Checks what can be judged only when every file is read.</summary>
    public Bank Finish()
    {
        var unique = new Dictionary<string, Category>(StringComparer.OrdinalIgnoreCase);
        foreach (var (category, place) in categories)
        {
            if (!unique.TryAdd(category.Name, category)) Fault(place, $"category \"{category.Name}\" stands in the bank twice");
            if (category.Words.Count is < FewestWords or > MostWords)
                Fault(place, $"\"{category.Name}\" has {category.Words.Count} words, not {FewestWords} to {MostWords}");
            foreach (var twice in category.Words.GroupBy(w => Spelling.Key(w.Text)).Where(g => g.Count() > 1))
                Fault(place, $"\"{category.Name}\" has \"{twice.First().Text}\" twice");
        }
        foreach (var (name, place) in named)
            if (!unique.TryGetValue(name, out var meant) || meant.Name != name)
                Fault(place, $"there is no category \"{name}\"");
        return new Bank([.. unique.Values]);
    }

    Category Head(string line, string theme, string place)
    {
        var match = HeadLine().Match(line);
        if (!match.Success) Fault(place, "a category begins with [Name], a difficulty from 1 to 5 and perhaps \"open\"");
        var name = match.Success ? match.Groups[1].Value.Trim() : line;
        if (name.Length > LongestName) Fault(place, $"\"{name}\" is longer than {LongestName} letters");
        var category = new Category(name, match.Success ? match.Groups[2].Value[0] - '0' : 1, theme, match.Groups[3].Success);
        categories.Add((category, place));
        return category;
    }

    void Words(Category category, string line, string place)
    {
        foreach (var part in Parts(line, ','))
        {
            var match = WordWithOthers().Match(part);
            if (!match.Success)
            {
                Fault(place, $"\"{part}\" is not a word, or a word with categories in brackets");
                continue;
            }
            var others = new List<string>();
            foreach (var name in Parts(match.Groups[2].Value, ';')) Name(others, name, place);
            var word = match.Groups[1].Value.Trim();
            if (!FitsTile(word)) Fault(place, $"\"{word}\" does not fit a tile");
            category.Words.Add(new Word(word, others));
        }
    }

    /// <summary>One word of 16 letters, or two lines of 12.</summary>
    internal static bool FitsTile(string word)
    {
        var lines = word.Split(' ');
        return lines.Length == 1 ? word.Length <= LongestWord : lines.Length == 2 && lines.All(l => l.Length <= LongestLine);
    }

    void Name(List<string> names, string name, string place)
    {
        names.Add(name);
        named.Add((name, place));
    }

    Regex? Pattern(string pattern, string place)
    {
        try
        {
            return new Regex(pattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
        }
        catch (ArgumentException e)
        {
            Fault(place, e.Message);
            return null;
        }
    }

    /// <summary>In the form that build tools show with a link to the line.</summary>
    void Fault(string place, string what) => Faults.Add($"{place}: error WORDS: {what}");

    static string? After(string line, string keyword) =>
        line.StartsWith(keyword, StringComparison.OrdinalIgnoreCase) ? line[keyword.Length..].Trim() : null;

    static string[] Parts(string text, char separator) =>
        text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    [GeneratedRegex(@"^\[([^\[\]]+)\]\s*([1-5])( open)?$")]
    private static partial Regex HeadLine();

    [GeneratedRegex(@"^([^()]+)(?:\(([^()]+)\))?$")]
    private static partial Regex WordWithOthers();
}

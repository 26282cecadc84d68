/*
 * Turns the word files into a Bank in two steps. ReadFolder hands each file to one of three
 * readers by its name, and these mostly just collect entries with their places in the private
 * lists. Finish then resolves names and checks the whole, so it must run once, after all reading:
 * a category may be named in a file that comes before its own. A fault never stops the reading; it
 * goes into Faults, which ReadFolder returns beside the bank.
 */
using System.Text.RegularExpressions;

namespace Levels;

/// <summary>
/// Reads the word bank: themes, and what their categories have in common. A category is a head line and what follows it:
/// <code>
/// [Pasta shapes] 2
/// Penne, Orzo, Shell, Bow tie
/// like: ^tort
/// holds: Filled pasta
/// avoid: Italian dishes
///
/// [Scientists of the past] 3
/// Newton, Pasteur, Curie
/// chance: Pasteur
///
/// [Orange things] 1 open
///
/// [Shades of white] 4 plain
///
/// [Fruits with a typo] 5
/// Demon, Grace, Peace
/// typo: [Fruits], Melon
/// </code>
/// The file of overlaps names the other categories that a word fits, and categories that never meet:
/// <code>
/// Shell: Found on the beach, Parts of a turtle
/// [Herbs]: Kinds of tea
/// </code>
/// The file of pulls names words with the categories that they only seem to fit:
/// <code>
/// Brazil, Turkey: European countries, African countries
/// </code>
/// Every fault is collected with its place, so that one reading shows them all.
/// </summary>
sealed partial class BankReader
{
    /// <summary>
    /// Word counts include both ends: 8 and 16 words pass, 7 and 17 are faults.
    /// </summary>
    public const int LongestName = 22, LongestWord = 16, LongestLine = 12, FewestWords = 8, MostWords = 16;

    const string Overlaps = "overlaps.txt", Pulls = "pulls.txt";

    /// <summary>
    /// Keeps a category that stands twice both times, so that Finish can report the second at its
    /// own place.
    /// </summary>
    readonly List<(Category Category, string Place)> categories = [];
    /// <summary>
    /// Names from "avoid:", "holds:" and bracketed overlaps, kept with their places until Finish
    /// can tell whether they exist.
    /// </summary>
    readonly List<(string Category, string Place)> named = [];
    readonly List<(string Left, string[] Categories, string Place)> overlaps = [];
    readonly List<(Pull Pull, string Place)> pulls = [];
    /// <summary>
    /// A trick's answers may be another category's words, which may not be read yet, so Finish
    /// builds the tricks.
    /// </summary>
    readonly List<(Category Category, string Kind, string[] Answers, string Place)> tricks = [];

    public List<string> Faults { get; } = [];

    public static (Bank Bank, List<string> Faults) ReadFolder(string folder)
    {
        var reader = new BankReader();
        // Ordinal order is the same on every machine. It sets the order of the bank's categories,
        // and which of two with one name stays.
        foreach (var file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            switch (Path.GetFileName(file))
            {
                case Overlaps: reader.ReadOverlaps(File.ReadAllText(file), file); break;
                case Pulls: reader.ReadPulls(File.ReadAllText(file), file); break;
                default: reader.Read(File.ReadAllText(file), file); break;
            }
        return (reader.Finish(), reader.Faults);
    }

    public void Read(string text, string file)
    {
        // The file's name has effects elsewhere: categories in "wordplay.txt" count as wordplay,
        // and the dealer opens the campaign with those of "starters.txt".
        var theme = Path.GetFileNameWithoutExtension(file);
        Category? current = null;
        foreach (var (line, place) in Lines(text, file))
            if (line[0] == '[')
                current = Head(line, theme, place);
            else if (current == null)
                Fault(place, "words before the first category");
            else if (After(line, "avoid:") is { } avoided)
                Name(current.Avoid, Parts(avoided), place);
            else if (After(line, "holds:") is { } held)
                Name(current.Holds, Parts(held), place);
            else if (After(line, "chance:") is { } byChance)
                current.ByChance.AddRange(Parts(byChance));
            else if (After(line, "day:") is { } day)
                current.Feast = Feast(day, place);
            else if (After(line, "like:") is { } pattern)
                current.Pattern = Pattern(pattern, place);
            else if (Trick.Traces.Keys.FirstOrDefault(line.StartsWith) is { } kind)
                tricks.Add((current, kind, Parts(line[kind.Length..]), place));
            else
                foreach (var word in Parts(line))
                {
                    // The word is added even so, or the count in Finish would report a second
                    // fault that isn't there.
                    if (!FitsTile(word)) Fault(place, $"\"{word}\" does not fit a tile");
                    current.Words.Add(word);
                }
    }

    public void ReadOverlaps(string text, string file)
    {
        // Just one colon may stand in the line: "a: b: c" splits into three and is a fault.
        foreach (var (line, place) in Lines(text, file))
            if (line.Split(':') is [var left, var names]) overlaps.Add((left.Trim(), Parts(names), place));
            else Fault(place, "an overlap is a word, or a category in square brackets, a colon and categories");
    }

    public void ReadPulls(string text, string file)
    {
        foreach (var (line, place) in Lines(text, file))
            if (line.Split(':') is [var words, var names]) pulls.Add((new(Parts(words), Parts(names)), place));
            else Fault(place, "a pull is words, a colon and the categories that they seem to fit");
    }

    /// <summary>Joins what was read and checks what can be judged only then.</summary>
    public Bank Finish()
    {
        // Ignoring case makes "Hats" and "hats" one name here, so the second is reported and left
        // out of the bank.
        var unique = new Dictionary<string, Category>(StringComparer.OrdinalIgnoreCase);
        foreach (var (category, place) in categories)
            if (!unique.TryAdd(category.Name, category)) Fault(place, $"category \"{category.Name}\" stands in the bank twice");
        // "[Fruits], Melon" becomes all words of Fruits and then Melon. This must come before the
        // checks below, which call Match and need the trick.
        foreach (var (category, kind, answers, place) in tricks)
            category.Trick = new Trick(Trick.Traces[kind], answers.SelectMany(answer => answer is ['[', .. var name, ']'] ? Known(name, place)?.Words ?? [] : [answer]));

        foreach (var (category, place) in categories)
        {
            if (category.Words.Count is < FewestWords or > MostWords)
                Fault(place, $"\"{category.Name}\" has {category.Words.Count} words, not {FewestWords} to {MostWords}");
            foreach (var twice in category.Words.GroupBy(Spelling.Key).Where(g => g.Count() > 1))
                Fault(place, $"\"{category.Name}\" has \"{twice.First()}\" twice");
            // Words listed under "chance:" are excused, since they only happen to contain a part
            // of the name.
            foreach (var plain in category.Words.Except(category.ByChance).Where(w => Names.IsIn(w, category)))
                Fault(place, $"\"{plain}\" gives \"{category.Name}\" away");
            if (category.Pattern != null || category.Trick != null)
                foreach (var odd in category.Words.Where(w => category.Match(w) == null))
                    Fault(place, $"\"{odd}\" is not like the others of \"{category.Name}\"");
        }

        // Compared letter by letter with case, so "shell" in an overlap does not find "Shell".
        var words = categories.SelectMany(c => c.Category.Words).ToHashSet();
        foreach (var (left, names, place) in overlaps)
        {
            if (left is ['[', .. var name, ']'])
            {
                // Only the category on the left gets the names; the checker looks at each pair
                // both ways round, so one side is enough.
                if (Known(name, place) is { } category) Name(category.Avoid, names, place);
                continue;
            }
            if (!words.Contains(left)) Fault(place, $"no category has the word \"{left}\"");
            foreach (var other in names) Known(other, place)?.Guests.Add(left);
        }
        foreach (var (pull, place) in pulls)
        {
            foreach (var word in pull.Words.Where(w => !words.Contains(w))) Fault(place, $"no category has the word \"{word}\"");
            // Called only for the fault it reports when the name is unknown.
            foreach (var name in pull.Categories) Known(name, place);
        }
        // Comes after the overlaps, because their bracketed lines add to this list too.
        foreach (var (name, place) in named) Known(name, place);
        // Look at the faults before using the bank: an unknown name stays in Holds, and Bank.Whole
        // throws on it.
        return new Bank([.. unique.Values], [.. pulls.Select(p => p.Pull)]);

        Category? Known(string name, string place)
        {
            // The lookup ignores case but the name must match exactly, so "hats" is reported when
            // the category is "Hats".
            if (unique.TryGetValue(name, out var meant) && meant.Name == name) return meant;
            Fault(place, $"there is no category \"{name}\"");
            return null;
        }
    }

    Category Head(string line, string theme, string place)
    {
        var match = HeadLine().Match(line);
        if (!match.Success) Fault(place, "a category begins with [Name], a difficulty from 1 to 5 and perhaps \"open\" or \"plain\"");
        // A broken head still makes a category, named by the whole line and of difficulty 1, so
        // the words below it have a home and don't land in the category before.
        var name = match.Success ? match.Groups[1].Value.Trim() : line;
        if (name.Length > LongestName) Fault(place, $"\"{name}\" is longer than {LongestName} letters");
        var category = new Category(name, match.Success ? match.Groups[2].Value[0] - '0' : 1, theme, match.Groups[3].Success, match.Groups[4].Success);
        categories.Add((category, place));
        return category;
    }

    /// <summary>One word of 16 letters, or two lines of 12.</summary>
    internal static bool FitsTile(string word)
    {
        // "Bow tie" gives two lines of three letters; three words never fit, however short.
        var lines = word.Split(' ');
        return lines.Length == 1 ? word.Length <= LongestWord : lines.Length == 2 && lines.All(l => l.Length <= LongestLine);
    }

    void Name(List<string> names, string[] more, string place)
    {
        names.AddRange(more);
        named.AddRange(more.Select(name => (name, place)));
    }

    Feast? Feast(string day, string place)
    {
        if (Enum.TryParse<Feast>(day, out var feast)) return feast;
        Fault(place, $"\"{day}\" is not one of {string.Join(", ", Enum.GetNames<Feast>())}");
        return null;
    }

    Regex? Pattern(string pattern, string place)
    {
        // The constructor throws on a malformed pattern; that becomes a fault, and the category
        // goes on without one.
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

    /// <summary>
    /// Lines are numbered from 1 before blank ones and those starting with # are dropped, so places
    /// match the file. No line that comes out is empty, which line[0] in Read relies on.
    /// </summary>
    static IEnumerable<(string Line, string Place)> Lines(string text, string file) =>
        text.Split('\n').Select((line, i) => (Line: line.Trim(), $"{file}({i + 1})")).Where(l => l.Line.Length > 0 && l.Line[0] != '#');

    /// <summary>
    /// A bare "avoid:" gives an empty text, not null, so it still counts as a keyword line and not
    /// as words.
    /// </summary>
    static string? After(string line, string keyword) =>
        line.StartsWith(keyword, StringComparison.Ordinal) ? line[keyword.Length..].Trim() : null;

    /// <summary>
    /// "Penne, , Orzo," gives just Penne and Orzo.
    /// </summary>
    static string[] Parts(string text) => text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// "open" must come before "plain" when both stand there, each after a single space.
    /// </summary>
    [GeneratedRegex(@"^\[([^\[\]]+)\]\s*([1-5])( open)?( plain)?$")]
    private static partial Regex HeadLine();
}

using System.Text.RegularExpressions;

namespace Levels;

/// <summary>All categories with their words, as people wrote them in <c>assets/words</c>.</summary>
sealed record Bank(IReadOnlyList<Category> Categories, IReadOnlyList<Pull> Pulls)
{
    readonly Dictionary<string, Category> byName = Categories.ToDictionary(c => c.Name);

    public Category? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>The category itself and all that it holds, directly or through others.</summary>
    public IEnumerable<Category> Whole(Category category)
    {
        var whole = new HashSet<string> { category.Name };
        var next = new Queue<Category>([category]);
        while (next.TryDequeue(out var part))
        {
            yield return part;
            foreach (var name in part.Holds)
                if (whole.Add(name)) next.Enqueue(byName[name]);
        }
    }
}

/// <summary>Words that seem to fit categories where they don't belong, as "Brazil", the nut, seems to fit European countries.</summary>
sealed record Pull(string[] Words, string[] Categories);

/// <param name="Theme">The file it stands in.</param>
/// <param name="Open">
/// Things of every theme can belong to it, as to "Orange things": the file of overlaps knows which.
/// </param>
/// <param name="Plain">A list that only wants sorting, as "Dried fruit": it comes seldom, and hardly ever beside another one.</param>
sealed record Category(string Name, int Difficulty, string Theme, bool Open = false, bool Plain = false)
{
    /// <summary>The words that are dealt.</summary>
    public List<string> Words { get; } = [];

    /// <summary>Words that have one of the name in them and don't mean it, as "Pasteur" among scientists of the past.</summary>
    public List<string> ByChance { get; } = [];

    /// <summary>Words of other categories that belong here too.</summary>
    public List<string> Guests { get; } = [];

    /// <summary>Categories whose words all belong here too: "Clothes" holds "Hats".</summary>
    public List<string> Holds { get; } = [];

    /// <summary>Any word that matches belongs here, whatever it means: "hides a number", "starts and ends alike".</summary>
    public Regex? Pattern { get; set; }

    /// <summary>Any word that it turns into an answer belongs here.</summary>
    public Trick? Trick { get; set; }

    /// <summary>
    /// What is found in a word that belongs by the pattern or the trick, or null. Accents don't count: who looks for a "pin"
    /// finds it in "Piñata". What stands in brackets is the find, the rest only its surroundings.
    /// </summary>
    public string? Match(string word)
    {
        var match = Pattern?.Match(Spelling.WithoutAccents(word));
        // "Car seat" begins with a vehicle as well as "Carrot".
        if (match is { Success: false } && word.Contains(' ')) match = Pattern!.Match(Spelling.Letters(word));
        if (match is not { Success: true }) return Trick?.Turn(word);
        return match.Groups.Values.Skip(1).FirstOrDefault(g => g.Length > 0)?.Value ?? match.Value;
    }

    /// <summary>Categories that never meet this one in a level.</summary>
    public List<string> Avoid { get; } = [];

    /// <summary>The day to which it belongs: among the daily levels only that day's has it.</summary>
    public Feast? Feast { get; set; }

    /// <summary>One word is missing, as in "Fire ___".</summary>
    public bool IsGap => Name.Contains("___");

    /// <summary>"Kinds of" or "Ways to": a level with one of each is more fun than one with three of a kind.</summary>
    public string Frame { get; } = Name.Split(' ') is [{ Length: > 3 } first, _, ..] ? first : Name;

    /// <summary>It asks how a word is written or said, or for its other meanings, not what it is.</summary>
    public bool IsWordplay => Theme == "wordplay";

    /// <summary>One name, two worlds: a fish, a pianist and an old kettle all have scales.</summary>
    public bool HasTwoWorlds => Open && !IsWordplay && !Plain;

    /// <summary>It makes one smile; a kind of things only wants sorting.</summary>
    public bool Sparkles => IsGap || IsWordplay || HasTwoWorlds;

    /// <summary>
    /// Two gaps, since "Egg sandwich" is as good as "Cheese sandwich" whatever a dictionary says, or two of wordplay to which any word can
    /// belong.
    /// </summary>
    public bool Rivals(Category other) => (IsGap && other.IsGap) || (Open && IsWordplay && other.Open && other.IsWordplay);
}

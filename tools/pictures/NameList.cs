using Engine;

namespace Pictures;

/// <summary>
/// The names of all pictures: each under its sheet and id, and under every name that a table gives it.
/// A table "Game.atlas" is the atlas "Game"; its lines read "name = sheet/id", after # stands a remark.
/// </summary>
class NameList(Problems problems)
{
    readonly Dictionary<(string Atlas, string Name), int> known = new(new IgnoreCase());

    public List<PackedName> All { get; } = [];

    public void Add(string atlas, string name, int picture, Place place)
    {
        if (known.TryAdd((atlas, name), picture)) All.Add(new PackedName(atlas, name, picture));
        else problems.Add(place, $"a second picture is called {atlas}/{name}");
    }

    public void AddTable(string file)
    {
        var atlas = Path.GetFileNameWithoutExtension(file);
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            var place = new Place(file, ++number);
            var words = line.Split('#')[0].Trim();
            if (words == "") continue;
            if (words.Split('=', StringSplitOptions.TrimEntries) is not [{ Length: > 0 } name, var target] || target.Split('/') is not [var sheet, var id])
                problems.Add(place, $"'{words}' is not of the form: name = sheet/id");
            else if (!known.TryGetValue((sheet, id), out var picture))
                problems.Add(place, $"{name}: there is no picture {target}");
            else
                Add(atlas, name, picture, place);
        }
    }

    class IgnoreCase : IEqualityComparer<(string, string)>
    {
        public bool Equals((string, string) a, (string, string) b) =>
            a.Item1.Equals(b.Item1, StringComparison.OrdinalIgnoreCase) && a.Item2.Equals(b.Item2, StringComparison.OrdinalIgnoreCase);

        public int GetHashCode((string, string) key) =>
            HashCode.Combine(key.Item1.GetHashCode(StringComparison.OrdinalIgnoreCase), key.Item2.GetHashCode(StringComparison.OrdinalIgnoreCase));
    }
}

using Engine;

namespace Pictures;

/// <summary>
/// The names of all pictures: each under its sheet and id, and under every name that a table gives it.
/// A table "Game.atlas" is the atlas "Game"; its lines read "name = sheet/id", after # stands a remark.
/// </summary>
class NameList(Problems problems)
{
    readonly Dictionary<string, Dictionary<string, int>> atlases = new(StringComparer.OrdinalIgnoreCase);

    public PackedAtlas[] All => [.. atlases.Select(atlas => new PackedAtlas(atlas.Key, [.. atlas.Value]))];

    public int Count => atlases.Values.Sum(names => names.Count);

    public void Add(string atlas, string name, int picture, Place place)
    {
        if (!atlases.TryGetValue(atlas, out var names)) atlases[atlas] = names = new(StringComparer.OrdinalIgnoreCase);
        if (!names.TryAdd(name, picture)) problems.Add(place, $"a second picture is called {atlas}/{name}");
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
            else if (!atlases.TryGetValue(sheet, out var names) || !names.TryGetValue(id, out var picture))
                problems.Add(place, $"{name}: there is no picture {target}");
            else
                Add(atlas, name, picture, place);
        }
    }
}

using System.Collections.Concurrent;

namespace Pictures;

/// <summary>Where something stands in a source file.</summary>
record struct Place(string File, int Line);

/// <summary>Collects what is wrong with the sources, so that one run names everything.</summary>
class Problems
{
    readonly ConcurrentBag<(Place Place, string Text)> found = [];

    public void Add(Place place, string text) => found.Add((place, text));

    /// <summary>Writes them in the form that the build understands; true when there are any.</summary>
    public bool Report(TextWriter output)
    {
        foreach (var (place, text) in found.OrderBy(p => p.Place.File, StringComparer.Ordinal).ThenBy(p => p.Place.Line))
            output.WriteLine($"{place.File}({place.Line}): error PIC: {text}");
        return !found.IsEmpty;
    }
}

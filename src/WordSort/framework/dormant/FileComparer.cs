using System.Collections;

namespace WordSort;

/// <summary>Orders names such as "level.en.1.12.json" by the number near their end: the fifth part where both have five, else the fourth.</summary>
public sealed class FileComparer : IComparer
{
    public int Compare(object? x, object? y)
    {
        var one = Path.GetFileName((string)x!).Split('.');
        var other = Path.GetFileName((string)y!).Split('.');
        if (one.Length < 4 || other.Length < 4) return -1;
        var part = one.Length == 5 && other.Length == 5 ? 4 : 3;
        return unchecked((int)(long.Parse(one[part]) - long.Parse(other[part])));
    }
}

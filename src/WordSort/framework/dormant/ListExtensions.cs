using Engine;

namespace WordSort;

public static class ListExtensions
{
    public static void Swap<T>(this IList<T> list, T a, T b) => list.Swap(list.IndexOf(a), list.IndexOf(b));
    public static void Swap<T>(this IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    public static void AddRangeUnique<T>(this IList<T> list, IEnumerable<T>? items)
    {
        foreach (var item in items ?? [])
            if (!list.Contains(item)) list.Add(item);
    }

    /// <summary>By a key of each; of two with the same one the first counts.</summary>
    public static Dictionary<TKey, T> ListToDict<TKey, T>(this IEnumerable<T> rows, Func<T, TKey> key) where TKey : notnull =>
        rows.DistinctBy(key).ToDictionary(key);

    public static void Shuffle<T>(this IList<T> list) => World.Current.Dice.Shuffle(list);
}

/// <summary>New arrays with something more at their end; nothing counts as an empty array.</summary>
public static class ArrayExtensions
{
    public static int[] AppendList(this int[]? array, List<int>? items) => array.AppendList(items?.ToArray());
    public static T[] AppendList<T>(this T[]? array, T[]? items) => items is { Length: > 0 } ? [.. array ?? [], .. items] : array ?? [];
    public static T[] Append<T>(this T[]? array, T item) => [.. array ?? [], item];
}

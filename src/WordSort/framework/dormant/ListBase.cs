namespace WordSort;

/// <summary>A list for classes that build on it: what is missing or out of range is passed over.</summary>
public class ListBase<T>
{
    protected readonly List<T> list = [];

    public virtual void Add(T item) => list.Add(item);
    public virtual void Clear() => list.Clear();

    public void Remove(T item) => list.Remove(item);

    public void RemoveAt(int index)
    {
        if (IsInside(index)) list.RemoveAt(index);
    }

    public void Replace(int index, T item)
    {
        if (IsInside(index)) list[index] = item;
    }

    /// <summary>Puts it in the place of an equal one, or adds it.</summary>
    public void Replace(T item)
    {
        var index = list.IndexOf(item);
        if (index < 0) Add(item);
        else list[index] = item;
    }

    public void Sort() => list.Sort();

    public void SortBy(Comparison<T>? comparison)
    {
        if (comparison != null) list.Sort(comparison);
    }

    public void SortBy(IComparer<T>? comparer)
    {
        if (comparer != null) list.Sort(comparer);
    }

    /// <summary>The list itself, not a copy.</summary>
    public List<T> GetList() => list;

    bool IsInside(int index) => index >= 0 && index < list.Count;
}

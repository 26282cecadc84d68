using System.Collections;

namespace WordSort;

/// <summary>A list whose array may be read directly: elements 0 to <see cref="size"/> - 1 of <see cref="buffer"/>.</summary>
public sealed class BetterList<T>(int capacity = 0) : IEnumerable<T>
{
    const int SmallestGrowth = 32;

    /// <summary>Positive when left belongs after right.</summary>
    public delegate int CompareFunc(T left, T right);

    public T[] buffer = new T[capacity];
    public int size;

    public T this[int index]
    {
        get => buffer[index];
        set => buffer[index] = value;
    }

    public void Add(T item) => Insert(size, item);

    /// <summary>An index at or past the end appends.</summary>
    public void Insert(int index, T item)
    {
        if (size == buffer.Length) Array.Resize(ref buffer, Math.Max(2 * size, SmallestGrowth));
        index = Math.Min(index, size);
        Array.Copy(buffer, index, buffer, index + 1, size - index);
        buffer[index] = item;
        size++;
    }

    public void AddRange(T[]? items, int count) => AddRange(items?.Take(count) ?? []);
    public void AddRange(BetterList<T>? items, int count) => AddRange(items?.Take(count) ?? []);

    public void AddRange(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
    }

    public int IndexOf(T item) => Array.IndexOf(buffer, item, 0, size);
    public bool Contains(T item) => IndexOf(item) >= 0;

    public bool Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0) return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        if ((uint)index >= (uint)size) return;
        size--;
        Array.Copy(buffer, index + 1, buffer, index, size - index);
        buffer[size] = default!;
    }

    public T? Pop()
    {
        var last = Peek();
        RemoveAt(size - 1);
        return last;
    }

    public T? Peek() => size > 0 ? buffer[size - 1] : default;

    /// <summary>Empties the list and keeps its array for reuse.</summary>
    public void Clear()
    {
        Array.Clear(buffer, 0, size);
        size = 0;
    }

    /// <summary>Empties the list and lets its array go.</summary>
    public void Release()
    {
        buffer = [];
        size = 0;
    }

    /// <summary>The list's own array, cut to its length: not a copy.</summary>
    public T[] ToArray()
    {
        Array.Resize(ref buffer, size);
        return buffer;
    }

    /// <summary>Equal elements keep their order.</summary>
    public void Sort(CompareFunc compare)
    {
        for (var i = 1; i < size; i++)
        {
            var item = buffer[i];
            var place = i;
            for (; place > 0 && compare(buffer[place - 1], item) > 0; place--) buffer[place] = buffer[place - 1];
            buffer[place] = item;
        }
    }

    /// <summary>Walks the living list: what is added meanwhile comes too.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < size; i++) yield return buffer[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

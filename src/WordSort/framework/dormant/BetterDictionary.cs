/*
 * Keeps keys and values in two parallel lists, where the same position in both makes up one entry.
 * A lookup by key scans Keys for the position and reads Values there, so its cost grows with the
 * number of entries. Insert, RemoveAt, Clear and Release change both lists alike; code that
 * changes Keys or Values directly must do the same, or keys end up with the values of others.
 */
namespace WordSort;

/// <summary>A small map in the order of its entries, reached by key (a search from the front) and by position.</summary>
public sealed class BetterDictionary<TKey, TValue>(int capacity = 0)
{
    public BetterList<TKey> Keys { get; } = new(capacity);
    public BetterList<TValue> Values { get; } = new(capacity);
    public int Size => Keys.size;

    public TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value! : throw new KeyNotFoundException("BetterDictionary key error.");
        set
        {
            // A known key keeps its position and only its value changes; a new one goes to the
            // end.
            var index = IndexOf(key);
            if (index < 0) Add(key, value);
            else Values[index] = value;
        }
    }

    /// <summary>False, with nothing changed, when the key is there already.</summary>
    public bool Add(TKey key, TValue value) => Insert(Size, key, value);

    public bool Insert(int index, TKey key, TValue value)
    {
        if (ContainsKey(key)) return false;
        Keys.Insert(index, key);
        Values.Insert(index, value);
        return true;
    }

    public bool TryGetValue(TKey key, out TValue? value)
    {
        var index = IndexOf(key);
        value = index < 0 ? default : Values[index];
        return index >= 0;
    }

    public int IndexOf(TKey key) => Keys.IndexOf(key);
    public bool ContainsKey(TKey key) => Keys.Contains(key);
    public bool ContainsValue(TValue value) => Values.Contains(value);

    /// <summary>Looks for the key only.</summary>
    public bool Contains(KeyValuePair<TKey, TValue> pair) => ContainsKey(pair.Key);

    public TKey GetKeyAt(int index) => IsInside(index) ? Keys[index]
        : throw new ArgumentOutOfRangeException(null, $"BetterDictionary.IndexKey {index} out of range.  {Size}");

    public TValue GetValueAt(int index) => IsInside(index) ? Values[index]
        : throw new ArgumentOutOfRangeException(null, $"BetterDictionary.IndexValue {index} out of range.  {Size}");

    public TValue? LastValue() => Values.Peek();

    public bool Remove(TKey key)
    {
        var index = IndexOf(key);
        return index >= 0 && RemoveAt(index);
    }

    public bool RemoveAt(int index)
    {
        Keys.RemoveAt(index);
        Values.RemoveAt(index);
        return true;
    }

    public void Clear()
    {
        Keys.Clear();
        Values.Clear();
    }

    public void Release()
    {
        Keys.Release();
        Values.Release();
    }

    /// <summary>
    /// The lists' own indexers are bounded by the array, which may be longer than the list: with 3
    /// entries in an array of 32, position 5 would read an unused slot instead of failing.
    /// </summary>
    bool IsInside(int index) => index >= 0 && index < Size;
}

namespace WordSort;

/// <summary>A map in the order of its entries, reached by position and, at once, by key.</summary>
public sealed class ListDictionary<TKey, TValue>(int capacity = 0) where TKey : notnull
{
    readonly BetterDictionary<TKey, TValue> entries = new(capacity);
    readonly Dictionary<TKey, TValue> m_Dict = new(capacity);

    public BetterList<TKey> Keys => entries.Keys;
    public BetterList<TValue> Values => entries.Values;
    public int Size => entries.Size;

    public TValue this[TKey key]
    {
        get => m_Dict[key];
        set => entries[key] = m_Dict[key] = value;
    }

    /// <summary>False, with nothing changed, when the key is there already.</summary>
    public bool Add(TKey key, TValue value) => m_Dict.TryAdd(key, value) && entries.Add(key, value);

    public bool TryGetValue(TKey key, out TValue? value) => m_Dict.TryGetValue(key, out value);
    public bool ContainsKey(TKey key) => m_Dict.ContainsKey(key);
    public bool ContainsValue(TValue value) => entries.ContainsValue(value);

    /// <summary>Looks for the key only.</summary>
    public bool Contains(KeyValuePair<TKey, TValue> pair) => ContainsKey(pair.Key);

    public TKey GetKeyAt(int index) => entries.GetKeyAt(index);
    public TValue GetValueAt(int index) => entries.GetValueAt(index);
    public bool Remove(TKey key) => m_Dict.Remove(key) && entries.Remove(key);
    public bool RemoveAt(int index) => Remove(GetKeyAt(index));

    public void Clear()
    {
        entries.Clear();
        m_Dict.Clear();
    }

    public void Release()
    {
        entries.Release();
        m_Dict.Clear();
    }
}

namespace WordSort;

/// <summary>A map by text for classes that build on it: what is missing gives null.</summary>
public class DictionaryBase<T>
{
    protected readonly Dictionary<string, T> dict = [];

    public virtual T? Get(string key) => dict.GetValueOrDefault(key);

    /// <summary>A key that is there already keeps its value.</summary>
    public virtual void Add(string key, T value) => dict.TryAdd(key, value);

    public virtual void Clear() => dict.Clear();

    /// <summary>False, with nothing added, when the key is missing.</summary>
    public virtual bool Replace(string key, T value)
    {
        if (!dict.ContainsKey(key)) return false;
        dict[key] = value;
        return true;
    }

    public virtual bool ContainsKey(string key) => dict.ContainsKey(key);
    public virtual void Remove(string key) => dict.Remove(key);
}

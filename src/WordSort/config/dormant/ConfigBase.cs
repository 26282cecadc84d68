/*
 * Keeps a table's rows in a list and in a map by key. OnInit starts an asynchronous load and
 * LoadSync a synchronous one; both pass the text to Read, which decrypts it for the subclass's
 * OnLoaded. ConfigSOBase has the same two collections but loads nothing itself.
 */
namespace WordSort;

/// <summary>A table of rows by a key, read from a text that comes with the game or with an update.</summary>
public abstract class ConfigBase<T, K, U> : CfgSingleton<T> where T : ConfigBase<T, K, U>, new() where U : notnull
{
    const string rootPath = "Config/";

    protected readonly List<K> list = [];
    protected readonly Dictionary<U, K> dict = [];
    TextLoader? loader;

    /// <summary>Of the text.</summary>
    protected abstract string name { get; }

    /// <summary>Fills the list and the map.</summary>
    protected abstract void OnLoaded(string text);

    public K? GetLast() => list.LastOrDefault();

    protected override void OnInit() => loader = TextLoadMgr.Instance.LoadAsync(Where, Read);

    public void LoadSync()
    {
        Clear();
        loader = TextLoadMgr.Instance.Load(Where, Read);
    }

    /// <summary>
    /// Clear comes first because OnInit only starts a load: without it the old rows would stay
    /// beside the new ones and the old loader would not be disposed.
    /// </summary>
    public void Reload()
    {
        Clear();
        OnInit();
    }

    public void Clear()
    {
        loader?.Dispose();
        loader = null;
        list.Clear();
        dict.Clear();
    }

    /// <summary>
    /// Worked out anew for each load, so a reload can find an update that came since. The bundle is
    /// taken only if updates are enabled and its file exists.
    /// </summary>
    PathInfo Where
    {
        get
        {
            var updated = new PathInfo(LoaderDefine.ConfigModule, rootPath + name, LoadMethod.AssetBundle);
            return GameDefine.UpdateEnabled && File.Exists(updated.BundlePath) ? updated : new PathInfo(rootPath + name);
        }
    }

    void Read(string? text)
    {
        // Null or empty text never reaches OnLoaded, so the table stays as it was.
        if (!string.IsNullOrEmpty(text)) OnLoaded(CryptoUtil.Decrypt(text));
    }
}

public abstract class ConfigBase<T, K> : ConfigBase<T, K, int> where T : ConfigBase<T, K>, new();

/// <summary>A table whose rows somebody adds.</summary>
public abstract class ConfigSOBase<T>
{
    protected readonly List<T> list = [];
    protected readonly Dictionary<int, T> dict = [];

    public virtual void Init() { }

    public virtual void Clear()
    {
        list.Clear();
        dict.Clear();
    }

    public void Add(T row) => list.Add(row);
    public bool Contains(T row) => list.Contains(row);
    public bool Contains(int key) => dict.ContainsKey(key);
    public T? GetLast() => list.LastOrDefault();

    public T? Get(int key)
    {
        if (dict.TryGetValue(key, out var row)) return row;
        Debug.LogError($"ConfigSOBase.Get() key not found. key = {key} type = {typeof(T)}");
        return default;
    }
}

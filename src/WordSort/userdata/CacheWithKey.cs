namespace WordSort;

/// <summary>Where a cache keeps its text.</summary>
public enum eCacheType { DotNetJson = 1, BinaryFile = 2, EngineJson = 3 }

/// <summary>
/// One record that outlives the game. It belongs to the device identity under which it was read: after a change of identity the next
/// look finds what the new one holds, and a late <see cref="Save"/> still goes to the old one. Of a player whose data were cleared
/// nothing stays. Main thread only.
/// </summary>
public abstract partial class CacheWithKey<T> where T : notnull
{
    string CacheKey = "";
    string? _cacheDeviceID;

    /// <summary>The full key of the value in memory, null while there is none.</summary>
    string? valueKey;
    int clearings;
    T _value = default!;

    protected abstract string RawKey { get; }

    /// <summary>What a new player has. Always the JSON of a T.</summary>
    protected virtual string DefaultJson => "{}";

    protected virtual eCacheType CacheType => eCacheType.DotNetJson;

    /// <summary>For a login or a token.</summary>
    protected virtual bool Secret => false;

    /// <summary>False when what is stored could not be read and the value is the default.</summary>
    public bool ReloadSuccess { get; private set; }

    public bool Exists => InFile ? File.Exists(PathOf(GetKey())) : PlayerPrefsUtils.HasKey(GetKey());

    /// <summary>Whoever changes the record in place calls <see cref="Save"/> after it; a set saves by itself.</summary>
    public T Value
    {
        get
        {
            if (valueKey != GetKey() || IsCleared) Reload();
            return _value;
        }
        set
        {
            (_value, valueKey, clearings) = (value, GetKey(), PlayerPrefsUtils.Clearings);
            Save();
        }
    }

    bool IsCleared => clearings != PlayerPrefsUtils.Clearings;
    bool InFile => CacheType == eCacheType.BinaryFile;

    public virtual string GetKey()
    {
        var identity = LoginMgr.Instance.deviceId;
        if (_cacheDeviceID != identity) (CacheKey, _cacheDeviceID) = ($"{RawKey}_{identity}", identity);
        return CacheKey;
    }

    /// <summary>From now on the value survives whatever happens to the game.</summary>
    public virtual void Save()
    {
        if (valueKey == null || IsCleared) Reload();
        var text = JsonSDUtils.ToJson(_value);
        if (InFile) Utils.WriteEncryptedFile(PathDefine.Cache, PathDefine.PartOfFileName(valueKey!), text, Secret);
        else
        {
            PlayerPrefsUtils.SetString(valueKey!, text, Secret);
            PlayerPrefsUtils.Save();
        }
    }

    public void Reload()
    {
        (valueKey, clearings) = (GetKey(), PlayerPrefsUtils.Clearings);
        var length = 0;
        try
        {
            var text = InFile ? Utils.ReadEncryptedFile(PathOf(valueKey)) : PlayerPrefsUtils.GetString(valueKey, DefaultJson);
            length = text?.Length ?? 0;
            _value = Parse(text ?? DefaultJson);
            ReloadSuccess = true;
        }
        catch (Exception failure)
        {
            // The message of a parser may quote the text.
            Debuger.LogError($"CacheWithKey Reload :{valueKey}, {length} characters,e:{failure.GetType().Name}");
            _value = Parse(DefaultJson);
            ReloadSuccess = false;
        }
    }

    /// <summary>Leaves the default.</summary>
    public virtual void Delete()
    {
        PlayerPrefsUtils.DeleteKey(GetKey());
        PlayerPrefsUtils.Save();
        FileUtil.Try("CacheWithKey Delete failed. exception = ", () => FileUtil.DeleteFileIfExists(PathOf(GetKey())));
        Reload();
    }

    static T Parse(string json) => JsonConvertUtils.FromJson<T>(json) ?? throw new InvalidDataException("No value");

    static string PathOf(string key) => PathDefine.Cache + PathDefine.PartOfFileName(key);
}

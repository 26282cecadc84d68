namespace WordSort;

// More ways to keep something and to let it be sent.
public static partial class PlayerPrefsUtils
{
    public static float GetFloat(string key, float absent = 0) => GetNumber(nameof(GetFloat), key, absent);
    public static void SetFloat(string key, float value) => SetNumber(key, value);
}

public abstract partial class CacheWithKey<T>
{
    public string VersionKey => GetKey() + "_version";

    public int Version
    {
        get => PlayerPrefsUtils.GetInt(VersionKey);
        set
        {
            PlayerPrefsUtils.SetInt(VersionKey, value);
            PlayerPrefsUtils.Save();
        }
    }
}

public sealed partial class UploadPollingMgr
{
    public void UnregisterUploader(eUploadType type) => _uploaders.Remove(type);

    public void InvokeNow(eUploadType type)
    {
        if (_uploaders.TryGetValue(type, out var entry)) CallInvoker(entry);
    }
}

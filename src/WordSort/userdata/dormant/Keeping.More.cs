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

/// <summary>One that is written only when it has changed, and that hears of its own saving and end.</summary>
public abstract class WatchedCache<T> : CacheWithKey<T> where T : notnull
{
    protected virtual bool IsDirty => true;

    protected virtual void OnAfterSave() { }
    protected virtual void OnBeforeDelete() { }

    public override void Save()
    {
        if (Exists && !IsDirty) return;
        base.Save();
        OnAfterSave();
    }

    public override void Delete()
    {
        OnBeforeDelete();
        base.Delete();
    }
}

public sealed class CacheLifeInfo : CacheWithKey<GameQueryInfo.VitalityInfo>
{
    protected override string RawKey => PPDefine.LifeInfo;
}

/// <summary>Which things of a board the player has been shown, and in which level the last one came.</summary>
public sealed class ElementPreviewInfo
{
    public Dictionary<int, int> elementPreviewDic = [], levelNextPreviewDic = [];
    public int lastElementLevel = -1;
}

public sealed class CacheElementPreviewInfo : CacheWithKey<ElementPreviewInfo>
{
    protected override string RawKey => PPDefine.ElementPreviewInfo;
}

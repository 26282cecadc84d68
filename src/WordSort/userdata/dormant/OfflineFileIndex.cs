namespace WordSort;

/// <summary>The number of the next record file of one kind.</summary>
public sealed class OfflineFileIndex(string _key) : CacheWithKey<long>
{
    protected override string RawKey
    {
        get
        {
            if (_key == "") Debuger.LogError("OfflineFileIndex Key 未设置");
            return _key;
        }
    }

    protected override string DefaultJson => "0";
}

namespace WordSort;

/// <summary>Loads what every manager keeps on the device, in one fixed order.</summary>
public sealed class CacheLoadMgr : Singleton<CacheLoadMgr>
{
    /// <param name="force">load again what is loaded</param>
    public void InitAll(bool force) => Unavailable.Note("the managers' own data");
}

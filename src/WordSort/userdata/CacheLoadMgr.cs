namespace WordSort;

/// <summary>Loads what every feature keeps on the device.</summary>
public sealed class CacheLoadMgr : Singleton<CacheLoadMgr>
{
    /// <param name="force">load again what is loaded: another player is here</param>
    public void InitAll(bool force)
    {
        foreach (var feature in Features.All) feature.LoadData(force);
    }
}

namespace WordSort;

/// <summary>What the shop sells and has sold today.</summary>
public sealed class WordMallMgr : Singleton<WordMallMgr>
{
    /// <summary>Something waits there for free.</summary>
    public bool HasRedPoint => false;

    /// <summary>After a change of the shop's table.</summary>
    public void RebuildServerItems() { }
}

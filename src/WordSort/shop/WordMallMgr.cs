namespace WordSort;

/// <summary>What the shop sells and has sold today.</summary>
public sealed class WordMallMgr : Singleton<WordMallMgr>
{
    /// <summary>Something waits there for free.</summary>
    public bool HasRedPoint => false;

    /// <summary>After a change of the shop's table.</summary>
    public void RebuildServerItems() { }

    /// <summary>What the lobby knows to be bought.</summary>
    public void QueryPurchaseState() => Unavailable.Note("purchases that the lobby knows");
}

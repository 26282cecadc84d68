namespace WordSort;

/// <summary>Downloads files, a few at a time.</summary>
public sealed class BestHttpDownloadMgr : Singleton<BestHttpDownloadMgr>
{
    public void Init(int parallel) { }

    /// <summary>Called every frame.</summary>
    public void StartWaiting() { }
}

/// <summary>The same for the pictures of cards, which must not hold up the others.</summary>
public sealed class CardBestHttpDownloadMgr : Singleton<CardBestHttpDownloadMgr>
{
    public void Init(int parallel) { }
    public void StartWaiting() { }
}

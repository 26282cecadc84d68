namespace WordSort;

/// <summary>The player's gold.</summary>
public sealed class GoldMgr : Singleton<GoldMgr>;

namespace WordSort;

/// <summary>What the home page remembers.</summary>
public sealed class HomeMgr : Singleton<HomeMgr>;

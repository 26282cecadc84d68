namespace WordSort;

/// <summary>Lives and the time in which they come back.</summary>
public sealed class LifeMgr : Singleton<LifeMgr>;

namespace WordSort;

/// <summary>Activities in which players are ranked.</summary>
public sealed class RankActivityMgr : Singleton<RankActivityMgr>;

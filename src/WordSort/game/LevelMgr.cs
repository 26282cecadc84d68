namespace WordSort;

/// <summary>The numbers of levels, and how the player fared in them.</summary>
public sealed class LevelMgr : Singleton<LevelMgr>;

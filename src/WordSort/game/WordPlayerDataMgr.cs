namespace WordSort;

/// <summary>What the player takes into a level.</summary>
public sealed class WordPlayerDataMgr : Singleton<WordPlayerDataMgr>;

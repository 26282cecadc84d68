namespace WordSort;

/// <summary>What the shop sells and has sold today.</summary>
public sealed class WordMallMgr : Singleton<WordMallMgr>;

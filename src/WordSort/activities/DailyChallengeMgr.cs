namespace WordSort;

/// <summary>One level for each day of the month.</summary>
public sealed class DailyChallengeMgr : Singleton<DailyChallengeMgr>;

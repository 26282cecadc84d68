namespace WordSort;

/// <summary>One level for each day of the month.</summary>
public sealed class DailyChallengeMgr : Singleton<DailyChallengeMgr>
{
    public readonly DailyChallengeCache cache = new();

    public void AddStars(int count)
    {
        cache.Value.currentStarCount += count;
        cache.Save();
    }
}

public sealed class DailyChallengeCache : CacheWithKey<DailyChallenge>
{
    protected override string RawKey => "WordDailyChallengeCache";
}

public sealed class DailyChallenge
{
    /// <summary>Stars that have not yet paid for a piece of the jigsaw.</summary>
    public int currentStarCount;
}

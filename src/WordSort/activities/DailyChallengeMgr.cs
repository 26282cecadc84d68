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

    /// <returns>what the stars have paid for; the player owns it now</returns>
    public List<PropParam> TakeStarRewards()
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        var reward = UserAssetHub.DailyLevelAsset.AddStarReward(ref cache.Value.currentStarCount);
        cache.Save();
        return reward;
    }
}

public sealed class DailyChallengeCache : CacheWithKey<DailyChallenge>
{
    protected override string RawKey => PPDefine.WordDailyChallengeCache;
}

public sealed class DailyChallenge
{
    /// <summary>Stars that have not yet paid for a piece of the jigsaw.</summary>
    public int currentStarCount;
}

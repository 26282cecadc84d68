namespace WordSort;

/// <summary>One level for each day of the month.</summary>
public sealed class DailyChallengeMgr : Singleton<DailyChallengeMgr>
{
    public readonly DailyChallengeCache cache = new();

    // --- From when on the player may enter

    /// <summary>The level to pass.</summary>
    public int UnlockLevel() => ConfigHub.GetDailyChallengeConfigLoader().GetConfig()?.dailyChallengeUnlockLevel ?? 0;

    public bool IsUnlocked() => UserAssetHub.LevelAsset.Level >= UnlockLevel();

    public string UnlockTip() => LangMgr.Instance.GetText(eTranslateType.Toast, "dailyChallenge_unlock_tips", args: UnlockLevel());

    /// <summary>The player hasn't looked in today.</summary>
    public bool IsEntryUnclicked() => cache.Value.clickBtnDate != Today;

    public void MarkEntryClicked()
    {
        cache.Value.clickBtnDate = Today;
        cache.Save();
    }

    static string Today => TimeHelper.FormatServerTime(TimeHelper.GetServerTimeMs(), "yyyyMMdd");

    // --- Stars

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
    /// <summary>When the player last entered, as yyyyMMdd.</summary>
    public string clickBtnDate = "";

    /// <summary>Stars that have not yet paid for a piece of the jigsaw.</summary>
    public int currentStarCount;
}

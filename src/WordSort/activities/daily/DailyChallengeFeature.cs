namespace WordSort;

/// <summary>One level for each day, and the picture of the month.</summary>
sealed class DailyChallengeFeature : Feature
{
    public override void LoadData(bool force) => DailyChallengeMgr.Instance.Initialize(force);
}

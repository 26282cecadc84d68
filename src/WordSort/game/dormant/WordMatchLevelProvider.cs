namespace WordSort;

/// <summary>Which levels a word game plays, and where it records how they end.</summary>
public interface IWordGameLevelProvider
{
    bool IsMaxLevel { get; }
    int GetNormalLevel();
    int GetDailyLevel(DateTime date);
    void OnLevelWin(WordLevelType levelType, int level);
    void OnLevelLose(WordLevelType levelType, int level);
}

/// <summary>For a game that doesn't record its ends itself: else each counts twice.</summary>
public sealed class WordMatchLevelProvider : IWordGameLevelProvider
{
    public bool IsMaxLevel => UserAssetHub.LevelAsset.IsMaxLevel;
    public int GetNormalLevel() => UserAssetHub.LevelAsset.NextLevel();
    public int GetDailyLevel(DateTime date) => UserAssetHub.DailyLevelAsset.NextLevel();

    public void OnLevelWin(WordLevelType levelType, int level)
    {
        if (levelType == WordLevelType.Daily) UserAssetHub.DailyLevelAsset.FinishLevel(true);
        // Its number is that of the last one passed.
        else UserAssetHub.LevelAsset.SetLevel(Math.Max(level, UserAssetHub.LevelAsset.Level));
        ModuleCenter.GetUserAssetsModule()?.UploadAll();
    }

    public void OnLevelLose(WordLevelType levelType, int level)
    {
        if (levelType == WordLevelType.Daily) UserAssetHub.DailyLevelAsset.FinishLevel(false);
        ModuleCenter.GetUserAssetsModule()?.UploadAll();
    }
}

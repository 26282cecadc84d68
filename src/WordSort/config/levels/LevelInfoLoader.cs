/*
 * Keeps the campaign map that was asked for last, so its difficulty can be read without loading it
 * again, and tells LevelLoadBase which levels to prepare.
 */
using wordmsg.game;

namespace WordSort;

/// <summary>The campaign's levels.</summary>
public sealed class LevelInfoLoader()
    : LevelLoadBase(GameCfgType.LevelsVersionCfg, "LevelsVersionCfg", WordLevelType.Normal, "LevelVersionDicKey", "")
{
    const int PreDownloadLevel = 20;

    static UserLevelAsset Player => UserAssetHub.LevelAsset;

    /// <summary>The one that was asked for last.</summary>
    public WordMapData? CurrentWordLevelMap { get; private set; }

    /// <summary>Above 0 for a hard level.</summary>
    public int GetCurrentDifficulty() => CurrentWordLevelMap?.d ?? 1;

    /// <summary>
    /// Preloading goes through here too and replaces the held map; a missing level leaves null.
    /// </summary>
    public override WordMapData? GetLevelMap(int level) => CurrentWordLevelMap = base.GetLevelMap(level);

    protected override void OnStored(int level)
    {
        if (CurrentWordLevelMap?.Level == level) GetLevelMap(level);
    }

    protected override int GetNext() => Player.NextLevel();

    /// <summary>
    /// At level 30 this gives 31 to 50, cut off at InsideLevelCount.
    /// </summary>
    public override (int Start, int End)? GetUpcoming() =>
        Player.IsMaxLevel ? null : (Player.Level + 1, Math.Min(Player.Level + PreDownloadLevel, GameDefine.InsideLevelCount));

    public override void TakePublished(LevelResourceResp published)
    {
        base.TakePublished(published);
        Player.SetLevelScheme(published.levelScheme);
    }
}

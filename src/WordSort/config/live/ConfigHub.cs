/*
 * Hands out the registered loader for each kind of table, by passing the enum's number to
 * ConfigMgr. ConfigMgr looks it up in its TableSet, which has the loader read its table first if
 * that isn't done yet. Nothing is stored here, so repeated calls give the same loader.
 */
using wordmsg.game;

namespace WordSort;

/// <summary>The way to every table of live settings, from the main thread. Its table is read when a loader comes from here.</summary>
public static class ConfigHub
{
    public static SystemConfigLoader GetSystemConfigLoader() => Get<SystemConfigLoader>(GameCfgType.SystemType);
    public static LevelConfigLoader GetLevelConfigLoader() => Get<LevelConfigLoader>(GameCfgType.LevelType);
    public static WiningStreakConfigLoader GetWiningStreakConfigLoader() => Get<WiningStreakConfigLoader>(GameCfgType.WinningStreakType);
    public static NewUserConfigLoader GetNewUserConfigLoader() => Get<NewUserConfigLoader>(GameCfgType.NewUserType);
    public static DailyChallengeConfigLoader GetDailyChallengeConfigLoader() => Get<DailyChallengeConfigLoader>(GameCfgType.DailyType);
    public static AdsConfigLoader GetAdsConfigLoader() => Get<AdsConfigLoader>(GameCfgType.AdvType);
    public static MallLoader GetMallLoader() => Get<MallLoader>(GameCfgType.MallType);
    public static AdsTowerConfigLoader GetAdsTowerConfigLoader() => Get<AdsTowerConfigLoader>(GameCfgType.AdvTowerType);
    public static RankingLoader GetRankingLoader() => Get<RankingLoader>(GameCfgType.RankConfigType);
    /// <summary>
    /// The table read here holds only versions; a map itself is read in GetLevelMap.
    /// </summary>
    public static LevelInfoLoader GetLevelInfoLoader() => Get<LevelInfoLoader>(GameCfgType.LevelsVersionCfg);
    public static DailyLevelInfoLoader GetDailyLevelInfoLoader() => Get<DailyLevelInfoLoader>(GameCfgType.DailyLevelsVersionCfg);
    public static SetbackGiftLoader GetSetbackGiftLoader() => Get<SetbackGiftLoader>(GiftPackConfigType.FrustrationGiftPackType);
    public static NewUserGiftLoader GetNewUserGiftLoader() => Get<NewUserGiftLoader>(GiftPackConfigType.NewUserGiftPackType);

    /// <summary>
    /// The type must be the class registered under that number in ConfigMgr: otherwise an error is
    /// logged and null comes back despite the "!".
    /// </summary>
    static T Get<T>(GameCfgType type) where T : class, ILoader => ConfigMgr.Instance.GetLoader<T>((int)type)!;
    /// <summary>
    /// Gift packs share one set of numbers with the game tables, since both enums are cast to int
    /// for the same TableSet.
    /// </summary>
    static T Get<T>(GiftPackConfigType type) where T : class, ILoader => ConfigMgr.Instance.GetLoader<T>((int)type)!;
}

using Engine;

namespace WordSort;

/// <summary>Where the game keeps its files. Folders end in "/".</summary>
public static class PathDefine
{
    public static string NoDelete => World.Current.Data.Root + "/NoDelete/";

    public static string CDNConfigs => NoDelete + "CDNConfigs/";
    public static string Configs => NoDelete + "Configs/";

    /// <summary>A file in <see cref="Configs"/>.</summary>
    public const string ConfigVersionInfo = "ConfigVersionInfo";

    public static string Levels => NoDelete + "Levels/";
    public static string DailyLevels => Levels + "Daily/";
    public static string Events => NoDelete + "Events/";
    public static string Tracks => NoDelete + "Tracks/";
    public static string Cache => NoDelete + "Caches/";
    public static string CarPhoto => NoDelete + "CarPhoto/";
    public static string Rank => NoDelete + "Rank/";
    public static string Updates => NoDelete + "Updates/";
    public static string Cards => Updates + "card";

    /// <summary>Only development builds write logs.</summary>
    public static string LogFolder => World.Current.Data.Root + "/Log/";
}

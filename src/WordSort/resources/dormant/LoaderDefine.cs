/*
 * Names the asset modules and derives from a series number which module it lives in and whether it
 * comes with the game. ObjectLoader turns numbers into modules through CarModule, and CManifest
 * uses IsCarsModule to send the bundles of car series to one shared folder. The resource version
 * is kept in the player's preferences and goes into ResVerPath whenever that is read.
 */
using System.Collections.Frozen;

namespace WordSort;

/// <summary>Modules whose assets come as bundles, and the version of those assets.</summary>
public static class LoaderDefine
{
    public const string AbExt = ".ab", ZipExt = ".zip", VersionFileName = "version.dp";
    public const int CommonCarResId = 0, MiniGameResId = 1000;
    public const string ConfigModule = "configs", CarsModule = "cars", CarsCommonModule = "cars/common", MiniGameModule = "miniGame";
    public const string PlatformName = "android";

    const string VersionKey = "CurrResVer";

    /// <summary>Series that come with the game.</summary>
    public static readonly FrozenSet<int> BuildInCarSeriesIds = [2, 8, 10, 11];

    public static IReadOnlyList<int> SeriesIds { get; } = [.. Enumerable.Range(1, 17), 19, 20, 25, 26];
    /// <summary>
    /// Static initializers run from top to bottom, so this must stay below the two lists it reads.
    /// Series 1, 3 to 7 and 9 are in it; 2, 8, 10 and 11 are not.
    /// </summary>
    public static IReadOnlyList<int> HotUpdateCarSeriesIds { get; } = [.. SeriesIds.Where(id => !BuildInCarSeriesIds.Contains(id))];

    public static string CarModule(int seriesId) => seriesId == CommonCarResId ? CarsCommonModule : $"{CarsModule}/{seriesId}";
    /// <summary>
    /// A prefix test: "cars/12" gives 0 and passes, "configs" gives -1 and fails.
    /// </summary>
    public static bool IsCarsModule(string module) => module.LastIndexOf(CarsModule, StringComparison.Ordinal) == 0;
    public static bool IsCarSeries(int id) => SeriesIds.Contains(id);

    public static string ResourceBaseUrl => GameDefine.GetUpdatesCdnUrl();

    public static int CurrentResVersion
    {
        get => PlayerPrefsUtils.GetInt(VersionKey, 0);
        set => PlayerPrefsUtils.SetInt(VersionKey, value);
    }

    public static string ResVerPath => $"{ResourceBaseUrl}/{CurrentResVersion}/{PlatformName}/";
}

/*
 * Builds the full address of each ranking request from the current API base, asked for anew at
 * each use.
 */
namespace WordSort;

/// <summary>Where the rankings are asked for.</summary>
public static class RankV2APIDefine
{
    public static string ApiPlayerRankingPage => Api("WordRankService/UserLevelRank");
    public static string ApiWinSteakPage => Api("WordWinningService/WinSteakRankPage");
    public static string ApiWinSteakAllRankPage => Api("WordWinningService/WinSteakAllRankPage");
    public static string ApiWinSteakFinalPage => Api("WordWinningService/WinSteakRankFinalPage");
    public static string ApiWinSteakUserRankIndex => Api("WordWinningService/WinSteakQueryUserIndex");

    /// <summary>
    /// Adds no slash after the base, so the base must end in one; the route must not begin with
    /// one.
    /// </summary>
    static string Api(string route) => GameDefine.GetApiBaseUrl() + "api/" + route;
}

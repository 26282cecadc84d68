/*
 * Builds the full addresses of ranking pages: each property joins the base URL, "api/" and its own
 * route anew whenever it is read.
 */
namespace WordSort;

/// <summary>Where the rankings are asked for.</summary>
public static partial class RankV2APIDefine
{
    public static string ApiPlayerRankingPage => Api("WordRankService/UserLevelRank");
    public static string ApiWinSteakPage => Api("WordWinningService/WinSteakRankPage");
    public static string ApiWinSteakAllRankPage => Api("WordWinningService/WinSteakAllRankPage");

    static string Api(string route) => GameDefine.GetApiBaseUrl() + "api/" + route;
}

/*
 * Requests pages of the player ranking and the win streak rankings, with routes from
 * RankV2APIDefine. The promise is returned as it is; going on to another page takes another call.
 */
using wordmsg.activity;
using wordmsg.rank;
using static WordSort.LobbyClient;
using static WordSort.RankV2APIDefine;

namespace WordSort;

/// <summary>Pages of the rankings.</summary>
public static partial class RankV2API
{
    public static Promise<PlayerResponse> ReqPlayerRankingPage(PlayerRequest request) => Request<PlayerResponse>(request, ApiPlayerRankingPage);
    public static Promise<WinSteakRankPageResponse> ReqWinSteakRankPage(WinSteakRankPageReq request) => Request<WinSteakRankPageResponse>(request, ApiWinSteakPage);
    /// <summary>
    /// Same request and reply as the method above, so only the route selects the ranking.
    /// </summary>
    public static Promise<WinSteakRankPageResponse> ReqWinSteakAllRankPage(WinSteakRankPageReq request) => Request<WinSteakRankPageResponse>(request, ApiWinSteakAllRankPage);
}

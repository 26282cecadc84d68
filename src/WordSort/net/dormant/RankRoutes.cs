/*
 * Adds calls and addresses for rankings by winning streak, cash, friends and guild. Addresses are
 * made in two ways: RankNetApiDefine gives At a route that already begins with "api/", while
 * RankV2APIDefine uses its own Api, which puts the base URL and "api/" in front. A call passes one
 * of them with the caller's message to LobbyClient.Request and returns its promise.
 */
using wordmsg.activity;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

public static partial class RankNetApi
{
    public static Promise<WinSteakRankResponse> QueryWinSteakRank(WinSteakRankReq request) => Request<WinSteakRankResponse>(request, RankNetApiDefine.ApiReqWinSteakRank);
}

public static partial class RankNetApiDefine
{
    public static string ApiReqCashRank => At("api/BankNoteRankService/bankNoteRank");
    public static string ApiReqCashReceive => At("api/BankNoteRankService/bankNoteReceive");
    public static string ApiReqCashConfig => At("api/BankNoteRankService/bankNoteConfig");
    public static string ApiReqCashTop3User => At("api/BankNoteRankService/bankNoteLastTop3User");
    /// <summary>
    /// ApiCashUserRankIndex names the same route through Api; if the route changes, both have to.
    /// </summary>
    public static string ApiReqCashUserIndex => At("api/BankNoteRankService/bankNoteQueryUserIndex");
    public static string ApiReqCashQueryReceived => At("api/BankNoteRankService/bankNoteConfigUpReceived");
    public static string ApiReqWinSteakRank => At("api/WordWinningService/WinnSteakRank");
    public static string ApiReqWinSteakConfig => At("api/WordWinningService/winSteakConfig");
}

public static partial class RankV2API
{
    /// <summary>
    /// The address comes from Api rather than At, and goes to Request as it is.
    /// </summary>
    public static Promise<WinSteakQueryUserIndexResponse> ReqWinSteakUserRankIndex(WinSteakQueryUserIndexReq request) =>
        Request<WinSteakQueryUserIndexResponse>(request, RankV2APIDefine.ApiWinSteakUserRankIndex);

    public static Promise<WinSteakRankFinalPageResponse> ReqWinSteakFinalPage(WinSteakRankFinalPageReq request) =>
        Request<WinSteakRankFinalPageResponse>(request, RankV2APIDefine.ApiWinSteakFinalPage);
}

public static partial class RankV2APIDefine
{
    /// <summary>
    /// Routes here leave out the prefix: "Rank/userRankIndex" becomes the base URL followed by
    /// "api/Rank/userRankIndex", and writing "api/" here as well would double it.
    /// </summary>
    public static string ApiFriendsRankingPage => Api("Rank/friendsRankingPage");
    public static string ApiGuildRankingPage => Api("Rank/guildRankingPage");
    public static string ApiFirstWinPage => Api("Rank/firstWinRankPage");
    public static string ApiUserRankIndex => Api("Rank/userRankIndex");
    public static string Api_QueryGuildAreaInfo => Api("Rank/userData");
    public static string ApiCashRankingPage => Api("BankNoteRankService/bankNoteRankPage");
    public static string ApiCashFinalRankingPage => Api("BankNoteRankService/bankNoteRankFinalPage");
    public static string ApiCashUserRankIndex => Api("BankNoteRankService/bankNoteQueryUserIndex");
    public static string ApiWinSteakFinalPage => Api("WordWinningService/WinSteakRankFinalPage");
    public static string ApiWinSteakUserRankIndex => Api("WordWinningService/WinSteakQueryUserIndex");
}

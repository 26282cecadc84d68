/*
 * Receives rewards of the win streak, synchronises it and queries the player's index and current
 * streak. Each method takes a filled request and pairs it with a route from RankNetApiDefine.
 * Receiving and synchronising return the same CommonResp, the others a reply of their own.
 */
using wordmsg;
using wordmsg.activity;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;
using static WordSort.RankNetApiDefine;

namespace WordSort;

/// <summary>Seasons of the win streak, and the rankings.</summary>
public static partial class RankNetApi
{
    public static Promise<CommonResp> ReceiveWinSteakReward(WinSteakReceiveV2Req request) => Request<CommonResp>(request, ApiReqWinSteakReceiveV2);
    public static Promise<CommonResp> SyncWinSteak(WinSteakSycReq request) => Request<CommonResp>(request, ApiReqWinSteakSync);
    public static Promise<WinSteakQueryUserIndexResponse> QueryWinSteakUserIndex(WinSteakQueryUserIndexReq request) => Request<WinSteakQueryUserIndexResponse>(request, ApiReqWinSteakUserIndex);
    /// <summary>
    /// The route property says QueryReceived, but the address ends in "WinSteakConfigUpReceived",
    /// as the request and reply are named.
    /// </summary>
    public static Promise<WinSteakConfigUpReceivedResponse> ReceiveWinSteakConfigUp(WinSteakConfigUpReceivedReq request) => Request<WinSteakConfigUpReceivedResponse>(request, ApiReqWinSteakQueryReceived);
    public static Promise<WinSteakQueryUserCurrentWinSteakResponse> QueryCurrentWinSteak(WinSteakQueryUserCurrentWinSteakReq request) => Request<WinSteakQueryUserCurrentWinSteakResponse>(request, ApiReqWinSteakCurNum);
}

public static partial class RankNetApiDefine
{
    /// <summary>
    /// "Steak" is part of the address here and in the routes below. Renaming a property is harmless
    /// to the request; changing the text asks for another address.
    /// </summary>
    public static string ApiReqWinSteakReceiveV2 => At("api/WordWinningService/WinSteakReceiveV2");
    public static string ApiReqWinSteakSync => At("api/WordWinningService/WinSteakSync");
    public static string ApiReqWinSteakUserIndex => At("api/WordWinningService/WinSteakQueryUserIndex");
    public static string ApiReqWinSteakQueryReceived => At("api/WordWinningService/WinSteakConfigUpReceived");
    public static string ApiReqWinSteakCurNum => At("api/WordWinningService/WinSteakQueryUserCurrentWinSteak");
}

using wordmsg;
using wordmsg.activity;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;
using static WordSort.RankNetApiDefine;

namespace WordSort;

/// <summary>Seasons of the win streak, and the rankings.</summary>
public static class RankNetApi
{
    public static Promise<WinSteakRankResponse> QueryWinSteakRank(WinSteakRankReq request) => Request<WinSteakRankResponse>(request, ApiReqWinSteakRank);
    public static Promise<CommonResp> ReceiveWinSteakReward(WinSteakReceiveV2Req request) => Request<CommonResp>(request, ApiReqWinSteakReceiveV2);
    public static Promise<CommonResp> SyncWinSteak(WinSteakSycReq request) => Request<CommonResp>(request, ApiReqWinSteakSync);
    public static Promise<WinSteakQueryUserIndexResponse> QueryWinSteakUserIndex(WinSteakQueryUserIndexReq request) => Request<WinSteakQueryUserIndexResponse>(request, ApiReqWinSteakUserIndex);
    public static Promise<WinSteakConfigUpReceivedResponse> ReceiveWinSteakConfigUp(WinSteakConfigUpReceivedReq request) => Request<WinSteakConfigUpReceivedResponse>(request, ApiReqWinSteakQueryReceived);
    public static Promise<WinSteakQueryUserCurrentWinSteakResponse> QueryCurrentWinSteak(WinSteakQueryUserCurrentWinSteakReq request) => Request<WinSteakQueryUserCurrentWinSteakResponse>(request, ApiReqWinSteakCurNum);
}

public static class RankNetApiDefine
{
    public static string ApiReqCashRank => At("api/BankNoteRankService/bankNoteRank");
    public static string ApiReqCashReceive => At("api/BankNoteRankService/bankNoteReceive");
    public static string ApiReqCashConfig => At("api/BankNoteRankService/bankNoteConfig");
    public static string ApiReqCashTop3User => At("api/BankNoteRankService/bankNoteLastTop3User");
    public static string ApiReqCashUserIndex => At("api/BankNoteRankService/bankNoteQueryUserIndex");
    public static string ApiReqCashQueryReceived => At("api/BankNoteRankService/bankNoteConfigUpReceived");
    public static string ApiReqWinSteakRank => At("api/WordWinningService/WinnSteakRank");
    public static string ApiReqWinSteakReceiveV2 => At("api/WordWinningService/WinSteakReceiveV2");
    public static string ApiReqWinSteakConfig => At("api/WordWinningService/winSteakConfig");
    public static string ApiReqWinSteakSync => At("api/WordWinningService/WinSteakSync");
    public static string ApiReqWinSteakUserIndex => At("api/WordWinningService/WinSteakQueryUserIndex");
    public static string ApiReqWinSteakQueryReceived => At("api/WordWinningService/WinSteakConfigUpReceived");
    public static string ApiReqWinSteakCurNum => At("api/WordWinningService/WinSteakQueryUserCurrentWinSteak");
}

/*
 * Signs the player in, asks how the sign-in stands and reports rewards to the lobby, over two
 * separate services, SignInService and SignInV2Service. A method passes its message, or null for
 * the queries, and an address from SevenSignedNetApiDefine to LobbyClient.Request, and gives the
 * caller the promise of the reply. Nothing is remembered here between calls.
 */
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;
using static WordSort.SevenSignedNetApiDefine;

namespace WordSort;

/// <summary>Rewards for signing in day after day.</summary>
public static class SevenSignedNetApi
{
    public static Promise<SignInOpenLevelQueryResponse> QuerySignInOpenLevel() => Request<SignInOpenLevelQueryResponse>(null, Api_ReqSevenSignedOpenLvQuery);
    public static Promise<SignInDetailQueryResponse> QuerySignInDetail() => Request<SignInDetailQueryResponse>(null, Api_ReqSevenSignedQuery);
    public static Promise<SignInOperateResponse> SignIn(SignInOperateRequest request) => Request<SignInOperateResponse>(request, Api_ReqSignIn);
    public static Promise<VoidResponse> UploadSignInReward(SignInUploadRewardRequest request) => Request<VoidResponse>(request, Api_ReqUploadReward);
    /// <summary>
    /// From here on the V2 messages go with the SignInV2Service routes; addresses are plain
    /// strings, so the compiler wouldn't notice one that belongs to the other service.
    /// </summary>
    public static Promise<SignInV2QueryResponse> QuerySevenDaysSignIn() => Request<SignInV2QueryResponse>(null, Api_ReqSevenDaysSignInInfo);
    public static Promise<VoidResponse> StartSevenDaysSignIn(SignInV2StartRequest request) => Request<VoidResponse>(request, Api_ReqSevenDaysSignInStart);
    public static Promise<VoidResponse> UploadSevenDaysSignInReward(SignInV2UploadRewardRequest request) => Request<VoidResponse>(request, Api_ReqSevenDaysSignInUploadReward);
}

public static class SevenSignedNetApiDefine
{
    /// <summary>
    /// Asks At anew at each read rather than keeping the string.
    /// </summary>
    public static string Api_ReqSevenSignedOpenLvQuery => At("api/SignInService/queryOpenLevel");
    public static string Api_ReqSevenSignedQuery => At("api/SignInService/queryDetail");
    public static string Api_ReqSignIn => At("api/SignInService/signIn");
    public static string Api_ReqUploadReward => At("api/SignInService/uploadReward");
    public static string Api_ReqSevenDaysSignInInfo => At("api/SignInV2Service/query");
    public static string Api_ReqSevenDaysSignInStart => At("api/SignInV2Service/start");
    public static string Api_ReqSevenDaysSignInUploadReward => At("api/SignInV2Service/uploadReward");
}

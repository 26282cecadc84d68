/*
 * Gathers small request wrappers for offers: activity groups, gift packs, the daily challenge, the
 * first deposit, a gold bank and sign-in rewards. A call names its reply type, reads an address
 * from a property and hands it with the message to LobbyClient.Request, whose promise the caller
 * gets. The classes don't call each other and hold no state, so the caller decides when something
 * is claimed, synced or started.
 */
using wordmsg.game;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

// Activities, packs, banks and rewards that the same lobby offers in other games.

public static partial class ActivityApi
{
    public static Promise<ActivityGroupResponse> QueryActivityGroup() => Request<ActivityGroupResponse>(null, ActivityApiDefine.ApiActivityGroupQuery);
}

public static class ActivityApiDefine
{
    /// <summary>
    /// Built when read: At runs for each request, so nothing here holds an earlier address.
    /// </summary>
    public static string ApiActivityGroupQuery => At("api/ActivityGroupService/query");
}

/// <summary>Packs that come with activities.</summary>
public static class ActivityGiftApi
{
    /// <summary>
    /// The three queries of this class take a VoidRequest from the caller, where QueryActivityGroup
    /// passes null itself; dropping the parameter means changing the callers too.
    /// </summary>
    public static Promise<UserGuildPayGiftResponse> QueryUserGuildPayGift(VoidRequest request) => Request<UserGuildPayGiftResponse>(request, ActivityGiftApiDefine.ApiReqGuildGift);
    /// <summary>
    /// The reply type differs from that of the query, so the pack's new state doesn't come with
    /// this promise; QueryUserGuildPayGift asks for it.
    /// </summary>
    public static Promise<VoidResponse> SyncUserGuildGift(SyncUserGuildGiftReq request) => Request<VoidResponse>(request, ActivityGiftApiDefine.ApiSyncGuildGift);
    public static Promise<LuckyPackResponse> QueryLuckyPack(VoidRequest request) => Request<LuckyPackResponse>(request, ActivityGiftApiDefine.ApiReqLuckyDetail);
    public static Promise<ValuePackResponse> QueryValuePack(VoidRequest request) => Request<ValuePackResponse>(request, ActivityGiftApiDefine.ApiReqValueGiftDetail);
    public static Promise<VoidResponse> ClaimValuePack(ClaimValuePackRequest request) => Request<VoidResponse>(request, ActivityGiftApiDefine.ApiClaimValueGift);
}

public static class ActivityGiftApiDefine
{
    public static string ApiReqGuildGift => At("api/GuildPayGiftService/userGuildPayGift");
    public static string ApiSyncGuildGift => At("api/GuildPayGiftService/syncUserGuildGift");
    /// <summary>
    /// LuckyPackService and ValuePackService both have a route called detail, so the service in the
    /// middle is what keeps the two queries apart.
    /// </summary>
    public static string ApiReqLuckyDetail => At("api/LuckyPackService/detail");
    public static string ApiReqValueGiftDetail => At("api/ValuePackService/detail");
    public static string ApiClaimValueGift => At("api/ValuePackService/claim");
}

/// <summary>The daily challenge.</summary>
public static class DailyChallengeNet
{
    /// <summary>
    /// Stands in the class that uses it, not in a route class; the route says userDesigner where
    /// the property speaks of daily challenge data.
    /// </summary>
    public static string Api_DailyChallengeData => At("api/DailyChallengeService/userDesigner");

    public static Promise<GetCfgResp> QueryDailyChallenge() => Request<GetCfgResp>(null, Api_DailyChallengeData);
}

/// <summary>The reward for the first purchase.</summary>
public static class FirstPayApi
{
    /// <summary>
    /// The addresses for the first deposit stand in LobbyApiDefine, not beside these methods: a
    /// changed route is entered there and reaches any other reader of the same property.
    /// </summary>
    public static Promise<FirstDepositQueryResponse> QueryFirstDeposit() => Request<FirstDepositQueryResponse>(null, LobbyApiDefine.Api_QueryFirstPayGift);
    public static Promise<FirstDepositReceiveResponse> ReceiveFirstDeposit(FirstDepositReceiveRequest request) => Request<FirstDepositReceiveResponse>(request, LobbyApiDefine.Api_FirstPayReceive);
}

/// <summary>The second piggy bank.</summary>
public static class GoldBankServiceApi
{
    public static Promise<UserGoldBankV2Response> QueryUserGoldBankV2() => Request<UserGoldBankV2Response>(null, GoldBankServiceApiDefine.Api_GetData);
    public static Promise<VoidResponse> SyncGoldBankV2Reward(SyncGoldBankV2RewardReq request) => Request<VoidResponse>(request, GoldBankServiceApiDefine.Api_SyncReward);
}

public static class GoldBankServiceApiDefine
{
    public static string Api_GetData => At("api/GoldBankV2Service/userGoldBankV2");
    /// <summary>
    /// V2 sits at the end here, after Reward, though the method is called SyncGoldBankV2Reward; a
    /// route can't be worked out from its method's name.
    /// </summary>
    public static string Api_SyncReward => At("api/GoldBankV2Service/syncGoldBankRewardV2");
}

/// <summary>Packs that are offered at the right moment.</summary>
public static class PackServerApi
{
    /// <summary>
    /// Setback and recommended packs are asked for apart, with a reply type each; a caller that
    /// wants both sends two requests.
    /// </summary>
    public static Promise<SetbackPackQueryResponse> QuerySetbackPack() => Request<SetbackPackQueryResponse>(null, PackServerApiDefine.Api_QuerySetbackPack);
    public static Promise<RecommendPackQueryResponse> QueryRecommendPack() => Request<RecommendPackQueryResponse>(null, PackServerApiDefine.Api_QueryRecommendPack);
}

public static class PackServerApiDefine
{
    public static string Api_QuerySetbackPack => At("api/PackService/querySetbackPack");
    public static string Api_QueryRecommendPack => At("api/PackService/queryRecommendPack");
}

/// <summary>Rewards for signing in day after day.</summary>
public static class SevenSignedNetApi
{
    public static Promise<SignInOpenLevelQueryResponse> QuerySignInOpenLevel() => Request<SignInOpenLevelQueryResponse>(null, SevenSignedNetApiDefine.Api_ReqSevenSignedOpenLvQuery);
    public static Promise<SignInDetailQueryResponse> QuerySignInDetail() => Request<SignInDetailQueryResponse>(null, SevenSignedNetApiDefine.Api_ReqSevenSignedQuery);
    public static Promise<SignInOperateResponse> SignIn(SignInOperateRequest request) => Request<SignInOperateResponse>(request, SevenSignedNetApiDefine.Api_ReqSignIn);
    public static Promise<VoidResponse> UploadSignInReward(SignInUploadRewardRequest request) => Request<VoidResponse>(request, SevenSignedNetApiDefine.Api_ReqUploadReward);
    /// <summary>
    /// This call and the two after it use SignInV2Service and the V2 messages; the four above use
    /// SignInService. Message and route must stay paired, since a wrong address still compiles.
    /// </summary>
    public static Promise<SignInV2QueryResponse> QuerySevenDaysSignIn() => Request<SignInV2QueryResponse>(null, SevenSignedNetApiDefine.Api_ReqSevenDaysSignInInfo);
    public static Promise<VoidResponse> StartSevenDaysSignIn(SignInV2StartRequest request) => Request<VoidResponse>(request, SevenSignedNetApiDefine.Api_ReqSevenDaysSignInStart);
    /// <summary>
    /// Differs from UploadSignInReward in both message and route, so a caller has to know which of
    /// the two sign-ins the reward comes from.
    /// </summary>
    public static Promise<VoidResponse> UploadSevenDaysSignInReward(SignInV2UploadRewardRequest request) => Request<VoidResponse>(request, SevenSignedNetApiDefine.Api_ReqSevenDaysSignInUploadReward);
}

public static class SevenSignedNetApiDefine
{
    public static string Api_ReqSevenSignedOpenLvQuery => At("api/SignInService/queryOpenLevel");
    public static string Api_ReqSevenSignedQuery => At("api/SignInService/queryDetail");
    public static string Api_ReqSignIn => At("api/SignInService/signIn");
    public static string Api_ReqUploadReward => At("api/SignInService/uploadReward");
    public static string Api_ReqSevenDaysSignInInfo => At("api/SignInV2Service/query");
    public static string Api_ReqSevenDaysSignInStart => At("api/SignInV2Service/start");
    public static string Api_ReqSevenDaysSignInUploadReward => At("api/SignInV2Service/uploadReward");
}

/*
 * Queries the second gold bank without a message and reports its rewards with one. It has its own
 * service and reply types.
 */
using static WordSort.GoldBankServiceApiDefine;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>The second piggy bank.</summary>
public static class GoldBankServiceApi
{
    public static Promise<UserGoldBankV2Response> QueryUserGoldBankV2() => Request<UserGoldBankV2Response>(null, Api_GetData);
    public static Promise<VoidResponse> SyncGoldBankV2Reward(SyncGoldBankV2RewardReq request) => Request<VoidResponse>(request, Api_SyncReward);
}

/// <summary>
/// The V2 stands in both the service and the last part of each route.
/// </summary>
public static class GoldBankServiceApiDefine
{
    public static string Api_GetData => At("api/GoldBankV2Service/userGoldBankV2");
    public static string Api_SyncReward => At("api/GoldBankV2Service/syncGoldBankRewardV2");
}

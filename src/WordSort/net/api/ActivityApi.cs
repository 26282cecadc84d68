/*
 * Sends the requests of two activities, the designer and the gold bank, to the lobby. Each method
 * passes its message and an address built by At to Request and hands the promise back without
 * waiting for it.
 */
using wordmsg;
using wordmsg.activity;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>The activities of the lobby.</summary>
public static partial class ActivityApi
{
    public static Promise<UserDesignerResponse> QueryUserDesigner(UserDesignerReq request) => Request<UserDesignerResponse>(request, At("api/WordDesignerService/UserDesigner"));
    /// <summary>
    /// The messages say GoldBank where the route's service is called WordCoinBankService; a search
    /// for one name misses the other.
    /// </summary>
    public static Promise<UserGoldBankResponse> QueryUserGoldBank(UserGoldBankRequest request) => Request<UserGoldBankResponse>(request, At("api/WordCoinBankService/UserGoldBank"));
    public static Promise<CommonResp> StartDesigner(DesignerStartReq request) => Request<CommonResp>(request, At("api/WordDesignerService/DesignerStart"));
    public static Promise<VoidResponse> SyncDesignerReward(SyncDesignerRewardReq request) => Request<VoidResponse>(request, At("api/WordDesignerService/SyncDesignerReward"));
    public static Promise<VoidResponse> SyncGoldBankReward(SyncGoldBankRewardReq request) => Request<VoidResponse>(request, At("api/WordCoinBankService/SyncGoldBankReward"));
}

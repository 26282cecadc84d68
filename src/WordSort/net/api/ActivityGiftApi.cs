/*
 * Queries the packs of activities and reports what was taken from them. The methods pair a message
 * with a route from ActivityGiftApiDefine and return the promise of Request, keeping no state. A
 * query without parameters still takes a VoidRequest from its caller here, not null.
 */
using static WordSort.ActivityGiftApiDefine;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>Packs that come with activities.</summary>
public static class ActivityGiftApi
{
    public static Promise<UserGuildPayGiftResponse> QueryUserGuildPayGift(VoidRequest request) => Request<UserGuildPayGiftResponse>(request, ApiReqGuildGift);
    public static Promise<VoidResponse> SyncUserGuildGift(SyncUserGuildGiftReq request) => Request<VoidResponse>(request, ApiSyncGuildGift);
    public static Promise<LuckyPackResponse> QueryLuckyPack(VoidRequest request) => Request<LuckyPackResponse>(request, ApiReqLuckyDetail);
    public static Promise<ValuePackResponse> QueryValuePack(VoidRequest request) => Request<ValuePackResponse>(request, ApiReqValueGiftDetail);
    public static Promise<VoidResponse> ClaimValuePack(ClaimValuePackRequest request) => Request<VoidResponse>(request, ApiClaimValueGift);
}

/// <summary>
/// Calls At on each read and stores nothing. The lucky and the value pack both end in "detail", so
/// only the service in the middle tells them apart.
/// </summary>
public static class ActivityGiftApiDefine
{
    public static string ApiReqGuildGift => At("api/GuildPayGiftService/userGuildPayGift");
    public static string ApiSyncGuildGift => At("api/GuildPayGiftService/syncUserGuildGift");
    public static string ApiReqLuckyDetail => At("api/LuckyPackService/detail");
    public static string ApiReqValueGiftDetail => At("api/ValuePackService/detail");
    public static string ApiClaimValueGift => At("api/ValuePackService/claim");
}

/*
 * Fetches the clothes on offer, those the player has and his chapters, and sends uploads,
 * purchases and chapter repairs. Queries send null, the others the caller's request. Nothing is
 * updated locally after a purchase, so the caller has to act on the promise.
 */
using static WordSort.DressNetApiDefine;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>Clothes and the chapters that open them.</summary>
public static class DressNetApi
{
    public static Promise<DressQueryResponse> QueryDressStore() => Request<DressQueryResponse>(null, Api_ReqDressStore);
    public static Promise<UserDressAssetResponse> QueryDressAsset() => Request<UserDressAssetResponse>(null, Api_ReqDressAsset);
    public static Promise<VoidResponse> UploadUserDress(UserDressUploadRequest request) => Request<VoidResponse>(request, Api_UploadUserData);
    public static Promise<VoidResponse> Buy(UserDressBuyRequest request) => Request<VoidResponse>(request, Api_Buy);
    public static Promise<UserChapterQueryResponse> QueryUserChapter() => Request<UserChapterQueryResponse>(null, Api_ReqUserChapterInfo);
    public static Promise<VoidResponse> RepairUserChapter(UserChapterRepairRequest request) => Request<VoidResponse>(request, Api_ReqRepairUserInfo);
}

/// <summary>
/// Three services are involved: DressService for the store, UserDressService for what belongs to
/// the player, and UserChapterService for chapters. The name of a property doesn't show which one
/// it uses.
/// </summary>
public static class DressNetApiDefine
{
    public static string Api_ReqDressStore => At("api/DressService/query");
    public static string Api_ReqDressAsset => At("api/UserDressService/queryAsset");
    public static string Api_UploadUserData => At("api/UserDressService/syncUpload");
    public static string Api_Buy => At("api/UserDressService/buy");
    public static string Api_ReqUserChapterInfo => At("api/UserChapterService/query");
    public static string Api_ReqRepairUserInfo => At("api/UserChapterService/repair");
}

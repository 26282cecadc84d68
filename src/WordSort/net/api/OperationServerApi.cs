/*
 * Fetches the shop and its configuration, both without a message, and uploads the schedule of its
 * missions. The routes come from OperationServerApiDefine and the promises go to the caller
 * unhandled.
 */
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;
using static WordSort.OperationServerApiDefine;

namespace WordSort;

/// <summary>The shop of the building game.</summary>
public static class OperationServerApi
{
    public static Promise<ShopQueryResponse> QueryShop() => Request<ShopQueryResponse>(null, Api_Query);
    public static Promise<ShopQueryConfigResponse> QueryShopConfig() => Request<ShopQueryConfigResponse>(null, Api_QueryConfig);
    public static Promise<VoidResponse> UploadShopMissionSchedule(ShopMissionScheduleUploadRequest request) => Request<VoidResponse>(request, Api_UploadMissionSchedule);
}

/// <summary>
/// The names speak of Operation, the routes of ShopService.
/// </summary>
public static class OperationServerApiDefine
{
    public static string Api_Query => At("api/ShopService/query");
    public static string Api_QueryConfig => At("api/ShopService/queryConfig");
    public static string Api_UploadMissionSchedule => At("api/ShopService/uploadMissionSchedule");
}

/*
 * Uploads the player's buildings and queries them and their configuration. The two queries send
 * null as their message, and the routes come from BuildServerApiDefine by way of using static.
 */
using static WordSort.BuildServerApiDefine;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>Buildings.</summary>
public static class BuildServerApi
{
    public static Promise<BuildingUploadResponse> UploadBuilding(BuildingUploadRequest request) => Request<BuildingUploadResponse>(request, Api_SyncUpload);
    public static Promise<UserBuildingQueryResponse> QueryUserBuilding() => Request<UserBuildingQueryResponse>(null, Api_Query);
    public static Promise<BuildingQueryConfigResponse> QueryConfig() => Request<BuildingQueryConfigResponse>(null, Api_QueryConfig);
}

/// <summary>
/// Api_Query and Api_QueryConfig also exist in CarServerApiDefine with other routes, so a file that
/// imports both classes statically can't use the bare names.
/// </summary>
public static class BuildServerApiDefine
{
    public static string Api_SyncUpload => At("api/BuildingService/syncUpload");
    public static string Api_Query => At("api/BuildingService/query");
    public static string Api_QueryConfig => At("api/BuildingService/queryConfig");
}

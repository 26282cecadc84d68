/*
 * Queries the player's workers and their configuration and uploads worker data, by pairing a reply
 * type with an address from StaffServerApiDefine and leaving the exchange to LobbyClient.Request.
 */
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;
using static WordSort.StaffServerApiDefine;

namespace WordSort;

/// <summary>Workers.</summary>
public static class StaffServerApi
{
    public static Promise<UserWorkerQueryResponse> QueryUserWorker() => Request<UserWorkerQueryResponse>(null, Api_Query);
    public static Promise<WorkerQueryConfigResponse> QueryWorkerConfig() => Request<WorkerQueryConfigResponse>(null, Api_QueryConfig);
    public static Promise<WorkerUploadResponse> UploadWorker(WorkerUploadRequest request) => Request<WorkerUploadResponse>(request, Api_SyncUpload);
}

public static class StaffServerApiDefine
{
    /// <summary>
    /// Worked out at each read, so no earlier address is kept here.
    /// </summary>
    public static string Api_Query => At("api/WorkerService/query");
    public static string Api_QueryConfig => At("api/WorkerService/queryConfig");
    public static string Api_SyncUpload => At("api/WorkerService/syncUpload");
}

/*
 * Covers the cars of the game: configuration, the player's own cars and album, uploads and the
 * gold that is received for them. Queries send null as their message, while the upload and the two
 * receive calls send what the caller filled in. The type argument of Request decides what the
 * reply is read as, so it has to fit the route beside it. No method changes local state; that is
 * left to whoever handles the promise.
 */
using static WordSort.CarServerApiDefine;
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>Cars and their parking.</summary>
public static class CarServerApi
{
    public static Promise<CarQueryConfigResponse> QueryConfig() => Request<CarQueryConfigResponse>(null, Api_QueryConfig);
    /// <summary>
    /// Parking has no service of its own: its configuration comes from CarService, under a route
    /// apart from that of the cars.
    /// </summary>
    public static Promise<ParkingQueryConfigResponse> QueryParkingConfig() => Request<ParkingQueryConfigResponse>(null, Api_QueryParkingConfig);
    public static Promise<UserCarQueryResponse> QueryUserCar() => Request<UserCarQueryResponse>(null, Api_Query);
    public static Promise<UserCarQueryAlbumResponse> QueryCarAlbum() => Request<UserCarQueryAlbumResponse>(null, Api_QueryAlbum);
    public static Promise<CarUploadResponse> UploadCar(CarUploadRequest request) => Request<CarUploadResponse>(request, Api_SyncUpload);
    /// <summary>
    /// Sold and idle have separate requests, replies and routes, so the compiler notices a mixed-up
    /// message but not a mixed-up route.
    /// </summary>
    public static Promise<CarSoldReceiveResponse> ReceiveCarSold(CarSoldReceiveRequest request) => Request<CarSoldReceiveResponse>(request, Api_SoldReceive);
    public static Promise<CarIdleReceiveResponse> ReceiveCarIdle(CarIdleReceiveRequest request) => Request<CarIdleReceiveResponse>(request, Api_IdleReceive);
    public static Promise<UserCarGroupStatResponse> QueryCarGroupStat() => Request<UserCarGroupStatResponse>(null, Api_QueryGroupStat);
    public static Promise<SpeedUpGoldQueryResponse> QuerySpeedUpGoldConfig() => Request<SpeedUpGoldQueryResponse>(null, Api_querySpeedUpGoldConfig);
}

/// <summary>
/// All routes lie under CarService, and the last part alone tells them apart.
/// </summary>
public static class CarServerApiDefine
{
    public static string Api_QueryConfig => At("api/CarService/queryConfig");
    public static string Api_QueryParkingConfig => At("api/CarService/queryParkingConfig");
    public static string Api_Query => At("api/CarService/query");
    public static string Api_QueryAlbum => At("api/CarService/queryAlbum");
    public static string Api_SyncUpload => At("api/CarService/syncUpload");
    public static string Api_SoldReceive => At("api/CarService/soldReceive");
    public static string Api_IdleReceive => At("api/CarService/idleReceive");
    public static string Api_QueryGroupStat => At("api/CarService/queryGroupStat");
    public static string Api_Visit => At("api/CarService/visit");
    public static string Api_RandomVisit => At("api/CarService/randomVisit");
    public static string Api_GrabParking => At("api/CarService/grabParking");
    public static string Api_ReCallParking => At("api/CarService/reCallParking");
    public static string Api_LabelParking => At("api/CarService/labelParking");
    public static string Api_BatchStealAndClear => At("api/CarService/batchStealAndClear");
    public static string Api_querySpeedUpGoldConfig => At("api/CarService/querySpeedUpGoldConfig");
}

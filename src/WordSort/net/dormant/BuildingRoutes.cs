/*
 * Offers typed calls to the lobby for buildings, cars, clothes, a shop and workers. A method picks
 * the message to send, the reply type and the address, and passes them to LobbyClient.Request; the
 * matching route class gets the address from LobbyRoute.At when the property is read. No state is
 * kept here and no order of calls is enforced. Since an address is a plain string, the compiler
 * doesn't notice when one is paired with the wrong reply type, so the two must be changed
 * together.
 */
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;

namespace WordSort;

// What a game around cars, clothes, buildings and their workers asks of the same lobby.

/// <summary>Buildings.</summary>
public static class BuildServerApi
{
    /// <summary>
    /// What the lobby shall store travels in the request; the outcome comes back through the
    /// promise. A refusal ends up in Catch, where RequestWithError knows it as a LobbyFailure with
    /// an Error.
    /// </summary>
    public static Promise<BuildingUploadResponse> UploadBuilding(BuildingUploadRequest request) => Request<BuildingUploadResponse>(request, BuildServerApiDefine.Api_SyncUpload);
    /// <summary>
    /// null stands where UploadBuilding passes a message: nothing in this call says which player is
    /// meant.
    /// </summary>
    public static Promise<UserBuildingQueryResponse> QueryUserBuilding() => Request<UserBuildingQueryResponse>(null, BuildServerApiDefine.Api_Query);
    public static Promise<BuildingQueryConfigResponse> QueryConfig() => Request<BuildingQueryConfigResponse>(null, BuildServerApiDefine.Api_QueryConfig);
}

/// <summary>
/// Api_Query, Api_QueryConfig and Api_SyncUpload come back in the route classes for cars and
/// workers, so the calls put the class name in front; importing two of these classes with using
/// static would make the bare names ambiguous.
/// </summary>
public static class BuildServerApiDefine
{
    public static string Api_SyncUpload => At("api/BuildingService/syncUpload");
    public static string Api_Query => At("api/BuildingService/query");
    public static string Api_QueryConfig => At("api/BuildingService/queryConfig");
}

/// <summary>Cars and their parking.</summary>
public static class CarServerApi
{
    /// <summary>
    /// Covers the cars alone; the parking has its own route and reply type, so who needs both makes
    /// two calls and waits for both promises.
    /// </summary>
    public static Promise<CarQueryConfigResponse> QueryConfig() => Request<CarQueryConfigResponse>(null, CarServerApiDefine.Api_QueryConfig);
    public static Promise<ParkingQueryConfigResponse> QueryParkingConfig() => Request<ParkingQueryConfigResponse>(null, CarServerApiDefine.Api_QueryParkingConfig);
    public static Promise<UserCarQueryResponse> QueryUserCar() => Request<UserCarQueryResponse>(null, CarServerApiDefine.Api_Query);
    public static Promise<UserCarQueryAlbumResponse> QueryCarAlbum() => Request<UserCarQueryAlbumResponse>(null, CarServerApiDefine.Api_QueryAlbum);
    public static Promise<CarUploadResponse> UploadCar(CarUploadRequest request) => Request<CarUploadResponse>(request, CarServerApiDefine.Api_SyncUpload);
    /// <summary>
    /// soldReceive and idleReceive have separate request and reply types though the two calls look
    /// alike; swapping their addresses would still compile.
    /// </summary>
    public static Promise<CarSoldReceiveResponse> ReceiveCarSold(CarSoldReceiveRequest request) => Request<CarSoldReceiveResponse>(request, CarServerApiDefine.Api_SoldReceive);
    public static Promise<CarIdleReceiveResponse> ReceiveCarIdle(CarIdleReceiveRequest request) => Request<CarIdleReceiveResponse>(request, CarServerApiDefine.Api_IdleReceive);
    public static Promise<UserCarGroupStatResponse> QueryCarGroupStat() => Request<UserCarGroupStatResponse>(null, CarServerApiDefine.Api_QueryGroupStat);
    public static Promise<SpeedUpGoldQueryResponse> QuerySpeedUpGoldConfig() => Request<SpeedUpGoldQueryResponse>(null, CarServerApiDefine.Api_querySpeedUpGoldConfig);
}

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
    /// <summary>
    /// The one name here that goes on with a small letter after Api_; C# tells the cases apart, so
    /// callers must write it the same way.
    /// </summary>
    public static string Api_querySpeedUpGoldConfig => At("api/CarService/querySpeedUpGoldConfig");
}

/// <summary>Clothes and the chapters that open them.</summary>
public static class DressNetApi
{
    /// <summary>
    /// Clothes are spread over two services: this asks DressService, while the player's own
    /// clothes, their upload and buying go to UserDressService.
    /// </summary>
    public static Promise<DressQueryResponse> QueryDressStore() => Request<DressQueryResponse>(null, DressNetApiDefine.Api_ReqDressStore);
    public static Promise<UserDressAssetResponse> QueryDressAsset() => Request<UserDressAssetResponse>(null, DressNetApiDefine.Api_ReqDressAsset);
    public static Promise<VoidResponse> UploadUserDress(UserDressUploadRequest request) => Request<VoidResponse>(request, DressNetApiDefine.Api_UploadUserData);
    /// <summary>
    /// The reply type isn't UserDressAssetResponse, so the clothes owned afterwards have to be
    /// asked for with QueryDressAsset.
    /// </summary>
    public static Promise<VoidResponse> Buy(UserDressBuyRequest request) => Request<VoidResponse>(request, DressNetApiDefine.Api_Buy);
    public static Promise<UserChapterQueryResponse> QueryUserChapter() => Request<UserChapterQueryResponse>(null, DressNetApiDefine.Api_ReqUserChapterInfo);
    public static Promise<VoidResponse> RepairUserChapter(UserChapterRepairRequest request) => Request<VoidResponse>(request, DressNetApiDefine.Api_ReqRepairUserInfo);
}

public static class DressNetApiDefine
{
    public static string Api_ReqDressStore => At("api/DressService/query");
    public static string Api_ReqDressAsset => At("api/UserDressService/queryAsset");
    public static string Api_UploadUserData => At("api/UserDressService/syncUpload");
    public static string Api_Buy => At("api/UserDressService/buy");
    public static string Api_ReqUserChapterInfo => At("api/UserChapterService/query");
    /// <summary>
    /// Despite its name it leads to the repair of chapters, under UserChapterService, and serves
    /// RepairUserChapter.
    /// </summary>
    public static string Api_ReqRepairUserInfo => At("api/UserChapterService/repair");
}

/// <summary>The shop of the building game.</summary>
public static class OperationServerApi
{
    public static Promise<ShopQueryResponse> QueryShop() => Request<ShopQueryResponse>(null, OperationServerApiDefine.Api_Query);
    public static Promise<ShopQueryConfigResponse> QueryShopConfig() => Request<ShopQueryConfigResponse>(null, OperationServerApiDefine.Api_QueryConfig);
    public static Promise<VoidResponse> UploadShopMissionSchedule(ShopMissionScheduleUploadRequest request) => Request<VoidResponse>(request, OperationServerApiDefine.Api_UploadMissionSchedule);
}

/// <summary>
/// The class speaks of operation, but its three routes lie under ShopService; that is the name to
/// search for in addresses.
/// </summary>
public static class OperationServerApiDefine
{
    public static string Api_Query => At("api/ShopService/query");
    public static string Api_QueryConfig => At("api/ShopService/queryConfig");
    public static string Api_UploadMissionSchedule => At("api/ShopService/uploadMissionSchedule");
}

/// <summary>Workers.</summary>
public static class StaffServerApi
{
    public static Promise<UserWorkerQueryResponse> QueryUserWorker() => Request<UserWorkerQueryResponse>(null, StaffServerApiDefine.Api_Query);
    public static Promise<WorkerQueryConfigResponse> QueryWorkerConfig() => Request<WorkerQueryConfigResponse>(null, StaffServerApiDefine.Api_QueryConfig);
    public static Promise<WorkerUploadResponse> UploadWorker(WorkerUploadRequest request) => Request<WorkerUploadResponse>(request, StaffServerApiDefine.Api_SyncUpload);
}

/// <summary>
/// The routes say WorkerService where the classes say Staff; a search for one name won't find the
/// other.
/// </summary>
public static class StaffServerApiDefine
{
    public static string Api_Query => At("api/WorkerService/query");
    public static string Api_QueryConfig => At("api/WorkerService/queryConfig");
    public static string Api_SyncUpload => At("api/WorkerService/syncUpload");
}

/*
 * Gathers the lobby's calls for login, configuration, profile, purchases and ads. Nearly every
 * method is one line that joins three things: the message, the route from LobbyApiDefine and the
 * type the reply is read as. They return the promise at once and keep no state, so storing a
 * result or handling a failure is up to the caller. A null message marks a call that has no
 * parameters.
 */
using wordmsg.game;
using wordmsg.profile;
using wordmsg.store;
using wordmsg.user;
using static WordSort.LobbyApiDefine;
using static WordSort.LobbyClient;

namespace WordSort;

/// <summary>The player, the game, its tables and its shop.</summary>
public static partial class LobbyApi
{
    /// <summary>
    /// Goes through RequestGet, not Request, and yields a bare number instead of a message.
    /// </summary>
    public static Promise<long> GetServerTime() => RequestGet(Api_GetTime);
    public static Promise<LoginReply> LoginByDevice(DeviceLoginReq request) => Request<LoginReply>(request, Api_LoginByDevice);
    public static Promise<LoginReply> LoginByFacebook(FacebookLoginReq request) => Request<LoginReply>(request, Api_LoginByFacebook);
    /// <summary>
    /// Shares LoginReq and LoginReply with LoginActive, so only the route separates the two, and
    /// the compiler won't notice if they are swapped.
    /// </summary>
    public static Promise<LoginReply> Login(LoginReq request) => Request<LoginReply>(request, Api_LoginWithBind);
    public static Promise<LoginReply> LoginActive(LoginReq request) => Request<LoginReply>(request, Api_LoginActive);
    /// <summary>
    /// The activity query below has the same reply type but another route; the gift packs have a
    /// type of their own.
    /// </summary>
    public static Promise<GetCfgResp> GetCfg() => Request<GetCfgResp>(null, Api_QueryConfigVersion);
    public static Promise<GetGiftPackResp> GetGiftPackCfg() => Request<GetGiftPackResp>(null, Api_QueryGiftConfigVersion);
    public static Promise<GetCfgResp> GetActivityCfg() => Request<GetCfgResp>(null, Api_QueryActivityConfigVersion);
    public static Promise<LevelResourceResp> QueryLevelResource(LevelResourceReq request) => Request<LevelResourceResp>(request, Api_GameLevelQuery);
    public static Promise<VoidResponse> UploadOnlineDuration(UploadOnlineDurationReq request) => Request<VoidResponse>(request, Api_OnlineDuration);
    public static Promise<VersionConfigResponse> GetVersionCfg() => Request<VersionConfigResponse>(null, Api_QueryVersion);
    public static Promise<GetNewUserPackPurchaseStateResponse> GetNewUserPackPurchaseState() => Request<GetNewUserPackPurchaseStateResponse>(null, Api_QueryNewUserGift);
    /// <summary>
    /// Sends no message, so the call itself is all that is reported here.
    /// </summary>
    public static Promise<VoidResponse> UpdateNewUserPackPurchaseState() => Request<VoidResponse>(null, Api_UpdateNewUserGift);
    /// <summary>
    /// Takes an UpdateLangReq although it changes the nickname. The language has its own request in
    /// the next method.
    /// </summary>
    public static Promise<QueryResp> UpdateNickName(UpdateLangReq request) => Request<QueryResp>(request, Api_ChangeNickname);
    public static Promise<QueryReply> ChangeLanguage(ChangeLanguageReq request) => Request<QueryReply>(request, Api_ChangeLanguage);
    /// <summary>
    /// Also used with other routes below: UpdateAvatarReq serves the name and face, the frame and
    /// the avatar as well. Choosing the wrong method therefore compiles.
    /// </summary>
    public static Promise<QueryResp> UpdateAvatar(UpdateAvatarReq request) => Request<QueryResp>(request, Api_UpdateAvatar);
    public static Promise<QueryReply> SaveNameFace(UpdateAvatarReq request) => Request<QueryReply>(request, Api_SaveNameFace);
    public static Promise<QueryReply> SaveBadge(UpdateBadgeReq request) => Request<QueryReply>(request, Api_SaveBadge);
    public static Promise<QueryReply> SaveAvatarFrame(UpdateAvatarReq request) => Request<QueryReply>(request, Api_SaveAvatarFrame);
    /// <summary>
    /// Differs from UpdateAvatar in service and reply type: this one asks UserService and gets a
    /// QueryReply, the other asks WordUserService and gets a QueryResp.
    /// </summary>
    public static Promise<QueryReply> SaveAvatar(UpdateAvatarReq request) => Request<QueryReply>(request, Api_SaveAvatar);
    public static Promise<FbAvatarReply> GetFbAvatar() => Request<FbAvatarReply>(null, Api_FbAvatar);
    public static Promise<QueryResp> ChangeNotice(wordmsg.user.ChangeNoticeReq request) => Request<QueryResp>(request, Api_ChangeNotice);
    public static Promise<GetPurchaseStateResponse> GetPurchaseState() => Request<GetPurchaseStateResponse>(null, Api_GetPurchaseState);
    public static Promise<UpdatePurchaseStateResponse> UpdatePurchaseState(UpdatePurchaseStateRequest request) => Request<UpdatePurchaseStateResponse>(request, Api_UpdatePurchaseState);
    public static Promise<PostPaidResponse> PostPaid(PostPaidRequest request) => Request<PostPaidResponse>(request, Api_PostPaid);
    public static Promise<CsAllowedReply> GetCrashReportAllowed() => Request<CsAllowedReply>(null, Api_GetCrashReportAllowed);
    public static Promise<UserProfileQueryResponse> QueryProfile(UserProfileQueryRequest request) => Request<UserProfileQueryResponse>(request, Api_QueryUserInfo);
    public static Promise<VoidResponse> AcceptPrivacy(AcceptPrivacyRequest request) => Request<VoidResponse>(request, Api_AcceptPrivacy);
    public static Promise<wordmsg.user.DelAccResult> DeleteAccount(wordmsg.user.DelAccRequest request) => Request<wordmsg.user.DelAccResult>(request, Api_DelAccount);
    public static Promise<LabelResponse> QueryUserLabel(LabelRequest request) => Request<LabelResponse>(request, Api_QueryUserLabel);
    public static Promise<GetDailyADResp> GetUserDailyAD() => Request<GetDailyADResp>(null, Api_GetUserDailyAD);
    public static Promise<UploadDailyADResp> UploadDailyAD(UploadDailyADReq request) => Request<UploadDailyADResp>(request, Api_UploadDailyAD);
    public static Promise<QueryAdTypeResponse> QueryAdConfig(QueryAdRequest request) => Request<QueryAdTypeResponse>(request, Api_QueryAdConfig);
}

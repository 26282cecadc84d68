/*
 * Holds the addresses for LobbyApi, each built by At when it is read. The routes are spread over
 * several services, and a property's name often differs from the last part of its route, so search
 * for the route text too. Upper and lower case vary between routes and belong to the address,
 * since URL paths are case-sensitive.
 */
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>The routes of <see cref="LobbyApi"/>.</summary>
public static partial class LobbyApiDefine
{
    /// <summary>
    /// The one route here that doesn't begin with "api/".
    /// </summary>
    public static string Api_GetTime => At("getTime");
    public static string Api_LoginByDevice => At("api/WordUserService/loginByDevice");
    public static string Api_LoginByFacebook => At("api/WordUserService/loginByFacebook");
    /// <summary>
    /// Ends in plain "login"; the bind appears in the property's name alone.
    /// </summary>
    public static string Api_LoginWithBind => At("api/WordUserService/login");
    public static string Api_LoginActive => At("api/WordUserService/active");
    /// <summary>
    /// This and the next two say ConfigVersion, while their routes speak of Cfg. The calls that use
    /// them are GetCfg, GetGiftPackCfg and GetActivityCfg.
    /// </summary>
    public static string Api_QueryConfigVersion => At("api/WordGameService/GetCfg");
    public static string Api_QueryGiftConfigVersion => At("api/WordGameService/GiftPackCfg");
    public static string Api_QueryActivityConfigVersion => At("api/WordGameService/GetActivityCfg");
    public static string Api_GetUserDailyAD => At("api/WordUserService/GetUserDailyAD");
    public static string Api_UploadDailyAD => At("api/WordUserService/UploadDailyAD");
    public static string Api_GameLevelQuery => At("api/WordGameService/LevelResource");
    public static string Api_OnlineDuration => At("api/WordGameService/UploadOnlineDuration");
    public static string Api_QueryVersion => At("api/WordGameService/VersionCfg");
    public static string Api_QueryNewUserGift => At("api/WordStoreService/GetNewUserPackPurchaseState");
    public static string Api_UpdateNewUserGift => At("api/WordStoreService/UpdateNewUserPackPurchaseState");
    public static string Api_ChangeNickname => At("api/WordUserService/UpdateNickName");
    /// <summary>
    /// UserService is a different service from WordUserService above. The nickname goes to one and
    /// the language to the other, so the prefix can't be copied from a neighbour.
    /// </summary>
    public static string Api_ChangeLanguage => At("api/UserService/changeLanguage");
    public static string Api_UpdateAvatar => At("api/WordUserService/UpdateAvatar");
    public static string Api_SaveNameFace => At("api/UserService/saveNameFace");
    public static string Api_SaveBadge => At("api/UserService/saveBadge");
    public static string Api_SaveAvatarFrame => At("api/UserService/saveAvatarFrame");
    public static string Api_SaveAvatar => At("api/UserService/saveAvatar");
    public static string Api_FbAvatar => At("api/UserService/fbAvatar");
    public static string Api_ChangeNotice => At("api/WordUserService/ChangeNotice");
    public static string Api_GetPurchaseState => At("api/WordStoreService/GetPurchaseState");
    public static string Api_UpdatePurchaseState => At("api/WordStoreService/UpdatePurchaseState");
    public static string Api_PostPaid => At("api/WordStoreService/postPaid");
    /// <summary>
    /// The route says CrashTracking, the property CrashReportAllowed.
    /// </summary>
    public static string Api_GetCrashReportAllowed => At("api/WordUserService/CrashTracking");
    public static string Api_QueryUserInfo => At("api/WordUserService/ProfileQuery");
    public static string Api_AcceptPrivacy => At("api/UserService/acceptPrivacy");
    public static string Api_DelAccount => At("api/WordUserService/del");
    public static string Api_QueryUserLabel => At("api/UserLabelService/queryUserLabel");
    public static string Api_QueryAdConfig => At("api/AdService/queryAdConfig");
}

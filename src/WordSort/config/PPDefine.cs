/*
 * Gathers the strings under which preferences and caches are stored, so that writer and reader
 * share one spelling. The string is what counts on a device: a constant can be renamed freely, but
 * a changed value leaves the old entry unread. Two constants with the same value would share one
 * entry in the same store, and the compiler doesn't report that. The mark for keys that outlive a
 * logout does nothing by itself; it takes effect only where code looks for it by reflection.
 */
namespace WordSort;

/// <summary>On a key of <see cref="PPDefine"/>: what it keeps belongs to whoever sits here, whichever player that is.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OutlivesLogoutAttribute : Attribute;

/// <summary>Keys of the kept preferences and caches. Players' devices hold them: they never change.</summary>
public static partial class PPDefine
{
    // Settings
    [OutlivesLogout] public const string int_language = "UserLanguage";
    /// <summary>
    /// The stored string differs from the constant's name, here "SoundDown" for int_Sound, so
    /// search for both when tracing an entry.
    /// </summary>
    [OutlivesLogout] public const string int_Sound = "SoundDown";
    [OutlivesLogout] public const string int_Music = "MusicDown";
    [OutlivesLogout] public const string int_Vibration = "int_Vibration";
    /// <summary>
    /// This key and those below carry no mark, so what they keep counts as the player's own. A new
    /// setting that belongs to the device needs the attribute.
    /// </summary>
    public const string int_push = "userpush";
    public const string int_firstpush = "userFirstPush";
    public const string int_topic = "userTopic";

    // The player's looks
    public const string int_nickname = "usernickname";
    public const string int_nicknameDrawn = "usernicknamedrawn";
    public const string int_head = "userhead";
    public const string int_headDrawn = "userheaddrawn";
    public const string int_headtype = "userheadtype";
    public const string int_fbheadurl = "userfbheadurl";
    /// <summary>
    /// Upper and lower case are part of a key: "userheadFrame" has a capital F, while
    /// "userheadtype" has none.
    /// </summary>
    public const string int_headFrame = "userheadFrame";
    public const string int_headFrametype = "userheadFrametype";
    public const string int_nameFacade = "usernameFacade";
    public const string int_nameFacadetype = "usernameFacadetype";
    public const string int_badge = "userbadge";
    public const string int_badgetype = "userbadgetype";
    public const string CacheHeadFrameUnLockInfo = "CacheHeadFrameUnLockInfo";
    public const string CacheNameFrameUnLockInfo = "CacheNameFrameUnLockInfo";
    public const string CacheBadgeUnLockInfo = "CacheBadgeUnLockInfo";

    // Consent, build and versions
    public const string int_Policy = "int_Policy";
    public const string int_Policy_Update = "int_Policy_Update";
    public const string int_Policy_Accepting = "int_Policy_Accepting";
    public const string int_AdConsent = "int_AdConsent";
    public const string int_Env = "int_Env";
    public const string int_Ver = "int_Ver";
    /// <summary>
    /// ConfigMgr has a private constant with this same string, and the two must stay equal to mean
    /// one entry. It keeps the game version there and deletes the downloaded tables when that
    /// differs from the running one.
    /// </summary>
    public const string ConfigLastVersionKey = "ConfigLastVersionKey";
    public const string VersionInfo = "VersionInfo";
    public const string ModuleUpdateInfo = "ModuleUpdateInfo";
    public const string int_CrashReport = "int_CrashReport";

    // Account
    public const string LoginInfo = "LoginInfo";
    public const string GuestPayTip = "GuestPayTip";
    public const string SDKLoginInfo = "SDKLoginInfo";
    public const string UserLabelInfo = "UserLabelInfo";
    public const string UserStatistics = "UserStatistics";
    public const string FirebaseInfo = "FirebaseInfo";
    public const string BillingInfo = "BillingInfo";
    public const string OfflineInfo = "OfflineInfo";
    public const string TrackLocalInfo = "TrackLocalInfo";
    public const string GMInfo = "GMInfo";

    // What the player owns and has reached
    public const string LifeRecovery = "LifeRecovery";
    public const string GiftLife = "GiftLife";
    public const string WatchADGetLife = "WatchADGetLife";
    public const string GameRecordInfo = "GameRecordInfo";
    public const string GameLocalInfo = "GameLocalInfo";
    public const string WordPlayerData = "WordPlayerData";
    public const string WordMatchArchive = "WordMatchArchive";
    public const string GuideInfo = "GuideInfo";
    public const string GuideProcessData = "GuideProcessData";
    public const string UnlockRewardInfo = "UnlockRewardInfo";

    // Lobby, offers and rankings
    public const string HomeInfo = "HomeInfo";
    public const string LobbyCache = "LobbyCache";
    public const string WordMallInfo = "WordMallInfo";
    public const string StorePurchases = "StorePurchases";
    public const string WordDailyChallengeCache = "WordDailyChallengeCache";
    public const string DesignerActivity = "DesignerActivity";
    public const string PiggyBankActivity = "PiggyBankActivity";
    public const string CacheSetbackGiftUserData = "CacheSetbackGiftUserData";
    public const string CacheNewUserGiftData = "CacheNewUserGiftData";
    public const string PlayerWorldRankInfo = "PlayerWorldRankInfo";
    public const string PlayerAreaRankData = "PlayerAreaRankData";
    public const string WinSteakTotalRankInfo = "WinSteakTotalRankInfo";
    public const string WinSteakSeasonRankInfo = "WinSteakSeasonRankInfo";
    /// <summary>
    /// The value ends in V1, unlike the name. A new suffix would make the game start with an empty
    /// entry instead of reading data in an older shape.
    /// </summary>
    public const string CacheRankingWinSteakInfo = "CacheRankingWinSteakInfoV1";
    public const string CacheRankingWinSteakSync = "CacheRankingWinSteakSync";
}
